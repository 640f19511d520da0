/*
 * Draws one item slot. UpdateUI fills in the pictures, the level and the potential, while
 * SetFilled switches between the worn and the empty look. Neither calls the other, so new contents
 * alone don't make an empty slot look worn.
 */
#include "ui/hud/slots/UIUserStatus_ItemSlot.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "progression/items/ItemManager.h"
#include "ui/texts/UITextController.h"

#include <fmt/format.h>

void UIUserStatus_ItemSlot::Fields(FieldVisitor& fields) { fields("frameImg", _frameImg)("iconImg", _iconImg)("levelTxt", _levelTxt)("potentialStatus", _potentialStatus)("wantedImg", _wantedImg); }

void UIUserStatus_ItemSlot::UpdateUI(const Picture* icon, int32_t level, int32_t grade, int32_t potential) {
    _iconImg->SetPicture(icon);
    _levelTxt->SetText(fmt::format("Lv. {}", level), false);
    _frameImg->SetPicture(ItemManager::GetInstance().GetFrameByGrade(grade));
    // A potential of 2 activates children 0 and 1 and switches off the rest.
    for (size_t i = 0; i < _potentialStatus->GetChildCount(); ++i) _potentialStatus->GetChild(i)->SetActive(int32_t(i) < potential);
}

void UIUserStatus_ItemSlot::SetFilled(bool isFilled) {
    if (isFilled) _levelTxt->Enable();
    else _levelTxt->Disable();
    // The frame isn't touched, so an empty slot keeps it.
    _iconImg->SetEnabled(isFilled);
    _potentialStatus->SetActive(isFilled);
    if (_wantedImg) _wantedImg->SetEnabled(!isFilled);
}
