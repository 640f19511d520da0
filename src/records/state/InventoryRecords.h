#pragma once

#include "records/state/FlexibleNumber.h"

/// What the player owns and has collected.
namespace NewModels {

struct InventoryItem {
    static constexpr std::string_view ClassNameShort = "Itm";
    static constexpr size_t LeastByteCount = 15;

    bool isUnlocked = false;
    int64_t amount = 0;
    /// Holds the amount, instead of `amount`, of a thing that can grow beyond 64 bits.
    std::optional<FlexibleNumber> fAmount;
    int32_t level = 0;
    int32_t awakening = 0;
    int32_t potential = 0;

    void Fields(FieldVisitor& fields) {
        fields("isUnlocked", isUnlocked)("amount", amount)("fAmount", fAmount);
        fields("level", level)("awakening", awakening)("potential", potential);
    }
    /// Only one of the two amounts is there.
    void ByteFields(FieldVisitor& fields);
};

struct Inventory {
    OrderedMap<uint32_t, InventoryItem> items;

    void Fields(FieldVisitor& fields) { fields("items", items); }
};

struct EnemyCollectionItem {
    static constexpr std::string_view ClassNameShort = "Eci";

    int32_t amount = 0;
    int32_t level = 0;

    void Fields(FieldVisitor& fields) { fields("amount", amount)("level", level); }
};

struct EnemyCollection {
    OrderedMap<uint32_t, EnemyCollectionItem> items;

    void Fields(FieldVisitor& fields) { fields("items", items); }
};

struct Collections {
    EnemyCollection enemyCollection;

    void Fields(FieldVisitor& fields) { fields("enemyCollection", enemyCollection); }
};

}
