#pragma once

#include "combat/modules/BuffModule.h"
#include "game/fruits/modules/FruitModule.h"

/// What a fruit raises, it raises by its own strength. Whose, subclasses say.
class FruitBuffModule : public FruitModule<BuffModule> {
public:
    using FruitModule::FruitModule;

protected:
    double GetBuffValue() const override { return GetStrength(&DeathTreeStats::FruitBuffMultiplier); }
};

/// All pets that the hero has called up.
class FruitPetBuffModule final : public FruitBuffModule {
public:
    using FruitBuffModule::FruitBuffModule;

protected:
    std::vector<WorldUnit*> ScanTargets() override;
};

/// The fruits in some places of the same tree.
class FruitFruitBuffModule final : public FruitBuffModule {
public:
    struct Settings : BuffModule::Settings {
        std::vector<int32_t> targetFruitSlots;

        void Fields(FieldVisitor& fields);
    };

    explicit FruitFruitBuffModule(const Settings& settings) : FruitBuffModule(settings), _settings(settings) {}

protected:
    std::vector<WorldUnit*> ScanTargets() override;

private:
    const Settings& _settings;
};

class FruitBuffModuleGenerator final : public ModuleGenerator {
public:
    enum class EBuffType { None, Pet, Fruit };

    std::shared_ptr<IModule> GenerateModule() const override;
    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    EBuffType _buffType = EBuffType::None;
    FruitFruitBuffModule::Settings _settings;
};
