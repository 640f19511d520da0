#pragma once

#include "engine/core/Ref.h"
#include "engine/core/SharedState.h"
#include "net/services/GamerServiceSettings.h"

/// A feature that talks to the game's server. It is made by the name of its class, told its settings, and activated
/// once, before the first connect: that is when it says which responses it reads.
class GamerService : public Lifetime {
public:
    virtual void Activate() {}
};

/// The client's side of a service. Its settings file may say more than the server needs to know.
class IGamerServiceClient {
public:
    virtual ~IGamerServiceClient() = default;
    virtual void Initialize(const GamerServiceSettingsSo& settingsSo) = 0;
};

/// A service that is found from everywhere. The one that was initialised last is the instance.
template <class Service, std::derived_from<GamerServiceSettings> Settings>
class GamerServiceT : public GamerService {
public:
    /// Throws when there is none.
    static Service& GetInstance() { return **Instance(); }
    static bool HasInstance() { return bool(*Instance()); }

    /// A service that needs more than its settings has an Initialize of its own, which calls this one first.
    void Initialize(const GamerServiceSettings& settings) {
        _settings = &dynamic_cast<const Settings&>(settings);
        *Instance() = static_cast<Service*>(this);
    }

protected:
    const Settings* _settings = nullptr;

private:
    static SharedState<Ref<Service>>& Instance() {
        static SharedState<Ref<Service>> instance;
        return instance;
    }
};

/// What the clients of all services have in common: each keeps its settings file, and is found as what it is.
///
///     class CouponServiceClient final : public GamerServiceClientT<CouponServiceClient, CouponService, CouponSettingsSo> {
template <class Client, class Service, std::derived_from<GamerServiceSettingsSo> SettingsSo>
class GamerServiceClientT : public Service, public IGamerServiceClient {
public:
    using SettingsFile = SettingsSo;

    static Client& GetInstance() { return dynamic_cast<Client&>(Service::GetInstance()); }

    void Initialize(const GamerServiceSettingsSo& settingsSo) override {
        _settingsSo = &dynamic_cast<const SettingsSo&>(settingsSo);
        Service::Initialize(settingsSo.GetSettings());
    }

protected:
    const SettingsSo* _settingsSo = nullptr;
};
