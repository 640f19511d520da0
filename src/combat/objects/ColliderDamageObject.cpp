/*
 * Finds its targets by what its own collider touches. Unless duplication is allowed, the ids of
 * the units found are kept until the next Initialize, so later rounds leave them out.
 */
#include "combat/objects/ColliderDamageObject.h"

#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Collider.h"

#include <algorithm>

void ColliderDamageObject::Fields(FieldVisitor& fields) {
    DamageObject::Fields(fields);
    fields("col", _col);
}

void ColliderDamageObject::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    _hitInstanceIds.clear();
    DamageObject::Initialize(instanceId, game, args);
}

void ColliderDamageObject::GetOverlapAll(std::vector<Collider*>& found) {
    Physics::Get().FindAllTouching(*_col, GetTargetMask(), found);
    if (IsCollisionDuplicationAllowed()) return;
    // Of several colliders of one unit the last stays.
    const auto isKnown = [this](const Collider* collider) {
        const auto* target = collider->GetObject().GetComponent<IDamageable>();
        return target && !_hitInstanceIds.insert(target->GetUnit().GetInstanceId()).second;
    };
    // Runs backwards, so the ones that stay gather at the end and base() points to the first of
    // them: of A1, B1, A2 it keeps B1 and A2. Colliders without an IDamageable stay too, and
    // OnFixedUpdate passes over them.
    found.erase(found.begin(), std::remove_if(found.rbegin(), found.rend(), isKnown).base());
}
