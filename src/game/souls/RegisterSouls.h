#pragma once

class Classes;

/// How pets strike, what grows with their soul, and what uses or leaves cadavers.
void RegisterSouls(Classes& classes);
