#pragma once

class Classes;

void RegisterTutorial(Classes& classes);
/// That the steps fit the guide quests.
void CheckTutorialRules();
