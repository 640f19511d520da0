#pragma once

#include "engine/core/Fields.h"
#include "engine/render/Picture.h"

/// How one kind of status effect is shown above a unit.
struct StatusEffectData {
    bool display = false;
    const Picture* icon = nullptr;
    Vec3 scale{1.0f};

    void Fields(FieldVisitor& fields) { fields("display", display)("icon", icon)("scale", scale); }
};
