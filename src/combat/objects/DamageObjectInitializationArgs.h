#pragma once

#include "battle/entities/EntityRef.h"
#include "battle/units/WorldUnit.h"
#include "engine/scene/LayerTable.h"

#include <memory>

class IDamageProcessor;

struct DoStats;

/// What a damage object is told when it is spawned. It shares all of this with its spawner, and may outlive it and its
/// unit.
struct DamageObjectInitializationArgs : WorldGameEntityInitializationArgs {
    LayerMask targetMask;
    /// None: it keeps its own timing.
    std::shared_ptr<DoStats> doStats;
    std::shared_ptr<IDamageProcessor> damageProcessor;
    /// On whose behalf it acts.
    EntityRef<WorldUnit> unit;
};

struct MovableColliderDoInitializationArgs : DamageObjectInitializationArgs {
    MovableColliderDoInitializationArgs(const DamageObjectInitializationArgs& common, Vec3 moveVector) : DamageObjectInitializationArgs(common), moveVector(moveVector) {}

    /// Units per second.
    Vec3 moveVector;
};
