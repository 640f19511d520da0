#pragma once

class Classes;

void RegisterStages(Classes& classes);
/// What worlds and stages need besides, taken together.
void CheckStageRules();
