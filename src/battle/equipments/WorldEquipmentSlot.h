#pragma once

#include "battle/units/IWorldEquipment.h"
#include "engine/core/Ref.h"

class SceneObject;

/// A place on a unit where one thing can hang.
class WorldEquipmentSlot {
public:
    /// It takes things.
    bool IsActivated = true;
    /// Where they hang; none: this unit has no such place.
    Ref<SceneObject> Point;
    Ref<IWorldEquipment> Equipment;

    bool IsValid() const { return bool(Point); }
};
