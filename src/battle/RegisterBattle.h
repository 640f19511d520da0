/*
 * Declares one function on Classes, for which a forward declaration is enough.
 */
#pragma once

class Classes;

void RegisterBattle(Classes& classes);
