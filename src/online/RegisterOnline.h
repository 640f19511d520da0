#pragma once

class Classes;
struct FactoryInitializationArgs;

void RegisterOnline(Classes& classes);

/// What the ObjectFactory makes by name: the goals that all players reach together.
void RegisterOnlineObjects(FactoryInitializationArgs& args);
