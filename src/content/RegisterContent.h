#pragma once

class Classes;
struct FactoryInitializationArgs;

void RegisterContent(Classes& classes);
void RegisterContentObjects(FactoryInitializationArgs& args);
/// What quests and menus need beyond what loading finds by itself.
void CheckQuestAndMenuRules();
