#pragma once

#include "engine/core/OrderedMap.h"
#include "net/services/FeatureSettings.h"
#include "net/services/GamerService.h"
#include "net/services/IRankRewardProcessor.h"
#include "net/services/Leaderboards.h"

/// What a game adds to the ranks as soon as there is somebody who keeps them.
class RankServiceInitializer : public Asset {
public:
    virtual void Initialize() const {}
};

class RankSettingsSo final : public GamerServiceSettingsTSo<RankSettings> {
public:
    /// May be none.
    const RankServiceInitializer* GetRankServiceInitializer() const { return _rankServiceInitializer; }

    void Fields(FieldVisitor& fields) override {
        GamerServiceSettingsTSo::Fields(fields);
        fields("rankServiceInitializer", _rankServiceInitializer);
    }

private:
    const RankServiceInitializer* _rankServiceInitializer = nullptr;
};

/// Keeps the boards of the best players, and the goals that all players reach together.
class RankService : public GamerServiceT<RankService, RankSettings> {
public:
    /// Throws for a processor whose class nobody knows.
    void Initialize(const GamerServiceSettings& settings);
    void Activate() override;

    Leaderboards& GetLeaderboards() { return *_leaderboards; }
    /// None for a name that the settings don't have.
    Leaderboard* GetLeaderboard(std::string_view name) { return _leaderboards->GetLeaderboard(name); }
    static size_t GetLeaderboardLen() { return GetInstance()._leaderboards->GetLeaderboardLen(); }

    /// None for an unknown id.
    IRankRewardProcessor* GetRankRewardProcessor(uint32_t id) const;
    /// Gives each processor its part of the answer.
    void UpdateProgress(const FetchRankRewardProgressResponse& response);

private:
    std::unique_ptr<Leaderboards> _leaderboards;
    OrderedMap<uint32_t, std::unique_ptr<IRankRewardProcessor>> _idToRankRewardProcessor;
};
