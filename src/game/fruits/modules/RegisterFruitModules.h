/*
 * Declares the one call that registers the fruit modules' generators.
 */
#pragma once

class Classes;

void RegisterFruitModules(Classes& classes);
