/*
 * Picks the handler for a platform and passes its ownership to the caller, who sees only the
 * interface. Each handler's task ends without waiting for anything.
 */
#include "app/platform/IPlatformHandler.h"

// None of them needs anything so far.

class AndroidPlatformHandler final : public IPlatformHandler {
public:
    Task<> HandlePlatformAsync() override { co_return; }
};

class IOSPlatformHandler final : public IPlatformHandler {
public:
    Task<> HandlePlatformAsync() override { co_return; }
};

class DefaultPlatformHandler final : public IPlatformHandler {
public:
    Task<> HandlePlatformAsync() override { co_return; }
};

std::unique_ptr<IPlatformHandler> IPlatformHandler::Make(Device::EPlatform platform) {
    switch (platform) {
    case Device::EPlatform::Android: return std::make_unique<AndroidPlatformHandler>();
    case Device::EPlatform::IOS: return std::make_unique<IOSPlatformHandler>();
    // A platform without a case of its own gets a handler too, so the caller needn't check for
    // null.
    default: return std::make_unique<DefaultPlatformHandler>();
    }
}
