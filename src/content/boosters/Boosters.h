/*
 * Declares the boosters' data, the content that starts them, the single booster and the player's
 * list of them. Settings flow from BoosterSettings through BoosterContent into the Booster
 * objects, which keep references to them. A booster's state is loaded first, then activated, and
 * is read back through GetPersistentDataNew. Lock, abilities and time belong to the booster
 * itself, while the price is the content's business.
 */
#pragma once

#include "content/ContentSettings.h"
#include "content/IContent.h"
#include "content/shop/Shop.h"
#include "engine/core/Time.h"
#include "engine/scene/Routine.h"
#include "progression/abilities/AbilityHandler.h"
#include "progression/abilities/AbilitySettings.h"
#include "progression/abilities/IAbilityOwner.h"
#include "records/state/ContentRecords.h"

struct BoosterData {
    SerializableGuid id;
    LocalizedString localizedName;
    float duration = 0.0f;
    AbilitySettings abilitySettings;
    ProductCost cost;
    LockSettings lockSettings;
    uint32_t GetId() const { return id.GetShortId(); }
    void Fields(FieldVisitor& fields) {
        fields("id", id)("localizedName", localizedName)("duration", duration)("abilitySettings", abilitySettings)("cost", cost)("lockSettings", lockSettings);
    }
};
class BoosterSettings final : public ContentSettings {
public:
    /* Handed out by reference, as each Booster goes on using its entry. The vector has to stay as
       it is while they live. */
    const std::vector<BoosterData>& GetBoosters() const { return _boosters; }
    void Fields(FieldVisitor& fields) override {
        ContentSettings::Fields(fields);
        fields("boosters", _boosters);
    }

private:
    std::vector<BoosterData> _boosters;
};

class BoosterContent final : public IContent {
public:
    Event<> OnTryRunBoosterEvent;
    /* The cast gives null for settings of another kind, and GetSettings follows the pointer
       untested. So this has to be called with BoosterSettings before anything asks for them. */
    void Initialize(const ContentSettings& settings) override { _settings = dynamic_cast<const BoosterSettings*>(&settings); }
    const BoosterSettings& GetSettings() const { return *_settings; }
    void RunBooster(UserClient& user, uint32_t id, std::function<void(bool)> callback);

private:
    const BoosterSettings* _settings = nullptr;
};

class Booster final : public Lifetime, public IAbilityOwner {
public:
    /* Below 0, so it can't be mistaken for a time left, which ends at 0. */
    static constexpr float Endless = -1.0f;
    Booster(const BoosterData& data, UserClient& user) : _data(data), _user(user), _abilities(data.abilitySettings, 1, *this), _timer(data.duration) { _lock.Make(data.lockSettings, this); }
    UserClient& GetUser() const override { return _user; }
    const BoosterData& GetData() const { return _data; }
    bool IsRunning() const { return _isRunning; }
    /* Goes by the timer alone and doesn't ask whether it is running. */
    bool IsPermanent() const { return _timer == Endless; }
    int32_t GetRunningCount() const { return _runningCount; }
    float GetTimeLeft() const;
    void Run(float duration);
    void Activate();
    void LoadPersistentDataNew(const NewModels::BoosterProgress& data);
    NewModels::BoosterProgress GetPersistentDataNew() const;

private:
    Routine RunRoutine(float duration);
    void UpdateReplica() const;
    const BoosterData& _data;
    UserClient& _user;
    OwnedLock _lock;
    AbilityHandler _abilities;
    /* The duration from the data at first, then what was loaded. Run sets it to Endless for a run
       without end; the end of any other run is in _finishTime. */
    float _timer;
    double _finishTime = 0.0;
    bool _isRunning = false;
    /* Stored with the rest, so that the free first run isn't given again in the next session. */
    int32_t _runningCount = 0;
    /* Lasts as long as a run with an end, and RunRoutine resets it. */
    Subscription _trace;
};

class BoosterProgresses {
public:
    explicit BoosterProgresses(UserClient& user) : _user(user) {}
    Booster* GetBooster(uint32_t id) const;
    void LoadPersistentDataNew(const NewModels::BoosterProgresses& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::BoosterProgresses& data) const;

private:
    UserClient& _user;
    /* Held by pointer, so a booster keeps its address while the vector grows. A purchase that is
       still waiting for its answer holds that address. */
    std::vector<std::unique_ptr<Booster>> _boosters;
};
