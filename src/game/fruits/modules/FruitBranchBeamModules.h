/*
 * Fits the laser, lightning and shield modules to a fruit, and adds a laser that any unit can aim
 * at the tree. Each module has an empty generator class of its own, under which it can be
 * registered.
 */
#pragma once

#include "combat/modules/LaserGenModule.h"
#include "combat/modules/LightningGenModule.h"
#include "combat/modules/ModuleGeneratorT.h"
#include "combat/modules/ShieldGenModule.h"
#include "game/fruits/modules/FruitModule.h"

using FruitBranchLaserGenModule = FruitBranchModule<LaserGenModule>;
using FruitBranchLightningGenModule = FruitBranchModule<LightningGenModule>;

/// Shields the tree.
class FruitBranchShieldGenModule final : public FruitBranchModule<ShieldGenModule> {
public:
    using FruitBranchModule::FruitBranchModule;

protected:
    // Null without a tree, or when its damageable is no ExtendableDamageable.
    ExtendableDamageable* GetShieldTarget() const override;
};

/// Of any unit: its laser goes to the tree, however far away that is.
class DeathTreeTargetLaserGenModule final : public LaserGenModule {
public:
    using LaserGenModule::LaserGenModule;

protected:
    // Searches for no enemy: the tracer gets the tree itself, or null when there is none.
    void ScanTarget() override;
    /// The unit's "LaserPoint", if it has one.
    SceneObject& GetLaserPoint() const override;
};

class FruitBranchLaserGenModuleGenerator final : public ModuleGeneratorT<FruitBranchLaserGenModule> {};
class FruitBranchLightningGenModuleGenerator final : public ModuleGeneratorT<FruitBranchLightningGenModule> {};
class FruitBranchShieldGenModuleGenerator final : public ModuleGeneratorT<FruitBranchShieldGenModule> {};
class DeathTreeTargetLaserGenModuleGenerator final : public ModuleGeneratorT<DeathTreeTargetLaserGenModule> {};
