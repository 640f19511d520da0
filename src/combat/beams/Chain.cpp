/*
 * Shows one segment of a lightning: a line and, where they are set, an effect at each end. The
 * line is required.
 */
#include "combat/beams/Chain.h"

#include "engine/render/LineRenderer.h"
#include "engine/scene/SceneObject.h"

void Chain::Fields(FieldVisitor& fields) { fields("line", _line)("startVFX", _startVFX)("endVFX", _endVFX); }

void Chain::Show(bool isShown) {
    SetEnabled(isShown);
    _line->SetEnabled(isShown);
    if (_startVFX) _startVFX->SetActive(isShown);
    if (_endVFX) _endVFX->SetActive(isShown);
}

void Chain::Connect(Vec3 start, Vec3 end) {
    if (_startVFX) _startVFX->GetTransform().SetPosition(start);
    if (_endVFX) _endVFX->GetTransform().SetPosition(end);
    // Only the line is moved to the fixed depth; the effects keep the z of the points they are
    // given.
    _line->SetPoint(0, {start.x, start.y, Z_POSITION});
    _line->SetPoint(1, {end.x, end.y, Z_POSITION});
}
