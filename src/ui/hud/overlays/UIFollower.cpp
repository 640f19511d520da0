/*
 * Projects the target's position plus an offset onto the screen in each late update, and moves
 * this object there.
 */
#include "ui/hud/overlays/UIFollower.h"

#include "engine/core/Fields.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Interface.h"

void UIFollower::Fields(FieldVisitor& fields) { fields("followOffset", _followOffset); }

void UIFollower::SetTarget(SceneObject* target) {
    _target = target;
    // Placed at once, so that it isn't seen at its old place until then.
    OnLateUpdate();
}

void UIFollower::OnLateUpdate() {
    const Camera* camera = Camera::GetMain();
    if (!_target || !camera) return;
    GetTransform().SetPosition(Interface::Get().FromPixels(camera->ToScreen(_target->GetTransform().GetPosition() + _followOffset)));
}
