#pragma once

#include "battle/entities/EntityRef.h"
#include "battle/entities/WorldGameEntity.h"
#include "combat/projectiles/LauncherStats.h"
#include "engine/scene/LayerTable.h"

#include <memory>
#include <optional>

class IDamageProcessor;
class WorldUnit;

/// What a projectile is told by its launcher. All that one launcher sends share the processor, also in flight; the stats
/// are looked at once.
struct ProjectileInitializationArgs : WorldGameEntityInitializationArgs {
    std::optional<LauncherStats> launcherStats;
    LayerMask targetMask;
    std::shared_ptr<IDamageProcessor> damageProcessor;
    /// Who sent it.
    EntityRef<WorldUnit> unit;
};
