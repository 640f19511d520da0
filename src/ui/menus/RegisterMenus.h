#pragma once

class Classes;

/// The menus over the battle.
void RegisterMenus(Classes& classes);
