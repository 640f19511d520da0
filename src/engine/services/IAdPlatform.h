#pragma once

#include "engine/core/Task.h"

#include <string>

/// Shows advertisements.
class IAdPlatform {
public:
    virtual ~IAdPlatform() = default;

    /// Has one ready for this place in the game. Fails where none can be had.
    virtual Task<> LoadRewardedAsync(std::string adUnitId) = 0;
    /// The one that was loaded. Whether it was seen to its end; cancelled is a no, too.
    virtual Task<bool> ShowRewardedAsync() = 0;
};
