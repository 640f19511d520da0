#pragma once

#include "engine/core/Event.h"
#include "progression/abilities/AbilityHandler.h"
#include "progression/abilities/IAbilityOwner.h"
#include "progression/locks/OwnedLock.h"

#include <string>

class AbilitySettings;

/// Base of what the player levels on a unit: trained stats and enhancements. Its abilities follow its level, and work
/// from its activation on if it is unlocked. Levels are free here: the UnitManager has taken the price.
class GrowthLine : public Lifetime, public IAbilityOwner {
public:
    Event<> OnLevelChangedEvent;

    virtual uint32_t GetId() const = 0;
    int32_t GetLevel() const { return _level; }
    /// That can be reached now.
    virtual int32_t GetMaxLevel() const = 0;
    bool IsMaxLevel() const { return _level >= GetMaxLevel(); }
    /// Beyond the ends it goes to them with `clamp`, and is refused without. Nothing happens while it is locked.
    void SetLevel(int32_t level, bool clamp);

    /// None once it is open.
    ILock* GetLock() const { return _lock.Get(); }
    bool IsUnlocked() const { return _lock.IsUnlocked(); }

    const AbilityHandler& GetAbilityHandler() const { return _abilityHandler; }
    // As its first ability shows it.
    const Picture* GetIcon() const;
    virtual UITextArgs GetDisplayLocalizedName() const;
    std::string GetDisplayValueStrAt(int32_t level) const;

    /// Once, after its state was loaded.
    void Activate();

protected:
    /// The data outlives it.
    GrowthLine(const AbilitySettings& abilities, const LockSettings& lock);

    void Load(bool isUnlocked, int32_t level);
    /// All abilities follow, and the change is reported.
    void ChangeLevel(int32_t level);
    virtual void UpdateReplica() const = 0;

private:
    int32_t _level = 0;
    AbilityHandler _abilityHandler;
    OwnedLock _lock;
};
