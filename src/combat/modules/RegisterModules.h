/*
 * Declares the one call that adds the module classes to a registry.
 */
#pragma once

class Classes;

void RegisterModules(Classes& classes);
