/*
 * Adds the box and circle colliders to the given Classes, and hands it the function that adds the
 * polygon collider as a spare.
 */
#include "engine/physics/RegisterPhysics.h"

#include "engine/physics/BoxCollider.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/PolygonCollider.h"
#include "engine/scene/Classes.h"

/// Ready, but no content uses them yet.
static void RegisterSparePhysics(Classes& classes) {
    classes.Add<PolygonCollider>();
}

void RegisterPhysics(Classes& classes) {
    classes.Add<BoxCollider>();
    classes.Add<CircleCollider>();
    classes.AddSpares(RegisterSparePhysics);
}
