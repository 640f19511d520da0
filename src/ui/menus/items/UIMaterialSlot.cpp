/*
 * Shows a name, a bar of amount against maximum, and a new icon if given.
 */
#include "ui/menus/items/UIMaterialSlot.h"

void UIMaterialSlot::Show(const UITextArgs& name, int64_t amount, int64_t maxAmount, const Picture* icon) {
    if (icon) _iconImg->SetPicture(icon);
    _nameTxt->SetText(name);
    _bar->SetValue(amount, maxAmount);
}
