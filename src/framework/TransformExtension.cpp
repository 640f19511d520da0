/*
 * Moves and scales objects relative to their parents.
 */
#include "framework/TransformExtension.h"

namespace TransformExtension {

void SetParentAndResetPosRot(SceneObject& object, SceneObject* parent) {
    object.SetParent(parent);
    Transform& transform = object.GetTransform();
    transform.SetLocal(Vec3(0.0f), Quat(1.0f, 0.0f, 0.0f, 0.0f), transform.GetLocalScale());
}

void SetGlobalScale(Transform& transform, Vec3 scale) {
    // With a local scale of 1, GetScale gives the parents' share: 6 wanted under 2 becomes 3.
    transform.SetLocalScale(Vec3(1.0f));
    transform.SetLocalScale(scale / transform.GetScale());
}

}
