/*
 * Switches the icon of a tab between two poses of scale and place.
 */
#include "ui/hud/menus/HomeMenuActivatedHandler.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

void HomeMenuActivatedHandler::Fields(FieldVisitor& fields) {
    fields("activatedScale", _activatedScale)("activatedOffset", _activatedOffset);
    fields("deactivatedAnchoredPosition", _deactivatedAnchoredPosition)("deactivatedScale", _deactivatedScale)("iconImgRt", _iconImgRt);
}

void HomeMenuActivatedHandler::OnActivated() {
    _iconImgRt->GetTransform().SetLocalScale(_activatedScale);
    // Counted from the resting place and not from where the icon is now, so a second call moves it
    // no further: a rest at (0, 10) and an offset of (0, 20) give (0, 30) each time.
    _iconImgRt->SetAnchoredPosition(_deactivatedAnchoredPosition + _activatedOffset);
}

void HomeMenuActivatedHandler::OnDeactivated() {
    _iconImgRt->GetTransform().SetLocalScale(_deactivatedScale);
    _iconImgRt->SetAnchoredPosition(_deactivatedAnchoredPosition);
}
