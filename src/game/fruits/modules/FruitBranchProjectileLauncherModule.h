/*
 * Gives three projectile launchers the rhythm and range of a fruit, and declares the generator
 * that chooses between them.
 */
#pragma once

#include "combat/modules/ModuleGenerators.h"
#include "game/fruits/modules/FruitModule.h"

using FruitBranchTargetingLauncherModule = FruitBranchModule<TargetingProjectileLauncherModule>;
using FruitBranchNonTargetingLauncherModule = FruitBranchModule<NonTargetingProjectileLauncherModule>;
using FruitBranchCircleLauncherModule = FruitBranchModule<CircleProjectileLauncherModule>;

/// Its data says which of these it makes.
class FruitBranchProjectileLauncherModuleGenerator final : public ModuleGenerator {
public:
    using ELauncherType = ProjectileLauncherModuleGenerator::ELauncherType;

    std::shared_ptr<IModule> GenerateModule() const override;
    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    // Stays None until the data names a launcher; OnFieldsRead objects to None, and GenerateModule
    // returns null for it.
    ELauncherType _launcherType = ELauncherType::None;
    ProjectileLauncherModule::Settings _settings;
};
