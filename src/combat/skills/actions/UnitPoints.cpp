/*
 * Picks a child of the unit's graphic, or of its scene object where it has no graphic.
 */
#include "combat/skills/actions/UnitPoints.h"

#include "battle/units/WorldUnit.h"

SceneObject& GetPointOf(const WorldUnit& unit, int childIndex) {
    SceneObject& body = unit.GetGraphic() ? unit.GetGraphic()->GetGraphicObject() : unit.GetObject();
    SceneObject* point = childIndex >= 0 ? body.GetChild(static_cast<size_t>(childIndex)) : nullptr;
    return point ? *point : body;
}
