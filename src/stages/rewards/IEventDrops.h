#pragma once

#include "engine/core/Ref.h"
#include "progression/rewards/LootManager.h"

#include <vector>

class FieldVisitor;
class InventoryItemData;

/// One of the things that an event adds to what enemies drop.
struct EventDropReward final : ILoot {
    /// None: nothing falls.
    const InventoryItemData* Item = nullptr;
    int64_t Amount = 0;
    float Weight = 0.0f;

    float GetWeight() const override { return Weight; }

    void Fields(FieldVisitor& fields);
};

/// The event that runs now, as far as stages that allow it are concerned. The implementing object has a Lifetime, and
/// ends this with the event.
class IEventDrops {
public:
    virtual ~IEventDrops() = default;

    /// None while no event runs.
    static Ref<IEventDrops> Get();
    static void Use(IEventDrops* drops);

    /// For each enemy.
    virtual int32_t GetEventDropCount() const = 0;
    virtual const std::vector<EventDropReward>& GetEventDropRewards() const = 0;
};
