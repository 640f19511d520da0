/*
 * Hands the fields of two layout markers to a visitor by name; nothing here acts on them.
 */
#include "ui/screens/LayoutMarkers.h"

#include "engine/scene/SceneObject.h"

void UIBoundScaler::Fields(FieldVisitor& fields) { fields("target", _target)("boundMin", _boundMin)("boundMax", _boundMax); }
void UIMatchParent::Fields(FieldVisitor& fields) { fields("matchWidth", _matchWidth)("matchHeight", _matchHeight)("a", _a)("b", _b); }
