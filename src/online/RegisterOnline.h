#pragma once

class Classes;
struct FactoryInitializationArgs;

void RegisterOnline(Classes& classes);

/// What the ObjectFactory makes by name: the services, and the goals that all players reach together.
void RegisterOnlineObjects(FactoryInitializationArgs& args);

/// Of the services, and of what the server has to give.
void CheckOnlineRules();
