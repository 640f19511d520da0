/*
 * Declares the function that adds the beam classes to a registry.
 */
#pragma once

class Classes;

void RegisterBeams(Classes& classes);
