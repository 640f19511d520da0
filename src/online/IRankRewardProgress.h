#pragma once

#include "engine/core/Task.h"
#include "records/values/FlexibleNumber.h"

/// Takes what the player has done for a goal that all players reach together. The rank service implements it; the
/// implementing object has a Lifetime.
class IRankRewardProgress {
public:
    virtual ~IRankRewardProgress() = default;

    /// Only while there is a line to the server.
    virtual Task<> AddRankRewardProgressAsync(uint32_t processorId, FlexibleNumber progress) = 0;

    /// None before there are ranks.
    static IRankRewardProgress* Get();
    static void Use(IRankRewardProgress& progress);
};
