/*
 * Completes the buff, heal and shield modules by saying whom each one serves. The buff goes to a
 * whole side, the other two to the unit that carries them. Each module has a generator class of
 * its own.
 */
#pragma once

#include "combat/modules/BuffModule.h"
#include "combat/modules/HealModule.h"
#include "combat/modules/ModuleGeneratorT.h"
#include "combat/modules/ShieldGenModule.h"

/// Strengthens everybody on its side.
class FriendBuffModule final : public BuffModule {
public:
    using BuffModule::BuffModule;

protected:
    std::vector<WorldUnit*> ScanTargets() override;
};

class SelfHealModule final : public HealModule {
public:
    using HealModule::HealModule;

protected:
    // Asked of the unit at each call, so no pointer to it is kept here.
    IDamageable* GetTarget() const override { return GetUnit().GetDamageable(); }
};

/// For units whose health can hold shields.
class SelfShieldModule final : public ShieldGenModule {
public:
    using ShieldGenModule::ShieldGenModule;

protected:
    ExtendableDamageable* GetShieldTarget() const override;
};

class FriendBuffModuleGenerator final : public ModuleGeneratorT<FriendBuffModule> {};
class SelfHealModuleGenerator final : public ModuleGeneratorT<SelfHealModule> {};
class SelfShieldModuleGenerator final : public ModuleGeneratorT<SelfShieldModule> {};
