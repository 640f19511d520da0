#pragma once

#include "content/ContentSettings.h"
#include "content/IContent.h"
#include "content/shop/ProductCost.h"
#include "engine/core/Event.h"
#include "framework/entities/EntitySpawn.h"

#include <cstdint>

struct SimulationResult;
class StageRewards;
class UserClient;

class OfflineRewardSettings final : public ContentSettings {
public:
    const EntitySpawn& GetOfflineRewardPopupSpawn() const { return _offlineRewardPopupSpawn; }
    /// Both in seconds: shorter absences pay nothing, longer ones as much as this one.
    float GetMinTime() const { return _minTime; }
    float GetMaxTime() const { return _maxTime; }
    float GetKillsPerMinute() const { return _killsPerMinute; }
    /// The share of it that an absent player gets.
    double GetPctReward() const { return _pctReward; }
    /// Of twice as much. Nothing offers that yet.
    const ProductCost& GetDoubleCost() const { return _doubleCost; }

    void Fields(FieldVisitor& fields) override;

private:
    EntitySpawn _offlineRewardPopupSpawn;
    float _minTime = 0.0f;
    float _maxTime = 0.0f;
    float _killsPerMinute = 0.0f;
    double _pctReward = 0.0;
    ProductCost _doubleCost;
};

/// Pays for the time in which the program was closed or the machine slept, as if the hero had gone on in his highest
/// stage. What he hasn't taken yet grows with the next absence.
class OfflineRewardContent final : public IContent {
public:
    void Initialize(const ContentSettings& settings) override { _settings = &dynamic_cast<const OfflineRewardSettings&>(settings); }

    /// At the start of the game. Shows the player what waits for him, if anything does.
    void SimulateOfflineRewards(UserClient& user);
    /// From now on each minute counts as one in which he was there, and those that are missing are paid.
    void StartTrace(UserClient& user);
    /// False when nothing waits.
    bool RewardTo(UserClient& user);

private:
    /// Whether it pays.
    bool CountAbsence(UserClient& user) const;
    /// Minutes are missing where the machine has slept. They are added to what waits already; false if there are none.
    bool CountSleep(UserClient& user);
    SimulationResult Simulate(UserClient& user, double seconds) const;
    void OpenOfflineReward(UserClient& user) const;

    const OfflineRewardSettings* _settings = nullptr;
    Subscription _trace;
    /// Until then each minute was played, or has been counted as absence. In Unix milliseconds: nobody sleeps through the
    /// hour that summer time skips.
    int64_t _lastMinute = 0;
};
