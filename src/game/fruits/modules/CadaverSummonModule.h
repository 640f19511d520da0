#pragma once

#include "combat/modules/ModuleGeneratorT.h"
#include "combat/modules/UnitModule.h"
#include "game/fruits/modules/FruitModule.h"

class PetSummoner;

/// Digs up cadavers around its unit. Where there is nobody who could call them up, nothing lies afterwards.
class CadaverSummonModule : public UnitModule {
public:
    struct Settings {
        int64_t summonCount = 0;
        float interval = 0.0f;
        float maxSummonDistance = 0.0f;
        EntitySpawn vfxSpawn;

        void Fields(FieldVisitor& fields) {
            fields("summonCount", summonCount)("interval", interval)("maxSummonDistance", maxSummonDistance)("vfxSpawn", vfxSpawn);
        }
    };

    explicit CadaverSummonModule(const Settings& settings) : _settings(settings) {}

protected:
    float GetInterval() const override { return _settings.interval; }
    /// A fraction is a chance.
    virtual float GetSummonCount() const { return static_cast<float>(_settings.summonCount); }
    /// That of the unit itself: the hero has one.
    virtual PetSummoner* GetSummoner() const;

    Routine ActRoutine() override;

private:
    const Settings& _settings;
};

class FruitCadaverSummonModule final : public FruitModule<CadaverSummonModule> {
public:
    using FruitModule::FruitModule;

protected:
    float GetSummonCount() const override { return static_cast<float>(GetStrength(&DeathTreeStats::FruitCadaverSummonCountMultiplier)); }
    PetSummoner* GetSummoner() const override;
};

class CadaverSummonModuleGenerator final : public ModuleGeneratorT<CadaverSummonModule> {};
class FruitCadaverSummonModuleGenerator final : public ModuleGeneratorT<FruitCadaverSummonModule> {};
