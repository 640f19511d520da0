#pragma once

#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "engine/core/Task.h"

class EntitySpawn;
class SceneObject;
class WorldEntity;

/// The one factory of entities, from pools or as single copies. What comes back isn't initialised, activated or
/// registered anywhere: that is the caller's business. Without a parent, or with one that was destroyed, an entity
/// goes to the default container.
namespace EntityManager {

/// From 1 on, one counter for everything that is ever spawned.
int32_t GetNewInstanceId();
void SetDefaultContainer(SceneObject* container);

/// At once. For a single copy the result is none when its prefab isn't loaded; a pool that can't be had throws.
Ref<WorldEntity> NewEntity(const EntitySpawn& spawn, SceneObject* parent);
/// A single copy stands at this place in the world; one from a pool has the pose relative to its parent.
Ref<WorldEntity> NewEntity(const EntitySpawn& spawn, Vec3 position, Quat rotation, SceneObject* parent);

/// These load what they need. None when it can't be had, and when the parent or the pool is gone by then.
Task<Ref<WorldEntity>> NewEntityAsync(EntitySpawn spawn, Ref<SceneObject> parent);
Task<Ref<WorldEntity>> NewEntityAsync(EntitySpawn spawn, Vec3 position, Quat rotation, Ref<SceneObject> parent);

}
