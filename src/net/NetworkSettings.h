#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <string>

/// Where the game's server is, and how the line to it is kept.
struct NetworkSettings {
    std::string ipAddr = "127.0.0.1";
    int32_t port = 8080;
    int32_t hbIntervalMs = 45000;
    int32_t connectionCheckIntervalMs = 10000;

    void Fields(FieldVisitor& fields);
};

class NetworkClientSettings final : public Asset {
public:
    const NetworkSettings& GetNetworkSettings() const { return _networkSettings; }

    void Fields(FieldVisitor& fields) override;

private:
    NetworkSettings _networkSettings;
};
