/*
 * Gives each kind of module a generator that loads its settings and makes modules from them. The
 * one-line classes differ only in their module type, as ModuleGeneratorT supplies both loading and
 * making; their own names let each be registered as a class. The launchers share one generator,
 * because they take the same settings and a field picks the type.
 */
#pragma once

#include "combat/modules/BuffModule.h"
#include "combat/modules/DOSpawnModule.h"
#include "combat/modules/DamageModule.h"
#include "combat/modules/HealModule.h"
#include "combat/modules/LaserGenModule.h"
#include "combat/modules/LightningGenModule.h"
#include "combat/modules/ModuleGeneratorT.h"
#include "combat/modules/ProjectileLauncherModule.h"
#include "combat/modules/ShieldGenModule.h"
#include "combat/modules/StatusEffectModule.h"

class BuffModuleGenerator final : public ModuleGeneratorT<BuffModule> {};
class DamageModuleGenerator final : public ModuleGeneratorT<DamageModule> {};
class HealModuleGenerator final : public ModuleGeneratorT<HealModule> {};
class StatusEffectModuleGenerator final : public ModuleGeneratorT<StatusEffectModule> {};
class DOSpawnModuleGenerator final : public ModuleGeneratorT<DOSpawnModule> {};
class LaserGenModuleGenerator final : public ModuleGeneratorT<LaserGenModule> {};
class LightningGenModuleGenerator final : public ModuleGeneratorT<LightningGenModule> {};
class ShieldGenModuleGenerator final : public ModuleGeneratorT<ShieldGenModule> {};

/// Its data says which of the launchers it makes.
class ProjectileLauncherModuleGenerator final : public ModuleGenerator {
public:
    enum class ELauncherType { None, Targeting, NonTargeting, Circle };

    std::shared_ptr<IModule> GenerateModule() const override;
    void Fields(FieldVisitor& fields) override;

private:
    // Stays None when the data doesn't set it, and GenerateModule then returns null.
    ELauncherType _launcherType = ELauncherType::None;
    // One set for all types: of the launchers made here, only NonTargeting reads maxAngle and only
    // Circle reads circleRadius.
    ProjectileLauncherModule::Settings _settings;
};
