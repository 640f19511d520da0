#pragma once

#include "engine/core/Task.h"
#include "framework/ui/TryResult.h"

class UserClient;

/// Lets the player into a stage. The stages implement it; who wants to be promoted has to win one. The implementing
/// object has a Lifetime.
class IStageLoader {
public:
    virtual ~IStageLoader() = default;

    virtual TryResult CanLoadStage(UserClient& user, uint32_t worldId, int32_t difficulty, int32_t step) const = 0;
    virtual Task<TryResult> LoadStageAsync(UserClient& user, uint32_t worldId, int32_t difficulty, int32_t step) = 0;

    /// None before there are any stages.
    static IStageLoader* Get();
    static void Use(IStageLoader& loader);
};
