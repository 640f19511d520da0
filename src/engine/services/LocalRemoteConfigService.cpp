/*
 * Serves configuration values from a JSON file, in two stages. Reading the file fills _fetched,
 * and ActivateAsync copies that to _active, the only stage that GetValue looks at before the
 * defaults. ConfigureAsync also starts a timer that compares the file's text every second and
 * reports changed keys, so a listener still has to activate them.
 */
#include "engine/services/LocalRemoteConfigService.h"

#include "engine/core/JsonFields.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/core/Timers.h"
#include "engine/platform/Files.h"

#include <nlohmann/json.hpp>

// All or nothing: one value that is no text rejects the whole file, and the caller's earlier
// values stay.
static IRemoteConfigService::Values Parse(const std::string& text) {
    const nlohmann::ordered_json json = ParseJson(text);
    if (!json.is_object()) throw ReadError("is no JSON object");
    IRemoteConfigService::Values values;
    for (const auto& [key, value] : json.items()) {
        if (!value.is_string()) throw ReadError(key + " is no text");
        values[key] = value.get<std::string>();
    }
    return values;
}

Task<> LocalRemoteConfigService::ConfigureAsync(Settings settings, Values defaults) {
    _settings = settings;
    _defaults = std::move(defaults);
    Watch();
    co_return;
}

Task<> LocalRemoteConfigService::FetchAsync() {
    // With an interval of 5000, a fetch 3 seconds after a successful one is skipped. After a
    // failure there is no wait.
    const bool isRecent = _status == EFetchStatus::Success && Time::RealNow() - _lastFetch < _settings.minimumFetchIntervalMs / 1000.0;
    if (isRecent) co_return;
    _status = EFetchStatus::Failure;
    if (!std::filesystem::exists(_file)) co_return;
    try {
        _text = Files::Read(_file);
        _fetched = Parse(_text);
        _status = EFetchStatus::Success;
        _lastFetch = Time::RealNow();
    } catch (const std::exception&) {
        Log::CaughtError("LocalRemoteConfigService", _file.string());
    }
}

Task<> LocalRemoteConfigService::ActivateAsync() {
    _active = _fetched;
    co_return;
}

std::string LocalRemoteConfigService::GetValue(std::string_view key) const {
    for (const Values* values : {&_active, &_defaults}) {
        if (const auto found = values->find(key); found != values->end()) return found->second;
    }
    return {};
}

void LocalRemoteConfigService::Watch() {
    // Sets the next timer before checking, so an exception from the check can't end the watching.
    _watch = Timers::Get().After(1.0, [this] {
        Watch();
        CheckFile();
    });
}

void LocalRemoteConfigService::CheckFile() {
    if (!std::filesystem::exists(_file)) return;
    Update update;
    try {
        std::string text = Files::Read(_file);
        if (text == _text) return;
        // Remembered before parsing, so a broken file is reported once and not every second.
        _text = std::move(text);
        Values values = Parse(_text);
        for (const auto& [key, value] : values) {
            if (const auto known = _fetched.find(key); known == _fetched.end() || known->second != value) update.updatedKeys.push_back(key);
        }
        // Removed keys count as updated: from a=1, b=2 to a=3, both a and b are reported.
        for (const auto& [key, value] : _fetched) {
            if (!values.contains(key)) update.updatedKeys.push_back(key);
        }
        _fetched = std::move(values);
    } catch (const std::exception&) {
        Log::CaughtError("LocalRemoteConfigService", _file.string());
        update.hasError = true;
    }
    OnConfigUpdateEvent(update);
}
