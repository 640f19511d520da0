#pragma once

#include "engine/services/IRemoteConfigService.h"

#include <filesystem>

/// Stands in for an outside configuration: the values are those of `remoteConfig.json`. Without that file a fetch
/// fails, as it would without a network. Changes are noticed within a second.
class LocalRemoteConfigService final : public IRemoteConfigService {
public:
    explicit LocalRemoteConfigService(const std::filesystem::path& folder) : _file(folder / "remoteConfig.json") {}

    Task<> ConfigureAsync(Settings settings, Values defaults) override;
    Task<> FetchAsync() override;
    EFetchStatus GetLastFetchStatus() const override { return _status; }
    Task<> ActivateAsync() override;
    std::string GetValue(std::string_view key) const override;

private:
    void Watch();
    void CheckFile();

    std::filesystem::path _file;
    Settings _settings{};
    Values _defaults;
    Values _fetched;
    Values _active;
    EFetchStatus _status = EFetchStatus::Pending;
    double _lastFetch = 0.0;
    /// The file as it was last seen.
    std::string _text;
    Subscription _watch;
};
