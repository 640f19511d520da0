#pragma once

class Classes;
struct FactoryInitializationArgs;

/// The data that files may name.
void RegisterProgression(Classes& classes);
/// What data names by a class name of its own: locks and abilities.
void RegisterProgressionObjects(FactoryInitializationArgs& args);
