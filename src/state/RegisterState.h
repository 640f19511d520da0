#pragma once

struct FactoryInitializationArgs;

/// What is made by its name: the cloud save.
void RegisterStateObjects(FactoryInitializationArgs& args);
