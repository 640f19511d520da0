#pragma once

#include "engine/core/Event.h"
#include "engine/core/Task.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

/// Named texts that whoever runs the game can change while it is out in the world. What was fetched is in force
/// only once it is activated.
class IRemoteConfigService {
public:
    using Values = std::map<std::string, std::string, std::less<>>;

    struct Settings {
        int32_t fetchTimeOutMs;
        /// A fetch that follows another sooner is answered from what that one brought.
        int32_t minimumFetchIntervalMs;
    };
    enum class EFetchStatus { Pending, Success, Failure };
    /// Says which keys have new values, or that these couldn't be read.
    struct Update {
        std::vector<std::string> updatedKeys;
        bool hasError = false;
    };

    virtual ~IRemoteConfigService() = default;

    /// The defaults are in force where nothing else is.
    virtual Task<> ConfigureAsync(Settings settings, Values defaults) = 0;
    virtual Task<> FetchAsync() = 0;
    virtual EFetchStatus GetLastFetchStatus() const = 0;
    virtual Task<> ActivateAsync() = 0;
    virtual std::string GetValue(std::string_view key) const = 0;

    /// Raised when the configuration changes while the program runs. The new values are fetched, not yet activated.
    Event<const Update&> OnConfigUpdateEvent;
};
