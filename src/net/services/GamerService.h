#pragma once

#include "engine/core/Ref.h"
#include "engine/core/SharedState.h"
#include "net/services/GamerServiceSettings.h"

/// A feature that talks to the game's server. It is made by the name of its class, told its settings, and activated
/// once, before the first connect: that is when it says which responses it reads.
class GamerService : public Lifetime {
public:
    virtual void Initialize(const GamerServiceSettings& settings) = 0;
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

    void Initialize(const GamerServiceSettings& settings) override {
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
