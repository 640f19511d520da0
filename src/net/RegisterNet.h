#pragma once

class Classes;
struct FactoryInitializationArgs;

/// The settings of this folder, as files may name them.
void RegisterNet(Classes& classes);
/// What is made by its name: the clients of the services.
void RegisterNetObjects(FactoryInitializationArgs& args);
