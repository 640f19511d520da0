#pragma once

class Classes;

/// The managers that live as long as the program, and their settings.
void RegisterApp(Classes& classes);
