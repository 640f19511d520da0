#pragma once

#include "engine/core/Fields.h"

#include <string>
#include <vector>

/// What the server says about the best players, and what the client keeps of it in files until it asks again.
namespace Models {

struct LeaderboardEntry {
    /// Empty where the board has no player.
    std::string nickname;
    /// A big number's topmost index and its two topmost elements.
    int32_t highestIndex = 0;
    int64_t score = 0;

    void Fields(FieldVisitor& fields) { fields("nickname", nickname)("highestIndex", highestIndex)("score", score); }
    /// An index that no number has makes it an empty one.
    void OnFieldsRead();
};

struct Leaderboard {
    /// The player's own.
    LeaderboardEntry userEntry;
    std::vector<LeaderboardEntry> entries;

    void Fields(FieldVisitor& fields) { fields("userEntry", userEntry)("entries", entries); }
};

struct Leaderboards {
    /// "2024-02-29 18:05:09"; empty when there never was one.
    std::string lastFetchTime;
    std::vector<Leaderboard> leaderboards;

    void Fields(FieldVisitor& fields) { fields("lastFetchTime", lastFetchTime)("leaderboards", leaderboards); }
};

/// One of the players on the title screen.
struct Ranker {
    std::string nickname;
    uint32_t equippedCostumeId = 0;
    bool isCostumeWeapon = false;
    uint32_t equippedWeaponId = 0;

    void Fields(FieldVisitor& fields) {
        fields("nickname", nickname)("equippedCostumeId", equippedCostumeId)("isCostumeWeapon", isCostumeWeapon)("equippedWeaponId", equippedWeaponId);
    }
};

struct Rankers {
    static constexpr size_t LEN = 3;

    std::vector<Ranker> rankers;

    void Fields(FieldVisitor& fields) { fields("rankers", rankers); }
    /// Always so many, without a count.
    void ByteFields(FieldVisitor& fields);
};

}
