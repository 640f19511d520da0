/*
 * Declares the one call that registers the HUD's component types.
 */
#pragma once

class Classes;

void RegisterHud(Classes& classes);
