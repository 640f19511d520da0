#pragma once

#include "battle/graphics/SpriteGraphic.h"

#include <vector>

/// How the tree stands on the field in one of its shapes, and where its fruits hang.
class DeathTreeGraphic final : public SpriteGraphic {
public:
    /// One for each slot, in their order; none where this shape has no such place.
    std::vector<SceneObject*> GetEquipmentPoints() const;

    void Fields(FieldVisitor& fields) override;

private:
    std::vector<Ref<SceneObject>> _equipmentSlots;
};
