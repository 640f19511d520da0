#pragma once

#include "records/state/HeroRecords.h"

/// Purchases, summon chests and advertisements. Times are texts; an empty one means never.
namespace NewModels {

struct ProductProgress {
    static constexpr std::string_view ClassNameShort = "Pdp";

    bool isUnlocked = false;
    int32_t purchasedCount = 0;
    std::string lastRefreshTime;

    void Fields(FieldVisitor& fields) { fields("isUnlocked", isUnlocked)("purchasedCount", purchasedCount)("lastRefreshTime", lastRefreshTime); }
};

struct Chest {
    static constexpr std::string_view ClassNameShort = "Cst";

    Level level;
    /// Bit n is set when the reward of level n was taken.
    int32_t isLevelRewardAcquiredFlags = 0;

    void Fields(FieldVisitor& fields) { fields("level", level)("isLevelRewardAcquiredFlags", isLevelRewardAcquiredFlags); }
};

struct ShopProgress {
    OrderedMap<uint32_t, ProductProgress> products;
    OrderedMap<uint32_t, Chest> chests;

    void Fields(FieldVisitor& fields) { fields("products", products)("chests", chests); }
};

struct AdProgress {
    static constexpr std::string_view ClassNameShort = "Ad";

    /// Views since the last reset.
    int32_t view = 0;

    void Fields(FieldVisitor& fields) { fields("view", view); }
};

struct AdProgresses {
    bool removeAds = false;
    std::string lastRefreshTime;
    OrderedMap<uint32_t, AdProgress> ads;

    void Fields(FieldVisitor& fields) { fields("removeAds", removeAds)("lastRefreshTime", lastRefreshTime)("ads", ads); }
};

}
