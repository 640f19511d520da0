/*
 * Keeps the tint and reports a change only when it differs, so that drawings aren't redone
 * needlessly.
 */
#include "engine/ui/Graphic.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"

void Graphic::SetTint(Color tint) {
    if (_tint == tint) return;
    _tint = tint;
    MarkChanged();
}

void Graphic::MarkChanged() { GetObject().MarkChanged(); }

void Graphic::Fields(FieldVisitor& fields) { fields("tint", _tint)("isSolid", _isSolid); }
