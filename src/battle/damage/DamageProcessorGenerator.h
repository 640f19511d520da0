#pragma once

#include "engine/assets/Asset.h"

#include <memory>

class IDamageProcessor;
class WorldUnit;

/// Base of the data that says of which kind the hits of something are.
class DamageProcessorGenerator : public Asset {
public:
    /// On behalf of this unit.
    virtual std::shared_ptr<IDamageProcessor> GenerateDamageProcessor(WorldUnit& dealer) const = 0;
};
