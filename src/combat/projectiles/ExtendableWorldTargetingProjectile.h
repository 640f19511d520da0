#pragma once

#include "combat/projectiles/WorldProjectile.h"

/// Something that a projectile can do besides.
class WorldTargetingProjectileExtension {
public:
    virtual ~WorldTargetingProjectileExtension() = default;
};

/// Its data.
class WorldTargetingProjectileExtensionSo : public Asset {
public:
    virtual std::unique_ptr<WorldTargetingProjectileExtension> GenerateExtension() const { return std::make_unique<WorldTargetingProjectileExtension>(); }
};

/// A projectile whose abilities are put together in data. Others tell it whom it hits.
class ExtendableWorldTargetingProjectile : public WorldProjectile {
public:
    void Fields(FieldVisitor& fields) override {
        WorldProjectile::Fields(fields);
        fields("extensionGenerators", _extensionGenerators);
    }
    void OnCreate() override {
        WorldProjectile::OnCreate();
        for (const auto* generator : _extensionGenerators) _extensions.push_back(generator->GenerateExtension());
    }

private:
    std::vector<const WorldTargetingProjectileExtensionSo*> _extensionGenerators;
    std::vector<std::unique_ptr<WorldTargetingProjectileExtension>> _extensions;
};
