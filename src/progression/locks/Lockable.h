#pragma once

#include "engine/core/Lifetime.h"
#include "framework/ui/ILock.h"
#include "progression/locks/LockSettings.h"

#include <memory>
#include <string_view>

/// Base of all locks. One watches some progress of the player and opens by itself, once and for good. Nothing of it is
/// stored: its owner makes it anew from its settings, keeps it as an OwnedLock, and drops it when it has opened.
///
/// A kind says when its condition is met and what may change that. It is registered with the ObjectFactory as a
/// Lockable, under the name of its type and "Lock": "StageLock".
class Lockable : public Lifetime, public ILock {
public:
    /// None where nothing is locked: for the type None, and for one that nobody has registered. `owner` is whose lock
    /// it is; those that watch an item need it.
    static std::unique_ptr<Lockable> NewInstance(const LockSettings& settings, Lifetime* owner);

    virtual void Initialize(const LockSettings& settings, Lifetime* owner) { _settings = settings; }
    /// The first of the goals.
    int64_t GetGoal() const { return _settings.GetGoals().empty() ? 0 : _settings.GetGoals().front(); }

    bool IsUnlocked() const override { return _isUnlocked; }
    bool IsUnlockable() const override { return _isUnlocked || IsMet(); }
    bool Unlock() override;
    void Activate() override;
    void Deactivate() override { _watch.Reset(); }
    UITextArgs GetUnlockShortText() const override;

protected:
    virtual bool IsMet() const = 0;
    /// Calls Unlock whenever the condition may have come to be met.
    virtual Subscription Watch() = 0;

    const LockSettings& GetSettings() const { return _settings; }
    static UITextArgs MakeText(std::string_view key, std::string parameter, int64_t value);

private:
    LockSettings _settings;
    Subscription _watch;
    bool _isUnlocked = false;
};
