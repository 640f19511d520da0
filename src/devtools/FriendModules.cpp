/*
 * Finds whom a module works on: the buff takes units on the friendly layer within a circle round
 * the origin, the shield its own unit's damageable, or null if that is of another type.
 */
#include "devtools/FriendModules.h"

#include "battle/health/ExtendableDamageable.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "framework/GameLayers.h"

std::vector<WorldUnit*> FriendBuffModule::ScanTargets() {
    std::vector<WorldUnit*> friends;
    for (Collider* collider : Physics::Get().FindAllInCircle(Vec2(0.0f), 50.0f, GameUtils::Layers::FriendlyFlag)) {
        if (auto* unit = collider->GetObject().GetComponent<WorldUnit>()) friends.push_back(unit);
    }
    return friends;
}

ExtendableDamageable* SelfShieldModule::GetShieldTarget() const { return dynamic_cast<ExtendableDamageable*>(GetUnit().GetDamageable()); }
