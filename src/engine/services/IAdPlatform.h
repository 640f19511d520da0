#pragma once

#include "engine/core/Task.h"

/// Shows advertisements.
class IAdPlatform {
public:
    virtual ~IAdPlatform() = default;
    /// True when it was seen to its end.
    virtual Task<bool> ShowRewardedAsync() = 0;
};

class IStore {
public:
    virtual ~IStore() = default;
    virtual bool IsOpen() const = 0;
};
