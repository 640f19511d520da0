/*
 * Finds the units on the owner's side, and the owner's own shield holder.
 */
#include "combat/modules/FriendModules.h"

#include "battle/health/ExtendableDamageable.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

std::vector<WorldUnit*> FriendBuffModule::ScanTargets() {
    constexpr float WholeField = 50.0f;
    // A mask of one bit: layer 8 gives 256. It is the owner's own layer, so the owner can be among
    // those found.
    const LayerMask side = 1u << GetUnit().GetObject().GetLayer();
    std::vector<WorldUnit*> friends;
    for (Collider* collider : Physics::Get().FindAllInCircle(Vec2(0.0f), WholeField, side)) {
        if (auto* unit = collider->GetObject().GetComponent<WorldUnit>()) friends.push_back(unit);
    }
    return friends;
}

// Null if the unit's damageable is of another kind.
ExtendableDamageable* SelfShieldModule::GetShieldTarget() const { return dynamic_cast<ExtendableDamageable*>(GetUnit().GetDamageable()); }
