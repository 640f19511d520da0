/*
 * Declares the settings, the outcome and the stored progress of the pay for time away.
 * OfflineRewardContent does the work with settings it merely points to, while
 * OfflineRewardProgresses holds both the saved times and the current Result.
 */
#pragma once

#include "content/ContentSettings.h"
#include "content/IContent.h"
#include "engine/core/Lifetime.h"
#include "framework/entities/EntitySpawn.h"
#include "records/state/ContentRecords.h"
#include "records/values/DateTime.h"
#include "stages/rewards/StageRewards.h"

class OfflineRewardProgresses;

class OfflineRewardSettings final : public ContentSettings {
public:
    EntitySpawn offlineRewardPopupSpawn;
    /* Both times are in seconds: they are compared with elapsed seconds, and maxTime / 3600 gives
       MaxHour. */
    float minTime = 0.0f, maxTime = 0.0f, killsPerMinute = 0.0f;
    double pctReward = 0.0;
    void Fields(FieldVisitor& fields) override {
        ContentSettings::Fields(fields);
        fields("offlineRewardPopupSpawn", offlineRewardPopupSpawn)("minTime", minTime)("maxTime", maxTime)("killsPerMinute", killsPerMinute)("pctReward", pctReward);
    }
};

struct SimulationResult {
    bool CanReceiveReward = false;
    /* TotalHour and Minutes split TotalMinute: 135 gives 2 and 15. */
    int32_t TotalHour = 0, TotalMinute = 0, Minutes = 0, MaxHour = 0;
    StageRewards Rewards;
};

class OfflineRewardContent final : public IContent {
public:
    /* Keeps a pointer, not a copy, so the settings must outlive this object. The cast gives null
       for settings of another type. */
    void Initialize(const ContentSettings& settings) override { _settings = dynamic_cast<const OfflineRewardSettings*>(&settings); }
    void SimulateOfflineRewards(UserClient& user);
    void StartTrace(UserClient& user);
    bool RewardTo(UserClient& user);

private:
    const OfflineRewardSettings* _settings = nullptr;
    Subscription _trace;
};

class OfflineRewardProgresses : public Lifetime {
public:
    explicit OfflineRewardProgresses(UserClient&) {}
    void LoadPersistentDataNew(const NewModels::OfflineRewardProgresses& data);
    void Activate() {}
    void UpdatePersistentDataNew(NewModels::OfflineRewardProgresses& data) const { data = _data; }

    void UpdateSimulationTime(DateTime base);
    void UpdateLastTracedTime();
    void OnRewardReceived();
    DateTime GetBase() const;
    /* Not part of _data and so not saved: SimulateOfflineRewards works it out again from the
       stored start. */
    SimulationResult Result;

private:
    NewModels::OfflineRewardProgresses _data;
};
