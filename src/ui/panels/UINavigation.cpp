/*
 * Gives the field visitor the button and its menu's name.
 */
#include "ui/panels/UINavigation.h"

#include "ui/widgets/UIButtonController.h"

void UINavigation::Fields(FieldVisitor& fields) { fields("btn", _btn)("menu", _menu); }
