/*
 * Chooses what the beams reach: shield and laser both go to the tree's damageable, one by way of
 * the fruit, the other through IDeathTree::Get().
 */
#include "game/fruits/modules/FruitBranchBeamModules.h"

#include "battle/health/ExtendableDamageable.h"

ExtendableDamageable* FruitBranchShieldGenModule::GetShieldTarget() const {
    const WorldDeathTree* tree = GetFruit().GetDeathTree();
    return tree ? dynamic_cast<ExtendableDamageable*>(&tree->GetDamageable()) : nullptr;
}

void DeathTreeTargetLaserGenModule::ScanTarget() {
    const Ref<IDeathTree> tree = IDeathTree::Get();
    GetTracer().SetTarget(tree ? &tree->GetDamageable() : nullptr);
}

SceneObject& DeathTreeTargetLaserGenModule::GetLaserPoint() const {
    // A unit without such a child uses the point of the base module.
    SceneObject* point = GetUnit().GetObject().FindChild("LaserPoint");
    return point ? *point : LaserGenModule::GetLaserPoint();
}
