#pragma once

class Classes;

void RegisterTutorial(Classes& classes);
