/*
 * Lets the field visitor reach the sprite renderer after VFX's own fields.
 */
#include "battle/effects/SpriteVFX.h"

#include "engine/render/SpriteRenderer.h"

void SpriteVFX::Fields(FieldVisitor& fields) {
    VFX::Fields(fields);
    fields("sr", _sr);
}
