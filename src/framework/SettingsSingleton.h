#pragma once

#include "engine/core/SharedState.h"

#include <memory>
#include <stdexcept>

/// Base of the managers that stand outside the scene: one of each kind, made from its settings when the game
/// starts. Those inside it derive from Singleton.
template <class T, class Settings>
class SettingsSingleton {
public:
    /// Keeps the manager that has these very settings; otherwise a new one takes over.
    static void InitializeInstance(const Settings& settings) {
        if (HasInstance() && &GetInstance()._settings == &settings) return;
        *Instance() = std::make_unique<T>(settings);
    }

    /// Throws when there is none.
    static T& GetInstance() {
        if (!HasInstance()) throw std::logic_error(__PRETTY_FUNCTION__);
        return **Instance();
    }
    static bool HasInstance() { return *Instance() != nullptr; }

    const Settings& GetSettings() const { return _settings; }

protected:
    explicit SettingsSingleton(const Settings& settings) : _settings(settings) {}

    const Settings& _settings;

private:
    static SharedState<std::unique_ptr<T>>& Instance() {
        static SharedState<std::unique_ptr<T>> instance;
        return instance;
    }
};
