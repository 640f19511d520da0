#pragma once

class Classes;

/// Every class that content may name.
void RegisterAll(Classes& classes);
