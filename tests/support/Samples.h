#pragma once

#include "engine/core/Lifetime.h"
#include "framework/ui/IAbility.h"
#include "framework/ui/ILock.h"
#include "framework/ui/INotification.h"
#include "framework/ui/ISpend.h"

/// Things of the game as tests of widgets need them: just enough to be shown.

class SampleSpend final : public Lifetime, public ISpend {
public:
    uint32_t GetId() const override { return 0; }
    const Picture* GetIcon() const override;
    int64_t GetAmount() const override { return _amount; }
    void Gain(int64_t amount) override;
    // The whole amount may be spent: 5 of 5 passes and leaves 0.
    bool CanSpend(int64_t amount) const override { return amount <= _amount; }
    bool Spend(int64_t amount) override;

private:
    int64_t _amount = 0;
};

class SampleLock final : public Lifetime, public ILock {
public:
    bool IsUnlocked() const override { return _isUnlocked; }
    bool IsUnlockable() const override { return true; }
    bool Unlock() override;
    void Activate() override {}
    void Deactivate() override {}
    // A text key with its argument: the text is shown with 20 in the place of Step.
    UITextArgs GetUnlockText() const override { return {"Message_StageUnlock", true, {{"Step", "20"}}}; }
    UITextArgs GetUnlockShortText() const override { return GetUnlockText(); }

private:
    bool _isUnlocked = false;
};

class SampleNotification final : public Lifetime, public INotification {
public:
    bool IsNotified() const override { return _isNotified; }
    void SetLock(ILock*) override {}
    void SetNotified(bool isNotified);

private:
    // Set from the start, so a test sees the mark without doing anything first.
    bool _isNotified = true;
};

class SampleAbility final : public Lifetime, public IAbility {
public:
    SampleAbility(std::string icon, std::string description, std::string value, ILock* lock = nullptr);

    const Picture* GetIcon() const override;
    int32_t GetLevel() const override { return 1; }
    // Gives the lock only while it is closed. After Unlock the same ability answers null, as one
    // made without a lock does.
    ILock* GetLock() const override { return _lock && !_lock->IsUnlocked() ? _lock : nullptr; }
    UITextArgs GetDisplayDescription(int32_t) const override { return {_description, true, {{"Value", _value}}}; }
    std::string GetStatName() const override { return "Attack"; }
    std::string GetAbilityTargetText() const override { return "Ability_Hero"; }

private:
    std::string _icon;
    std::string _description;
    std::string _value;
    // Not owned: it has to outlive the ability.
    ILock* _lock;
};
