/*
 * Makes the graphic of an attacking unit swell briefly.
 */
#include "battle/attacks/AttackAction.h"

#include "battle/attacks/BaseAttack.h"
#include "engine/animation/Tweens.h"
#include "engine/scene/SceneObject.h"

void ScaleAttackAction::Fields(FieldVisitor& fields) { fields("scale", _scale)("duration", _duration); }

void ScaleAttackAction::Invoke(BaseAttack& attack) const {
    const IGraphic* graphic = attack.GetUnit().GetGraphic();
    if (!graphic) return;
    SceneObject& object = graphic->GetGraphicObject();
    // One that was only stopped would leave its scale behind.
    Tweens::CompleteAll(object);
    // A mirrored graphic has a negative x scale. At -1, a punch of 0.4 becomes -0.4, so it widens
    // as well instead of shrinking.
    Tweens::PunchScale(object, {_scale.x * object.GetTransform().GetLocalScale().x, _scale.y, _scale.z}, _duration);
}
