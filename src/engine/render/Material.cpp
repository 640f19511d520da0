/*
 * Offers the look's values to a visitor and hands out tinted copies.
 */
#include "engine/render/Material.h"

#include "engine/core/Fields.h"
#include "engine/render/Colors.h"

void Material::Fields(FieldVisitor& fields) { fields("tint", _look.tint)("isFlat", _look.isFlat)("isGlowing", _look.isGlowing)("lightness", _look.lightness); }

PictureLook Material::GetLook(Color tint) const {
    PictureLook look = _look;
    // Changes the copy only; white leaves it alike.
    look.tint = Multiply(look.tint, tint);
    return look;
}
