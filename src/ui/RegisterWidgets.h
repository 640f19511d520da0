/*
 * Declares the one call that enters the widget types into a registry.
 */
#pragma once

class Classes;

void RegisterWidgets(Classes& classes);
