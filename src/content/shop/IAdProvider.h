#pragma once

#include "engine/core/Task.h"

class AdSettingsSo;
enum class EAdType;

/// Where the game's advertisements come from. The settings choose one of these.
class IAdProvider {
public:
    virtual ~IAdProvider() = default;

    virtual void Initialize(const AdSettingsSo& settings) = 0;
    /// Whether it was seen to its end. Always answers.
    virtual Task<bool> ShowAdAsync(EAdType type) = 0;
    /// So that the next one needn't be waited for.
    virtual void PreloadAll() = 0;
};
