/*
 * Switches a trajectory off along with its routines, and turns the projectile by its z angle
 * alone, keeping x and y.
 */
#include "combat/projectiles/ProjectileTrajectory.h"

#include "engine/scene/SceneObject.h"
#include "framework/PlaneMath.h"

void ProjectileTrajectory::Deactivate() {
    SetEnabled(false);
    StopAllRoutines();
}

void ProjectileTrajectory::LookAlong(Vec2 direction) {
    const Vec3 angles = GetTransform().GetAngles();
    GetTransform().SetAngles({angles.x, angles.y, GameUtils::ToAngleFromDirection(direction)});
}
