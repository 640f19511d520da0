#pragma once

#include "combat/modules/DOSpawnModule.h"
#include "game/fruits/modules/FruitModule.h"

/// Puts its damage objects where enemies are.
class FruitBranchDOSpawnModule final : public FruitBranchModule<DOSpawnModule> {
public:
    using FruitBranchModule::FruitBranchModule;
};

/// Uses cadavers up and puts one on each; it needs no enemy.
class FruitBranchCadaverDOSpawnModule final : public FruitBranchModule<DOSpawnModule> {
public:
    using FruitBranchModule::FruitBranchModule;

protected:
    Routine ActRoutine() override;
};

class FruitBranchDOSpawnModuleGenerator final : public ModuleGenerator {
public:
    enum class EDOType { None, Default, Cadaver };

    std::shared_ptr<IModule> GenerateModule() const override;
    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    EDOType _doType = EDOType::None;
    DOSpawnModule::Settings _settings;
};
