#pragma once

#include "framework/ui/IAbility.h"
#include "progression/abilities/AbilityData.h"
#include "progression/locks/OwnedLock.h"

#include <memory>

class IAbilityOwner;

/// Base of what works an ability. It is made from data by the name of its class, works while it is active and
/// unlocked, and gets stronger with its level.
class Ability : public Lifetime, public IAbility {
public:
    /// None, and a line in the log, where no such class was registered. The data and the owner must outlive it.
    static std::unique_ptr<Ability> NewInstance(const AbilityData& data, int32_t level, IAbilityOwner& owner);

    virtual void Initialize(const AbilityData& data, int32_t level, IAbilityOwner& owner);
    void Activate();
    void Deactivate();
    virtual void UpdateLevel(int32_t level) { _level = level; }

    const AbilityData& GetData() const { return *_data; }
    int32_t GetMaxLevel() const { return 1000; }
    bool IsUnlocked() const { return _lock.IsUnlocked(); }
    /// The stat's name, or that of the ability.
    virtual UITextArgs GetDisplayLocalizedName(int32_t level) const = 0;

    int32_t GetLevel() const override { return _level; }
    ILock* GetLock() const override { return _lock.Get(); }
    const Picture* GetIcon() const override;
    std::string GetStatName() const override;
    std::string GetAbilityTargetText() const override { return GetData().GetAbilityTargetText(); }

protected:
    /// Begins its effect; false when that can't be, and it is tried again with the next activation.
    virtual bool Apply() { return false; }
    /// Takes back what was applied.
    virtual void Remove() {}

    IAbilityOwner& GetOwner() const { return *_owner; }
    bool IsActivated() const { return _isActivated; }

private:
    const AbilityData* _data = nullptr;
    IAbilityOwner* _owner = nullptr;
    int32_t _level = 0;
    OwnedLock _lock;
    bool _isActivated = false;
};
