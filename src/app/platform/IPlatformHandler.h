#pragma once

#include "engine/core/Task.h"
#include "engine/platform/Device.h"

#include <memory>

/// What a platform needs before the start-up may begin.
class IPlatformHandler {
public:
    virtual ~IPlatformHandler() = default;
    virtual Task<> HandlePlatformAsync() = 0;

    static std::unique_ptr<IPlatformHandler> Make(Device::EPlatform platform);
};
