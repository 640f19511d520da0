#include "ui/abilities/UIAbilitySlot.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "ui/marks/UILock.h"
#include "ui/texts/UITextController.h"

void UIAbilitySlot::Fields(FieldVisitor& fields) {
    fields("targetAbilityStatName", _targetAbilityStatName)("iconImg", _iconImg)("targetTxt", _targetTxt)("txt", _txt)("lock", _lock);
}

void UIAbilitySlot::OnEnable() { Follow(); }

void UIAbilitySlot::Setup(IAbility* ability) {
    _ability = ability;
    if (_ability && _lock) _lock->SetLock(_ability->GetLock());
    Follow();
}

void UIAbilitySlot::Follow() {
    _unlocked.Reset();
    ILock* lock = _ability ? _ability->GetLock() : nullptr;
    if (lock && IsRunning()) _unlocked = lock->OnUnlockedEvent.Add([this] { HandleUnlocked(); });
}

void UIAbilitySlot::HandleUnlocked() {
    if (_lock) _lock->SetLock(nullptr);
    UpdateUI();
}

void UIAbilitySlot::UpdateUI() {
    GetObject().SetActive(bool(_ability));
    if (!_ability) return;
    if (_targetTxt) {
        const bool hasTarget = _ability->GetStatName() == _targetAbilityStatName;
        _targetTxt->GetObject().SetActive(hasTarget);
        if (hasTarget) _targetTxt->SetText(_ability->GetAbilityTargetText(), true);
    }
    if (_txt) _txt->SetText(_ability->GetDisplayDescription(_ability->GetLevel()));
    if (_iconImg) _iconImg->SetPicture(_ability->GetIcon());
    if (_lock) _lock->UpdateUI();
}
