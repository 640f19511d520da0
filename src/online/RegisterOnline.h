#pragma once

struct FactoryInitializationArgs;

/// What the ObjectFactory makes by name: the goals that all players reach together.
void RegisterOnlineObjects(FactoryInitializationArgs& args);
