/*
 * Gives an enemy modules that share its life: Initialize makes them, Activate and Deactivate pass
 * the call on, TearDown destroys them. The base class goes first in each step.
 */
#include "battle/units/ExtendableWorldEnemy.h"

#include "battle/units/IUnitModule.h"

#include <stdexcept>

ExtendableWorldEnemy::ExtendableWorldEnemy() = default;
ExtendableWorldEnemy::~ExtendableWorldEnemy() = default;

void ExtendableWorldEnemy::Fields(FieldVisitor& fields) {
    WorldEnemy::Fields(fields);
    fields("moduleGenerators", _moduleGenerators);
}

void ExtendableWorldEnemy::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    WorldEnemy::Initialize(instanceId, game, args);
    _modules.clear();
    for (const ModuleGenerator* generator : _moduleGenerators) {
        auto module = std::dynamic_pointer_cast<IUnitModule>(generator->GenerateModule());
        // Reached both when the generator gives nothing and when its module isn't made for units.
        if (!module) throw std::logic_error("ExtendableWorldEnemy :: a module that is for no unit: " + GetObject().GetName());
        _modules.push_back(std::move(module));
        // The local pointer is empty after the move, so the stored one is used.
        _modules.back()->SetUnit(*this);
    }
}

void ExtendableWorldEnemy::Activate() {
    WorldEnemy::Activate();
    for (const auto& module : _modules) module->Activate();
}

void ExtendableWorldEnemy::Deactivate() {
    WorldEnemy::Deactivate();
    for (const auto& module : _modules) module->Deactivate();
}

void ExtendableWorldEnemy::TearDown() {
    WorldEnemy::TearDown();
    // Clearing only drops this enemy's share of a module, so each is told to end first.
    for (const auto& module : _modules) module->Destroy();
    _modules.clear();
}
