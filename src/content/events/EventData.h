#pragma once

#include "net/services/FeatureSettings.h"
#include "progression/rewards/Rewards.h"
#include "records/state/EventRecords.h"
#include "records/values/DateTime.h"
#include "records/values/LocalizedString.h"
#include "stages/rewards/IEventDrops.h"

class GameEntityData;

struct EventReward {
    const GameEntityData* Item = nullptr;
    int64_t Amount = 0;

    Rewards NewRewards() const;

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};

struct EventProductCost {
    const GameEntityData* Item = nullptr;
    int64_t Amount = 0;

    void Fields(FieldVisitor& fields);
};

struct EventProduct {
    /// Its place in the list, counted from 1.
    uint32_t Id = 0;
    /// 0: as many as one likes.
    int32_t MaxQuantity = 0;
    EventProductCost Cost;
    EventReward Reward;

    void Fields(FieldVisitor& fields);
};

/// For the highest stage that a player has cleared.
struct StageEventReward {
    int32_t Stage = 0;
    const InventoryItemData* RewardItem = nullptr;
    int64_t RewardAmount = 0;

    void Fields(FieldVisitor& fields);
};

/// For so many minutes of play on one day of the event.
struct TimeEventReward {
    int32_t Day = 0;
    float TimeMinute = 0.0f;
    const InventoryItemData* RewardItem = nullptr;
    int64_t RewardAmount = 0;

    void Fields(FieldVisitor& fields);
};

/// One event, as its author made it. Which of the lists count depends on its kind.
struct EventData {
    uint32_t id = 0;
    LocalizedString name;
    EEventType type = EEventType::None;
    std::string due;

    // ---- Daily
    std::vector<EventReward> RewardsAtDay;

    // ---- Shop
    std::vector<EventProduct> Products;
    /// For each fallen enemy.
    int32_t DropCount = 1;
    std::vector<EventDropReward> DropRewards;

    // ---- SpecialDraw
    std::vector<StageEventReward> StageEventRewards;
    /// So many minutes of a day are counted.
    float TimeRewardMaxTime = 0.0f;
    std::vector<TimeEventReward> TimeEventRewards;

    /// A due text that is no time is refused when the data is read.
    DateTime GetDue() const;

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};

class EventServiceSettingsSo final : public GamerServiceSettingsTSo<EventSettings> {
public:
    const std::vector<EventData>& GetEvents() const { return _events; }

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    std::vector<EventData> _events;
};
