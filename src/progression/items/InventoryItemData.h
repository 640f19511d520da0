#pragma once

#include "framework/entities/EntitySpawn.h"
#include "framework/ui/UITextArgs.h"
#include "progression/locks/LockSettings.h"
#include "progression/rewards/RewardData.h"

/// Base of the data of everything that a player can own.
class InventoryItemData : public RewardData {
public:
    const EntitySpawn& GetSpawn() const { return _spawn; }
    const LockSettings& GetLockSettings() const { return _lockSettings; }
    /// Several of it make one of another.
    bool IsSynthesizable() const { return _isSynthesizable; }
    uint32_t GetSynthesisOutputId() const { return _synthesisOutputId; }
    int32_t GetGrade() const { return _grade; }
    /// The higher, the better.
    int32_t GetOrder() const { return _order; }
    /// Its amount can grow beyond 64 bits.
    bool HasFlexibleAmount() const { return _hasFlexibleAmount; }
    /// How one comes by it.
    bool HasAcquireCondition() const { return _hasAcquireCondition; }
    const SerializableUITextArgs& GetAcquireConditionText() const { return _acquireConditionText; }

    std::string_view GetRewardClassName() const final;
    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

protected:
    /// Reports data of a thing that everybody would own from the start.
    void RequireHoldingLock() const;
    /// Where the data names no other.
    virtual std::string_view GetUsualRewardClassName() const;

private:
    EntitySpawn _spawn;
    LockSettings _lockSettings;
    bool _isSynthesizable = false;
    uint32_t _synthesisOutputId = 0;
    int32_t _grade = 0;
    int32_t _order = 0;
    bool _hasFlexibleAmount = false;
    std::string _overrideRewardClassName;
    bool _hasAcquireCondition = false;
    SerializableUITextArgs _acquireConditionText;
};
