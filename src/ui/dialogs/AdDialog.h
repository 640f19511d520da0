#pragma once

#include "engine/services/IAdPlatform.h"

/// The advertisements of a machine that has none: a dialog takes their time. It lies where the alerts lie, so that
/// neither a home tab nor the power save takes it away.
class AdDialog final : public IAdPlatform {
public:
    Task<> LoadRewardedAsync(std::string adUnitId) override { co_return; }
    Task<bool> ShowRewardedAsync() override;
};
