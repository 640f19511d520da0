#pragma once

class Classes;
struct FactoryInitializationArgs;

/// The components and data of this folder that files may name.
void RegisterGame(Classes& classes);
/// What the object factory makes by name.
void RegisterGameObjects(FactoryInitializationArgs& args);
/// For the content check: each ability changes a stat that its owner has.
void CheckAbilityRules();
