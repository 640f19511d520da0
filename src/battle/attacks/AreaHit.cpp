/*
 * Aims a collider and passes each damageable thing it touches to a damage processor.
 */
#include "battle/attacks/AreaHit.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IDamageable.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "framework/PlaneMath.h"

void AreaHit::Turn(Collider& area, const Transform& attacker, Vec2 direction) {
    const Vec3 own = attacker.GetAngles();
    // Only the angle about z follows the direction.
    area.GetTransform().SetAngles({own.x, own.y, GameUtils::ToAngleFromDirection(direction)});
}

bool AreaHit::Strike(const Collider& area, LayerMask layers, IDamageProcessor& damageProcessor, std::vector<Collider*>& found) {
    Physics::Get().FindAllTouching(area, layers, found);
    for (Collider* collider : found) {
        if (IDamageable* damageable = collider->GetObject().GetComponent<IDamageable>()) damageProcessor.ProcessDamage(*damageable);
    }
    // Also true when nothing that was touched could take damage, so it doesn't prove a hit.
    return !found.empty();
}
