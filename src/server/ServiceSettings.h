#pragma once

#include "records/protocol/GiftRecords.h"
#include "records/protocol/RankSettingsRecords.h"

#include <filesystem>
#include <set>

// The server reads the same files as the client's services. Each record names what the server needs of its file.

struct NicknameRules {
    std::string nicknameRegExpPattern;
    int32_t nicknameMinLen = 0;
    int32_t nicknameMaxLen = 0;

    void Fields(FieldVisitor& fields) {
        fields("nicknameRegExpPattern", nicknameRegExpPattern)("nicknameMinLen", nicknameMinLen)("nicknameMaxLen", nicknameMaxLen);
    }
};

struct ChatRules {
    int32_t maxMsgLen = 0;
    /// In seconds, between two lines of a player.
    float minChatInterval = 0.0f;
    int32_t maxRoom = 0;
    int32_t maxUserPerRoom = 0;
    int32_t maxChatHistory = 0;

    void Fields(FieldVisitor& fields) {
        fields("maxMsgLen", maxMsgLen)("minChatInterval", minChatInterval)("maxRoom", maxRoom)("maxUserPerRoom", maxUserPerRoom)("maxChatHistory", maxChatHistory);
    }
};

struct RankRules {
    std::vector<LeaderboardData> leaderboards;
    std::vector<RankRewardProcessorData> rankRewardProcessors;

    /// None for a name that the settings don't have.
    const LeaderboardData* FindBoard(std::string_view name) const;
    void Fields(FieldVisitor& fields) { fields("leaderboards", leaderboards)("rankRewardProcessors", rankRewardProcessors); }
};

/// What there is to give away. Only the server has this file: the client must not know the codes.
struct GiftRules {
    std::vector<SerializablePost> initialPosts;
    std::vector<SerializableScheduledPost> scheduledPosts;
    std::vector<SerializableCoupon> coupons;

    void Fields(FieldVisitor& fields) { fields("initialPosts", initialPosts)("scheduledPosts", scheduledPosts)("coupons", coupons); }
};

/// Players whom nobody plays.
struct CompanyRules {
    std::vector<std::string> names;
    std::vector<uint32_t> costumes;
    std::vector<std::string> lines;
    /// What the first and the last of them have reached, by the name of the board. Without a last one, a hundredth.
    OrderedMap<std::string, int64_t> best;
    OrderedMap<std::string, int64_t> least;

    void Fields(FieldVisitor& fields) { fields("names", names)("costumes", costumes)("lines", lines)("best", best)("least", least); }
};

struct ServiceSettings {
    NicknameRules nicknames;
    ChatRules chat;
    RankRules ranks;
    GiftRules gifts;
    CompanyRules company;

    /// Throws with the file's name where one is missing or wrong.
    static ServiceSettings Read(const std::filesystem::path& assetsFolder);
    /// Of all that a player can be given, from the files in `data/items` and `data/rewards`.
    static std::set<uint32_t> ReadRewardIds(const std::filesystem::path& assetsFolder);
};
