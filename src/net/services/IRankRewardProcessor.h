#pragma once

#include "records/protocol/RankSettingsRecords.h"

class Packet;

/// Goals that all players reach together, such as a boss that takes damage from everyone. Made by the class name in the
/// settings.
class IRankRewardProcessor {
public:
    virtual ~IRankRewardProcessor() = default;

    virtual uint32_t GetId() const = 0;
    virtual const std::vector<RankReward>& GetRewards() const = 0;
    virtual void Initialize(const RankRewardProcessorData& data) = 0;
    virtual void Activate() = 0;
    virtual bool IsReached(int32_t goalIndex) const = 0;
    /// 0 to 1, with the same way from each goal to the next.
    virtual double GetWeightedNormalizedRewardProgress() const = 0;
    /// The common progress, a big number in its short form.
    virtual void ReadPacket(Packet& packet) = 0;
};
