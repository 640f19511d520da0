/*
 * Builds the services that the settings ask for, by the names of their classes, and keeps them.
 * InitializeInstanceAsync prepares the platform and then makes the instance, whose constructor
 * adds the services; Activate comes afterwards, as a separate step.
 */
#include "net/services/GamerServiceManagerClient.h"

#include "engine/core/Log.h"
#include "engine/services/OutsideServices.h"
#include "net/services/GamerService.h"
#include "records/values/ObjectFactory.h"

#include <fmt/format.h>

GamerServiceManagerClient::GamerServiceManagerClient(const GamerServicesSettingsSo& settings) : SettingsSingleton(settings) {
    for (const GamerServiceSettingsSo* settingsSo : settings.GetGamerServices()) {
        // Empty entries and disabled services are passed over, so they have no instance to be
        // found.
        if (settingsSo && settingsSo->GetSettings().enabled) AddService(*settingsSo);
    }
}

GamerServiceManagerClient::~GamerServiceManagerClient() = default;

void GamerServiceManagerClient::AddService(const GamerServiceSettingsSo& settingsSo) {
    const GamerServiceSettings& settings = settingsSo.GetSettings();
    std::unique_ptr<GamerService> service = ObjectFactory::NewObject<GamerService>(settings.className);
    // The two classes are unrelated, so the cast looks at the whole object. It gives null for a
    // service without a client's side.
    auto* client = dynamic_cast<IGamerServiceClient*>(service.get());
    if (!client) {
        throw std::runtime_error(fmt::format("GamerServiceManagerClient :: {} wants the class \"{}\", which is no service", settingsSo.GetPath(), settings.className));
    }
    client->Initialize(settingsSo);
    // The first of a name is kept under it.
    if (!_nameToGamerService.Contains(settings.name)) _nameToGamerService[settings.name] = service.get();
    // Comes last, as the move empties `service`.
    _gamerServices.push_back(std::move(service));
}

Task<> GamerServiceManagerClient::InitializeInstanceAsync(const GamerServicesSettingsSo& settings) {
    // Compares the objects, not their contents: an equal copy counts as new settings.
    if (HasInstance() && &GetInstance().GetSettings() == &settings) co_return;
    try {
        co_await OutsideServices::Get().platform->InitializeAsync("production");
    } catch (...) {
        // A failure of the platform is only logged; the services are made all the same.
        Log::CaughtError("InitializeInstanceAsync");
    }
    InitializeInstance(settings);
}

void GamerServiceManagerClient::Activate() {
    for (const auto& [name, service] : _nameToGamerService) service->Activate();
}
