#pragma once

#include "engine/core/Event.h"
#include "engine/core/Lifetime.h"
#include "engine/scene/Routine.h"
#include "progression/abilities/AbilityHandler.h"
#include "progression/abilities/IAbilityOwner.h"
#include "progression/locks/Notification.h"
#include "progression/locks/OwnedLock.h"
#include "records/state/ContentRecords.h"

#include <memory>

struct BoosterData;

/// One booster of the player. It runs by game time: while the line to the server is cut, or the program closed, nothing
/// of it is lost.
class Booster final : public Lifetime, public IAbilityOwner {
public:
    static constexpr float Endless = -1.0f;

    Event<Booster&> OnRunEvent;
    Event<Booster&> OnFinishedEvent;

    /// The data outlives it.
    Booster(const BoosterData& data, UserClient& user);

    uint32_t GetId() const;
    const BoosterData& GetData() const { return _data; }
    UserClient& GetUser() const override { return _user; }
    const AbilityHandler& GetAbilityHandler() const { return _abilityHandler; }
    /// None once it is open.
    ILock* GetLock() const { return _lock.Get(); }
    bool IsUnlocked() const { return _lock.IsUnlocked(); }
    bool IsRunning() const { return _isRunning; }
    bool IsPermanent() const { return _isRunning && _duration == Endless; }
    /// How often it was started.
    int32_t GetRunningCount() const { return _runningCount; }
    /// In seconds; 0 when it isn't running.
    float GetTimeLeft() const;

    /// Nothing happens while it is locked, or running already.
    void Run(float duration);
    /// It could be running.
    Notification& GetNotification();

    void LoadPersistentDataNew(const NewModels::BoosterProgress& data);
    void Activate();
    NewModels::BoosterProgress GetPersistentDataNew() const;

private:
    void Start(float duration);
    static Routine FinishRoutine(Ref<Booster> booster, float duration);
    void Finish();
    void UpdateNotification();
    void UpdateReplica() const;

    const BoosterData& _data;
    UserClient& _user;
    OwnedLock _lock;
    AbilityHandler _abilityHandler;
    bool _isRunning = false;
    int32_t _runningCount = 0;
    /// Of the current run. Once loaded, what was left of it.
    float _duration = 0.0f;
    double _finishTime = 0.0;
    std::unique_ptr<Notification> _notification;
    Subscriptions _whileRunning;
};
