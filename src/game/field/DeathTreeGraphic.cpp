/*
 * Turns the slot references into plain pointers, empty ones included, so that an index still means
 * the same slot.
 */
#include "game/field/DeathTreeGraphic.h"

std::vector<SceneObject*> DeathTreeGraphic::GetEquipmentPoints() const {
    std::vector<SceneObject*> points;
    for (const Ref<SceneObject>& slot : _equipmentSlots) points.push_back(slot.Get());
    return points;
}

void DeathTreeGraphic::Fields(FieldVisitor& fields) {
    SpriteGraphic::Fields(fields);
    fields("equipmentSlots", _equipmentSlots);
}
