/*
 * Runs one booster from start to finish and keeps its stored state up to date. Run counts a new
 * start, while Activate takes up a loaded run through Start without counting it. A run with an end
 * is finished by a routine that waits for its duration. Each change goes to the replica, which
 * stores the time left rather than the time of the end.
 */
#include "content/boosters/Booster.h"

#include "app/ApplicationManager.h"
#include "content/boosters/BoosterSettings.h"
#include "engine/core/Time.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"

#include <algorithm>

Booster::Booster(const BoosterData& data, UserClient& user) : _data(data), _user(user), _abilityHandler(data.abilitySettings, 1, *this) {
    _lock.Make(data.lockSettings, this);
}

uint32_t Booster::GetId() const { return _data.GetId(); }

float Booster::GetTimeLeft() const {
    if (!_isRunning) return 0.0f;
    // With an end at 500 and the clock at 440 it gives 60. Never below 0, even if the routine
    // finishes a little late.
    return IsPermanent() ? Endless : static_cast<float>(std::max(0.0, _finishTime - Time::Now()));
}

// ---- running

void Booster::Run(float duration) {
    if (!IsUnlocked() || _isRunning) return;
    ++_runningCount;
    Start(duration);
}

void Booster::Start(float duration) {
    // The flag and the duration are set first, because the replica below is made from them.
    _isRunning = true;
    _duration = duration;
    _abilityHandler.Activate();
    // An endless run has no end to wait for, and its stored time of -1 doesn't change, so it needs
    // none of this.
    if (duration != Endless) {
        _finishTime = Time::Now() + duration;
        ApplicationManager::GetInstance().StartRoutine(FinishRoutine(this, duration));
        // Nobody tells of the end of a program that is killed.
        _whileRunning += ApplicationManager::RegisterEveryMinuteTask([this] { UpdateReplica(); });
        _whileRunning += ApplicationManager::OnApplicationFocusEvent->Add([this] { UpdateReplica(); });
    }
    UpdateNotification();
    UpdateReplica();
    // Comes last, so that listeners find the abilities, the dot and the replica up to date.
    OnRunEvent(*this);
}

Routine Booster::FinishRoutine(Ref<Booster> booster, float duration) {
    co_await Seconds(duration);
    // The booster may be gone after the wait, so the Ref is tested before it is used.
    if (booster) booster->Finish();
}

void Booster::Finish() {
    // Cleared first, so that the replica gets a time left of 0 and the dot comes on.
    _isRunning = false;
    _whileRunning.Reset();
    _abilityHandler.Deactivate();
    UpdateNotification();
    UpdateReplica();
    OnFinishedEvent(*this);
}

// ---- the red dot

Notification& Booster::GetNotification() {
    if (!_notification) {
        _notification = std::make_unique<Notification>();
        // Earlier changes passed it by while there was none, so a new one has to be set here.
        UpdateNotification();
    }
    return *_notification;
}

void Booster::UpdateNotification() {
    if (_notification) _notification->SetNotified(!_isRunning);
}

// ---- the state

void Booster::LoadPersistentDataNew(const NewModels::BoosterProgress& data) {
    if (data.isUnlocked) _lock.Drop();
    _isRunning = data.isRunning;
    _runningCount = data.runningCount;
    // What GetPersistentDataNew wrote: the seconds left, or -1 for an endless run. Nothing runs
    // until Activate.
    _duration = data.timer;
}

void Booster::Activate() {
    _lock.Activate([this] { UpdateReplica(); });
    // The flag is only loaded so far. It is taken back here, and Start sets it again: a stored run
    // with 90 seconds left goes on for 90, and one with 0 is written back as not running.
    if (!std::exchange(_isRunning, false)) return;
    if (IsUnlocked() && (_duration == Endless || _duration > 0.0f)) Start(_duration);
    else UpdateReplica();
}

NewModels::BoosterProgress Booster::GetPersistentDataNew() const { return {IsUnlocked(), _isRunning, _runningCount, GetTimeLeft()}; }

void Booster::UpdateReplica() const {
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Contents_Boosters_Boosters_Id, GetId()), GetPersistentDataNew());
}
