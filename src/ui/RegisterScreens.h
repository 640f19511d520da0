#pragma once

class Classes;

/// Screens, panels, popups, toasts and their like.
void RegisterScreens(Classes& classes);
