/*
 * Draws the icon and name of the stat that SetAttribute stored, for slots whose target is a single
 * attribute.
 */
#include "ui/abilities/UIAttributeSlot.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "ui/texts/UITextController.h"

void UIAttributeSlot::Fields(FieldVisitor& fields) {
    fields("target", _target)("attributeName", _attributeName)("formatNumber", _formatNumber)("showNextValue", _showNextValue);
    fields("iconImg", _iconImg)("nameTxt", _nameTxt)("valueTxt", _valueTxt)("nextValueTxt", _nextValueTxt);
}

void UIAttributeSlot::UpdateUI() {
    // Slots of another target stay as they are; they are not even switched on.
    if (_target != UIAttributeSlotTarget::Attribute) return;
    GetObject().SetActive(true);
    _iconImg->SetPicture(_attribute.Icon);
    _nameTxt->SetText(_attribute.LocalizedName, true);
}
