/*
 * Starts boosters, times them and carries their state over from one session to the next.
 * RunBooster chooses between an endless run, a free first one and a paid one, and all of them end
 * up in Booster::Run. RunRoutine ends a run that has a duration. BoosterProgresses creates the
 * boosters, loads them and lets Activate take up what was running, which goes through Run as well.
 */
#include "content/boosters/Boosters.h"

#include "app/ApplicationManager.h"
#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "framework/DelayAction.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"
#include "state/UserClient.h"

void BoosterContent::RunBooster(UserClient& user, uint32_t id, std::function<void(bool)> callback) {
    OnTryRunBoosterEvent();
    Booster* booster = user.GetContentProgresses().Get<BoosterProgresses>().GetBooster(id);
    if (!booster || booster->IsRunning()) return callback(false);
    if (user.Get<AdProgresses>().HasRemoveAds()) {
        booster->Run(Booster::Endless);
        // Run does nothing for a locked booster, so the answer is taken from its state.
        return callback(booster->IsRunning());
    }
    // Somebody who has run it before pays first; a count of 0 skips the purchase.
    if (booster->GetRunningCount() != 0) {
        ShopServiceClient::GetInstance().Buy(user, booster->GetData().cost, [=](const BuyResult& result) {
            if (result.Result == EBuyResult::Success) booster->Run(booster->GetData().duration);
            callback(result.Result == EBuyResult::Success && booster->IsRunning());
        });
        // The purchase answers through the callback, so it mustn't be called here as well.
        return;
    }
    booster->Run(booster->GetData().duration);
    callback(booster->IsRunning());
}

// Endless is tested first, since such a run has no finish time: with an end at 300 and the clock
// at 280, another one has 20 left.
float Booster::GetTimeLeft() const { return IsPermanent() ? Endless : _isRunning ? float(std::max(0.0, _finishTime - Time::Now())) : 0.0f; }

void Booster::Run(float duration) {
    if (!_lock.IsUnlocked() || _isRunning) return;
    _isRunning = true;
    ++_runningCount;
    _abilities.Activate();
    if (duration == Endless) {
        _timer = Endless;
    } else {
        _finishTime = Time::Now() + duration;
        ApplicationManager::GetInstance().StartRoutine(RunRoutine(duration));
        // The time left shrinks without any event, so it is written again every minute.
        _trace = ApplicationManager::RegisterEveryMinuteTask([this] { UpdateReplica(); });
    }
    UpdateReplica();
}
Routine Booster::RunRoutine(float duration) {
    // Taken before the wait, because the booster may be gone after it and its members couldn't be
    // touched then.
    const Ref<Booster> self = this;
    co_await Seconds(duration);
    if (!self) co_return;
    // Cleared before the replica is written, so that it is stored as not running.
    _isRunning = false;
    _abilities.Deactivate();
    _trace.Reset();
    UpdateReplica();
}
void Booster::Activate() {
    _lock.Activate([this] { UpdateReplica(); });
    if (!_lock.IsUnlocked() || !_isRunning) return;
    // Run refuses a booster that is marked as running, so the loaded flag has to go first.
    _isRunning = false;
    // A stored 45 runs for another 45 seconds and -1 runs without end. Other values below 0 are
    // written back as not running.
    if (_timer == Endless || _timer >= 0.0f) Run(_timer);
    else UpdateReplica();
}
void Booster::LoadPersistentDataNew(const NewModels::BoosterProgress& data) {
    if (data.isUnlocked) _lock.Drop();
    _isRunning = data.isRunning;
    _runningCount = data.runningCount;
    _timer = data.timer;
}
NewModels::BoosterProgress Booster::GetPersistentDataNew() const { return {_lock.IsUnlocked(), _isRunning, _runningCount, GetTimeLeft()}; }
void Booster::UpdateReplica() const {
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Contents_Boosters_Boosters_Id, _data.GetId()), GetPersistentDataNew());
}

Booster* BoosterProgresses::GetBooster(uint32_t id) const {
    for (const auto& booster : _boosters) {
        if (booster->GetData().GetId() == id) return booster.get();
    }
    return nullptr;
}
void BoosterProgresses::LoadPersistentDataNew(const NewModels::BoosterProgresses& data) {
    const BoosterContent* content = ContentManager::Find<BoosterContent>();
    if (!content) return;
    // The boosters have to be there before the stored entries can find them by id.
    for (const BoosterData& booster : content->GetSettings().GetBoosters()) _boosters.push_back(std::make_unique<Booster>(booster, _user));
    for (const auto& [id, stored] : data.boosters) {
        if (Booster* booster = GetBooster(id)) booster->LoadPersistentDataNew(stored);
    }
}
void BoosterProgresses::Activate() {
    for (const auto& booster : _boosters) booster->Activate();
}
void BoosterProgresses::UpdatePersistentDataNew(NewModels::BoosterProgresses& data) const {
    for (const auto& booster : _boosters) data.boosters[booster->GetData().GetId()] = booster->GetPersistentDataNew();
}
