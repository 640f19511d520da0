/*
 * Declares an enemy that is extended by data: a list of generators, and the modules made from them
 * for the current life.
 */
#pragma once

#include "battle/units/WorldEnemy.h"

class IUnitModule;
class ModuleGenerator;

/// An enemy with powers of its own.
class ExtendableWorldEnemy final : public WorldEnemy {
public:
    ExtendableWorldEnemy();
    ~ExtendableWorldEnemy() override;

    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void Activate() override;
    void Deactivate() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void TearDown() override;

private:
    std::vector<const ModuleGenerator*> _moduleGenerators;
    // In the order of the generators; empty again after TearDown.
    std::vector<std::shared_ptr<IUnitModule>> _modules;
};
