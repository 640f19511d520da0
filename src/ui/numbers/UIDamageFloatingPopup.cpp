/*
 * Writes the texts of two kinds of floating numbers and leaves their movement, fading and end to
 * the base class.
 */
#include "ui/numbers/UIDamageFloatingPopup.h"

#include "engine/render/WorldText.h"
#include "records/values/FlexibleNumber.h"
#include "records/values/StringUtils.h"

void UIDamageFloatingPopup::Fields(FieldVisitor& fields) {
    UIFloatingPopup::Fields(fields);
    fields("criticalTxt", _criticalTxt)("criticalDecimalPoint", _criticalDecimalPoint);
}

// The texts are set first, since the base may destroy the popup at once where it isn't active.
void UIDamageFloatingPopup::Initialize(int32_t instanceId, const FloatingPopupArgs& popupArgs) {
    GetTxt().SetText(FlexibleNumber::ToStringFrom(popupArgs.amount));
    if (_criticalTxt) _criticalTxt->SetText("X" + StringUtils::ToStringUntilDecimalPoint(popupArgs.multiplier, _criticalDecimalPoint));
    UIFloatingPopup::Initialize(instanceId, popupArgs);
}

void UICriticalFloatingPopup::Fields(FieldVisitor& fields) {
    UIFloatingPopup::Fields(fields);
    fields("criticalTxt", _criticalTxt);
}

// The base's start with FloatingPopupArgs comes through here with null args, so nothing may be
// read from them.
void UICriticalFloatingPopup::Initialize(int32_t instanceId, const WorldEntityInitializationArgs* args) {
    UIFloatingPopup::Initialize(instanceId, args);
    _criticalTxt->SetTint(_criticalTxt->GetTint().WithAlpha(1.0f));
}
