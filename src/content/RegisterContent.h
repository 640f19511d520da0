#pragma once

class Classes;
struct FactoryInitializationArgs;

void RegisterContent(Classes& classes);
void RegisterContentObjects(FactoryInitializationArgs& args);
/// What quests and menus need beyond what loading finds by itself.
void CheckQuestAndMenuRules();
/// Whether each advertisement, product and pass is there that a file names.
void CheckShopRules();
