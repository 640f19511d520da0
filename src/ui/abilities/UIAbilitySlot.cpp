/*
 * Fills one row's texts, icon and lock from the ability it holds, and draws them anew when that
 * ability is unlocked.
 */
#include "ui/abilities/UIAbilitySlot.h"

#include "engine/ui/Image.h"
#include "ui/marks/UILock.h"
#include "ui/texts/UITextController.h"

#include <algorithm>

void UIAbilitySlot::Fields(FieldVisitor& fields) {
    UIRow::Fields(fields);
    fields("targetAbilityStatName", _targetAbilityStatName)("iconImg", _iconImg)("targetTxt", _targetTxt)("txt", _txt)("lock", _lock);
}

void UIAbilitySlot::Listen(Subscriptions& on) {
    // An ability may have no lock; then there is nothing to wait for.
    if (ILock* lock = GetThing().GetLock()) on += lock->OnUnlockedEvent.Add([this] { Refresh(); });
}

void UIAbilitySlot::UpdateUI() {
    const IAbility& ability = GetThing();
    if (_targetTxt) {
        // For an ability of another stat the whole text object is switched off, so no target from
        // an earlier ability stays visible.
        const bool hasTarget = ability.GetStatName() == _targetAbilityStatName;
        _targetTxt->GetObject().SetActive(hasTarget);
        if (hasTarget) _targetTxt->SetText(ability.GetAbilityTargetText(), true);
    }
    // With a least level of 1, an ability at level 0 is described as at level 1; one at level 5
    // stays at 5.
    if (_txt) _txt->SetText(ability.GetDisplayDescription(std::max(ability.GetLevel(), _leastLevel)));
    if (_iconImg) _iconImg->SetPicture(ability.GetIcon());
    if (!_lock) return;
    _lock->SetLock(ability.GetLock());
    _lock->UpdateUI();
}
