#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Fields.h"

#include <concepts>
#include <string>
#include <vector>

/// What every service is told: whether it is wanted, under which name it is kept, and which class it is.
struct GamerServiceSettings {
    bool enabled = false;
    std::string name;
    std::string className;

    virtual ~GamerServiceSettings() = default;
    /// Subclasses call this first.
    virtual void Fields(FieldVisitor& fields) { fields("enabled", enabled)("name", name)("className", className); }
};

class GamerServiceSettingsSo : public Asset {
public:
    virtual const GamerServiceSettings& GetSettings() const = 0;
};

/// The settings of one service as a file.
template <std::derived_from<GamerServiceSettings> T>
class GamerServiceSettingsTSo : public GamerServiceSettingsSo {
public:
    const T& GetSettings() const override { return _settings; }

    void Fields(FieldVisitor& fields) override { fields("settings", _settings); }

private:
    T _settings;
};

/// All services, in the order in which they are built.
class GamerServicesSettingsSo final : public Asset {
public:
    const std::vector<const GamerServiceSettingsSo*>& GetGamerServices() const { return _gamerServices; }

    void Fields(FieldVisitor& fields) override { fields("gamerServices", _gamerServices); }

private:
    std::vector<const GamerServiceSettingsSo*> _gamerServices;
};
