#pragma once

class Classes;

/// Figures that move, and their data.
void RegisterAnimation(Classes& classes);
