/*
 * Runs a popup in which the abilities of promos are diced, with one row for each promo. A click
 * dices at once, unless HasGoodAbility finds the target grade among the slots open to the dice;
 * then Ask wants a confirmation first. The unit manager reports a throw through its event,
 * whereupon HandleDiced redraws and asks if the target was reached. Locks are kept in the active
 * preset. OnPopupOpen sets the unit manager before it calls the base, because Listen and UpdateUI
 * depend on it.
 */
#include "ui/menus/promo/UIPromoAbility.h"

#include "framework/LocalizedTextKey.h"
#include "framework/ui/AlertTags.h"
#include "framework/ui/GameUi.h"
#include "progression/growth/PromoAbility.h"
#include "progression/growth/Promos.h"
#include "progression/growth/PromoSettings.h"
#include "progression/growth/UnitManager.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "progression/items/InventoryItemData.h"
#include "progression/items/ItemManager.h"
#include "state/UserClient.h"
#include "ui/menus/promo/UIPromoAbilityInfo.h"
#include "ui/widgets/PointerButton.h"

#include <algorithm>

/// That of the first choice.
static constexpr int32_t LowestTarget = 3;

// ---- a slot

AbilityPresetSlot& UIPromoAbility_PanelSlot::GetPresetSlot() const {
    // Looked up anew on each call, so that after a change of preset the lock is read from and
    // written to the one now active.
    Promo& promo = GetThing();
    return *promo.GetPromos().GetPresets().GetActivatedPreset().GetSlot(size_t(promo.GetAbilitySlot().GetSlotIndex()));
}

void UIPromoAbility_PanelSlot::Listen(Subscriptions& on) {
    on += _lockToggle->OnValueChangedEvent.Add([this](bool isOn) {
        GetPresetSlot().SetIsLocked(isOn);
        // Locks can affect the cost and whether dicing is possible, so the button asks for both
        // again.
        GetOuter<UIPromoAbility>().UpdateDiceBtn();
    });
    if (ILock* lock = GetThing().GetAbilitySlot().GetLock()) {
        on += lock->OnUnlockedEvent.Add([this] {
            GetOuter<UIPromoAbility>().UpdateDiceBtn();
            Refresh();
        });
    }
}

void UIPromoAbility_PanelSlot::UpdateUI() {
    const Promo& promo = GetThing();
    const AbilitySlot& slot = promo.GetAbilitySlot();
    GetObject().SetName(promo.GetLocalizedName().str);
    _tierIconImg->SetPicture(promo.GetTierIcon());
    _tierTxt->SetText(promo.GetLocalizedName().strKey, true);
    const auto& ability = slot.GetPromoAbility();
    _abilityTxt->SetText(ability ? ability->Ability->GetDisplayDescription(ability->Ability->GetLevel()) : UITextArgs(LocalizedTextKey::Promo_NoAbility, true));
    _abilityTxt->GetLabel().SetColor(ability ? ItemManager::GetGradeTextColor(ability->Grade) : Color());
    _lockToggle->SetUsable(slot.IsUnlocked());
    // Silently, or drawing the row would run the handler in Listen, which writes the lock back to
    // the preset.
    _lockToggle->SetOnSilently(GetPresetSlot().IsLocked());
    _lock->SetLock(slot.GetLock());
    _lock->UpdateUI();
}

// ---- the dice

void UIPromoAbility::Fields(FieldVisitor& fields) {
    UIPopupView::Fields(fields);
    fields("infoPopupSpawn", _infoPopupSpawn);
}

// The args carry plain pointers, so the user and the unit manager must outlive the popup.
void UIPromoAbility::Open(const EntitySpawn& popup, UserClient* user, UnitManager& unitManager, std::string titleKey) {
    auto args = std::make_unique<UIPromoAbility_PopupArgs>();
    args->User = user;
    args->TitleKey = std::move(titleKey);
    args->UnitManager = &unitManager;
    GameUi::Get().OpenPopup(popup, std::move(args));
}

void UIPromoAbility::OnPopupOpen(const UIPopupArgs& popupArgs) {
    // A cast to a reference throws std::bad_cast on other args, so the popup has to be opened with
    // this type, as Open does.
    const auto& args = dynamic_cast<const UIPromoAbility_PopupArgs&>(popupArgs);
    _unitManager = args.UnitManager;
    UIPopup::Of(GetObject()).GetTitleTxt()->SetText(args.TitleKey, true);
    _currencyStatus->Setup(*args.User);
    UIPopupView::OnPopupOpen(args);
}

