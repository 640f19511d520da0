#pragma once

#include "engine/core/Task.h"

#include <cstdint>
#include <string>

/// Where a server is, other than the settings say.
struct ServerAddress {
    std::string ipAddr;
    int32_t port = 0;
    /// It runs inside this program.
    bool isInside = false;
    /// As the player calls it; empty where only the two above are known.
    std::string name = {};

    /// Tells it from all others, as part of a file's name: "local" for the one inside this program.
    std::string GetFileName() const;

    /// Of "HOST:PORT", such as "localhost:8080" or "[::1]:8080". Fails with std::invalid_argument for another text, and
    /// with std::runtime_error for a host that nobody knows.
    static Task<ServerAddress> FindAsync(std::string hostAndPort);
};
