/*
 * Holds the one set of outside services that the program uses, and fills it with local ones that
 * need no network. UseLocal has to run before Get, which throws until then. The small classes here
 * answer at once with fixed results, while sign-in, configuration and store work with files in the
 * given folder.
 */
#include "engine/services/OutsideServices.h"

#include "engine/core/SharedState.h"
#include "engine/services/IAdPlatform.h"
#include "engine/services/IGamePlatform.h"
#include "engine/services/IStore.h"
#include "engine/services/LocalAuthenticationService.h"
#include "engine/services/LocalRemoteConfigService.h"

#include <stdexcept>

static SharedState<OutsideServices> services;

namespace {

class LocalServicePlatform final : public IServicePlatform {
public:
    Task<bool> CheckAndFixDependenciesAsync() override { co_return true; }
    Task<> InitializeAsync(std::string environment) override { co_return; }
};

/// A desktop has no sign-in of its own for games.
class NoGamePlatform final : public IGamePlatform {
public:
    void Initialize() override {}
    Task<bool> AuthenticateAsync() override { co_return false; }
    std::string GetServerAuthCode() const override { return {}; }
};

/// Needs no screen: each one was seen at once.
class UnseenAds final : public IAdPlatform {
public:
    Task<> LoadRewardedAsync(std::string adUnitId) override { co_return; }
    Task<bool> ShowRewardedAsync() override { co_return true; }
};

/// Takes no money, hence it stays closed unless whoever plays alone puts this file there.
class LocalStore final : public IStore {
public:
    explicit LocalStore(std::filesystem::path file) : _file(std::move(file)) {}
    // Looks at the disk on each call, so the store opens or closes while the program runs.
    bool IsOpen() const override { return std::filesystem::exists(_file); }

private:
    std::filesystem::path _file;
};

}

// Defined here because the header only declares most of the interfaces, and a unique_ptr needs the
// full type to delete its object.
OutsideServices::OutsideServices() = default;
OutsideServices::~OutsideServices() = default;
OutsideServices& OutsideServices::operator=(OutsideServices&&) noexcept = default;

OutsideServices& OutsideServices::Get() {
    // The platform stands for all six, since UseLocal sets them together.
    if (!services->platform) throw std::logic_error("OutsideServices :: nobody provides them");
    return *services;
}

// Calling it again destroys the earlier services, so pointers to them must not be kept across it.
void OutsideServices::UseLocal(const std::filesystem::path& folder, std::optional<bool> hasProgress) {
    services->platform = std::make_unique<LocalServicePlatform>();
    services->gamePlatform = std::make_unique<NoGamePlatform>();
    services->authentication = std::make_unique<LocalAuthenticationService>(folder, hasProgress);
    services->remoteConfig = std::make_unique<LocalRemoteConfigService>(folder);
    services->ads = std::make_unique<UnseenAds>();
    services->store = std::make_unique<LocalStore>(folder / "store.json");
}
