#pragma once

class Classes;

/// Skills, their actions, and who casts them.
void RegisterSkills(Classes& classes);