void UIPromoAbility::Listen(Subscriptions& on) {
    AbilityPresets& presets = _unitManager->GetPromos(*GetUser()).GetPresets();
    // Done before the handler below is added, so that bringing the tab in line with the preset
    // doesn't activate a preset in turn.
    _presetTabGroup->ActivateTab(int(presets.GetActivatedPresetId()), false);
    on += _presetTabGroup->OnActivatedTabChangedEvent.Add([this, &presets] { presets.ActivatePreset(uint32_t(_presetTabGroup->GetActivatedIndex())); });
    on += presets.OnActivatedPresetChangedEvent.Add([this] { UpdateUI(); });
    on += _infoBtn->GetButton().OnClickedEvent.Add([this] { OpenInfo(); });
    on += _diceBtn->GetPointerButton()->OnPointerClickInRoutineEvent.Add([this] { HandleDiceClicked(); });
    on += _unitManager->OnPromoAbilityDiceEvent.Add([this](int32_t highestGrade) { HandleDiced(highestGrade); });
}

void UIPromoAbility::UpdateUI() {
    _slots.Show(_unitManager->GetPromos(*GetUser()).GetPromoAll());
    _currencyStatus->UpdateUI();
    UpdateDiceBtn();
}

void UIPromoAbility::UpdateDiceBtn() {
    const ItemCost cost = _unitManager->GetPromoAbilityCost(*GetUser());
    _diceBtn->SetSpendable(GetUser()->GetInventory().FindMeansOf(cost), cost.Amount);
    _diceBtn->SetUsable(_unitManager->CanDicePromoAbility(*GetUser()));
    _diceBtn->UpdateUI();
    // There is no highest level of dice.
    _diceBtn->GetNonSpendableGo()->SetActive(false);
}

int32_t UIPromoAbility::GetTargetGrade() const {
    const Toggle* target = _targetGradeToggleGroup->GetToggleOn();
    // The toggles stand in order of grade: the second has sibling index 1 and means 3 + 1 = 4.
    // With none on, the target is 3.
    return LowestTarget + (target ? int32_t(target->GetObject().GetSiblingIndex()) : 0);
}

bool UIPromoAbility::HasGoodAbility() const {
    const std::vector<AbilitySlot*> slots = _unitManager->GetPromos(*GetUser()).GetDiceAllowedAbilitySlots();
    // An empty slot has no ability whose grade could be read, so that is tested first. A grade
    // above the target counts as well.
    return std::ranges::any_of(slots, [&](const AbilitySlot* slot) { return !slot->IsEmpty() && slot->GetPromoAbility()->Grade >= GetTargetGrade(); });
}

void UIPromoAbility::HandleDiceClicked() {
    if (HasGoodAbility()) Ask();
    else GameUi::Get().Check(_unitManager->DicePromoAbility(*GetUser()));
}

void UIPromoAbility::HandleDiced(int32_t highestGrade) {
    UpdateUI();
    if (highestGrade >= GetTargetGrade()) Ask();
}

void UIPromoAbility::Ask() {
    // Ends the press on the button, so that it doesn't go on throwing while the question is open.
    _diceBtn->GetPointerButton()->ResetPointer();
    // Captures the unit manager and the user instead of the popup. The confirmed throw calls the
    // manager directly, since going through HandleDiceClicked would find the same good ability and
    // ask again.
    GameUi::Get().OpenAlertAsync(AlertTags::PromoAbilityAlert, [&unitManager = *_unitManager, &user = *GetUser()] { GameUi::Get().Check(unitManager.DicePromoAbility(user)); });
}

void UIPromoAbility::OpenInfo() const {
    auto args = std::make_unique<UIPromoAbilityInfo_PopupArgs>();
    args->User = GetUser();
    // Taken from the settings, so the info lists what the dice offer and not what the slots hold.
    args->DiceAbilities = _unitManager->GetPromos(*GetUser()).GetSettings()->GetDiceAbilities();
    GameUi::Get().OpenPopup(_infoPopupSpawn, std::move(args));
}
