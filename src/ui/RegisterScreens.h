#pragma once

class Classes;

/// Screens, panels, popups, toasts and their like.
void RegisterScreens(Classes& classes);
/// For the content check: every dialog that code opens has a preset, every button its menu, and every view its parts.
void CheckScreenRules();
