#pragma once

#include "engine/scene/SceneObject.h"

#include <vector>

/// What the game does with places in the tree beyond SceneObject::SetParent.
namespace TransformExtension {

/// Stands exactly on its new parent, but keeps its local scale.
void SetParentAndResetPosRot(SceneObject& object, SceneObject* parent);
/// Whatever the scales above it.
void SetGlobalScale(Transform& transform, Vec3 scale);

/// So many levels deep: the T of each child, if it has one, followed by those below that child.
template <class T>
std::vector<T*> GetComponentsInChildrenRecursively(const SceneObject& object, int depth) {
    std::vector<T*> all;
    if (depth <= 0) return all;
    for (const auto& child : object.GetChildren()) {
        if (T* component = child->GetComponent<T>()) all.push_back(component);
        const std::vector<T*> below = GetComponentsInChildrenRecursively<T>(*child, depth - 1);
        all.insert(all.end(), below.begin(), below.end());
    }
    return all;
}

}
