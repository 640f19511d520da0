/*
 * Brings soul to the tree in two forms, one with fixed values from the data and one that belongs
 * to a fruit. The shared act asks GetSoulRegen for the amount, which the fruit form overrides.
 */
#pragma once

#include "combat/modules/ModuleGeneratorT.h"
#include "combat/modules/UnitModule.h"
#include "game/fruits/modules/FruitModule.h"

/// Brings soul to the tree on the field, whoever has it.
class SoulRegenModule : public UnitModule {
public:
    struct Settings {
        int32_t soulRegen = 0;
        float interval = 0.0f;
        EntitySpawn vfxSpawn;

        void Fields(FieldVisitor& fields) { fields("soulRegen", soulRegen)("interval", interval)("vfxSpawn", vfxSpawn); }
    };

    explicit SoulRegenModule(const Settings& settings) : _settings(settings) {}

protected:
    float GetInterval() const override { return _settings.interval; }
    virtual int GetSoulRegen() const { return _settings.soulRegen; }

    Routine ActRoutine() override;

private:
    // Only a reference, so the settings have to outlive the module.
    const Settings& _settings;
};

class FruitSoulRegenModule final : public FruitModule<SoulRegenModule> {
public:
    using FruitModule::FruitModule;

protected:
    // A PctDamage of 2.5 and a multiplier of 4 give 10. The soulRegen of the settings plays no
    // part here.
    int GetSoulRegen() const override { return ToInt32(GetStrength(&DeathTreeStats::FruitSoulRegenMultiplier)); }
};

class SoulRegenModuleGenerator final : public ModuleGeneratorT<SoulRegenModule> {};
class FruitSoulRegenModuleGenerator final : public ModuleGeneratorT<FruitSoulRegenModule> {};
