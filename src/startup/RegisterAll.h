#pragma once

class Classes;

/// Every class that content may name.
void RegisterAll(Classes& classes);
/// Every class that the object factory makes by its name.
void RegisterAllObjects();
/// What each folder asks of its content beyond what loading finds by itself. Problems are reported to Assets.
void CheckAllRules();
