#pragma once

#include "net/services/IRankRewardProcessor.h"

/// A boss who takes damage from everybody: how much in all, as the server last told, and which rewards that has opened.
class WorldBossProcessor : public IRankRewardProcessor {
public:
    uint32_t GetId() const override { return _data.id; }
    const std::vector<RankReward>& GetRewards() const override { return _data.rewards; }
    uint32_t GetStageId() const { return _data.stageId; }
    const FlexibleNumber& GetTotalDamageTaken() const { return _totalDamageTaken; }

    void Initialize(const RankRewardProcessorData& data) override;
    void Activate() override {}
    bool IsReached(int32_t goalIndex) const override { return _totalDamageTaken >= _data.rewards.at(static_cast<size_t>(goalIndex)).goal; }
    double GetWeightedNormalizedRewardProgress() const override;
    void ReadPacket(Packet& packet) override { _totalDamageTaken.ReadPacketShortly(packet); }

private:
    RankRewardProcessorData _data;
    FlexibleNumber _totalDamageTaken;
};
