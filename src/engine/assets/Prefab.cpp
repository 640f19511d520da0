/*
 * Makes copies of a prefab through plans that are built at the first use and then kept. Whole
 * copies and level contents need separate plans, since a level leaves out the root.
 */
#include "engine/assets/Prefab.h"

#include "engine/scene/CopyPlan.h"
#include "engine/scene/SceneObject.h"

// Defined here because the header only declares the types its unique_ptr members own.
Prefab::Prefab() = default;
Prefab::Prefab(std::unique_ptr<SceneObject> root) : _root(std::move(root)) {}
Prefab::~Prefab() = default;

const CopyPlan& Prefab::GetPlan() const {
    // Built once, so later changes to the tree don't renew it.
    if (!_plan) _plan = std::make_unique<CopyPlan>(*_root);
    return *_plan;
}

SceneObject& Instantiate(const Prefab& prefab, SceneObject* parent) { return prefab.GetPlan().Copy({.parent = parent}); }

SceneObject& Instantiate(const Prefab& prefab, Vec3 position, Quat rotation, SceneObject* parent) {
    return prefab.GetPlan().Copy({.parent = parent, .hasWorldPose = true, .position = position, .rotation = rotation});
}

void InstantiateLevel(const Prefab& prefab, Level& level) {
    if (prefab.GetRoot().GetChildCount() == 0) return;
    if (!prefab._levelPlan) prefab._levelPlan = std::make_unique<CopyPlan>(prefab.GetRoot(), CopyPlan::EPart::ChildrenOnly);
    prefab._levelPlan->Copy({.level = &level});
}
