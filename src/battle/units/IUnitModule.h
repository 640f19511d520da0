#pragma once

#include "engine/assets/Asset.h"

#include <memory>

class WorldUnit;

/// A small power that works by itself while it is active.
class IModule {
public:
    virtual ~IModule() = default;

    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
};

/// One that belongs to a unit. Its unit makes it anew for each life, and leads it.
class IUnitModule : public IModule {
public:
    /// Before anything else.
    virtual void SetUnit(WorldUnit& unit) = 0;
    virtual void Destroy() = 0;
};

/// Base of the data that modules are made from.
class ModuleGenerator : public Asset {
public:
    /// Shared with its own routine: what a module does may end the battle, and its unit with it. None where the data
    /// names no kind.
    virtual std::shared_ptr<IModule> GenerateModule() const = 0;
};
