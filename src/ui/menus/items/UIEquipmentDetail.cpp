/*
 * Shows one wearable thing in a popup and carries out what its buttons ask. OnPopupOpen keeps the
 * equipments and the bar that came with the arguments, and Equip needs both later. Levels,
 * awakenings and syntheses go through Run, which has GameUi check the result, then redraws and
 * flashes. Equip goes its own way, since it closes the popup and may leave the choice of a slot to
 * the bar. Changes of amount and potential redraw the popup through the thing's own events.
 */
#include "ui/menus/items/UIEquipmentDetail.h"

#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "progression/equipment/Equipments.h"
#include "progression/equipment/Pet.h"
#include "progression/items/Inventory.h"
#include "progression/items/ItemData.h"
#include "progression/items/ItemManager.h"
#include "progression/items/ItemProcessorClient.h"
#include "state/UserClient.h"
#include "ui/hud/equipments/UIGame_Equipments.h"
#include "ui/hud/UIGame.h"
#include "ui/menus/items/UIPotentialAbility.h"
#include "ui/popups/UIPopup.h"
#include "ui/widgets/PointerButton.h"

#include <algorithm>

void UIItemFact::Show(const ItemFact& fact) {
    _nameTxt->SetText(fact.Name, true);
    _valueTxt->SetText(fact.Value);
}

void UIEquipmentDetail::Fields(FieldVisitor& fields) {
    UIDetail::Fields(fields);
    fields("potentialPopupSpawn", _potentialPopupSpawn)("evolutionPopupSpawn", _evolutionPopupSpawn);
}

void UIEquipmentDetail::OnPopupOpen(const UIPopupArgs& popupArgs) {
    // Arguments of another type throw std::bad_cast here. Both fields are set before the base
    // opens, so that whatever it sets off already finds them.
    const auto& args = dynamic_cast<const UIEquipmentDetail_PopupArgs&>(popupArgs);
    _equipments = args.Worn;
    _bar = args.Bar;
    UIDetail::OnPopupOpen(args);
}

void UIEquipmentDetail::Listen(Subscriptions& on) {
    EquippableItem& item = GetThing();
    on += _levelUpBtn->GetPointerButton()->OnPointerClickInRoutineEvent.Add([this] { Run(&UIEquipmentDetail::LevelUp); });
    on += _awakeningUpBtn->GetButton().OnClickedEvent.Add([this] { Run(&UIEquipmentDetail::AwakeningUp); });
    on += _synthesizeBtn->GetButton().OnClickedEvent.Add([this] { Run(&UIEquipmentDetail::Synthesize); });
    on += _equipBtn->GetButton().OnClickedEvent.Add([this] { Equip(); });
    on += _showPotentialBtn->GetButton().OnClickedEvent.Add([this] { UIPotentialAbility::Open(_potentialPopupSpawn, GetThing()); });
    // The cast throws std::bad_cast for a thing that is no Pet. ShowButtons keeps to that: it
    // shows this button only for an owned pet that has a next evolution.
    on += _evolutionBtn->GetButton().OnClickedEvent.Add([this] { UIDetail<Pet>::Open(_evolutionPopupSpawn, dynamic_cast<Pet&>(GetThing())); });
    on += item.OnAmountChangedEvent.Add([this](ISpend&) { UpdateUI(); });
    on += item.OnPotentialUpEvent.Add([this] { UpdateUI(); });
    if (ILock* lock = item.GetLock()) on += lock->OnUnlockedEvent.Add([this] { Refresh(); });
}

// Shows one section of abilities, or hides it if the handler is null or has none. The rows of a
// hidden section are left as they were, and each row gets its least level before Setup.
static void ShowAbilities(SceneObject& section, UIRows<UIAbilitySlot>& rows, const AbilityHandler* handler, int32_t leastLevel = 0) {
    section.SetActive(handler && !handler->GetAbilities().empty());
    if (!section.IsActive()) return;
    rows.Show(handler->GetAbilities(), [leastLevel](UIAbilitySlot& row, const auto& ability) {
        row.SetLeastLevel(leastLevel);
        row.Setup(&*ability);
    });
}

// Shows a button with its price, or hides it and leaves the cost unread. The callers work out the
// cost before the call, whether or not it is offered, so GetAwakeningUpCost is also asked about a
// thing without awakening or at its highest.
void UIEquipmentDetail::ShowPrice(UISpendablePointerButtonController& button, bool isOffered, const ItemCost& cost) {
    button.GetObject().SetActive(isOffered);
    if (!isOffered) return;
    button.SetSpendable(GetThing().GetUser().GetInventory().FindMeansOf(cost), cost.Amount);
    button.UpdateUI();
}

void UIEquipmentDetail::UpdateUI() {
    ShowLook();
    ShowEffects();
    ShowButtons();
    ShowCurrencies();
}

void UIEquipmentDetail::ShowLook() {
    const EquippableItem& item = GetThing();
    // Qualified like this, the call runs the version that InventoryItem has, even where a subclass
    // overrides it.
    const bool isOwned = item.InventoryItem::IsUnlocked();
    const int32_t grade = item.InventoryItem::GetGrade();
    UIPopup::Of(GetObject()).GetTitleTxt()->SetText(item.GetLocalizedName().strKey, true);
    for (Image* light : {&*_glowImg, &*_raysImg}) light->SetTint(ItemManager::GetGradeColor(grade));
    _frameImg->SetPicture(ItemManager::GetInstance().GetFrameByGrade(grade));
    _iconImg->SetPicture(item.InventoryItem::GetIcon());
    _amountTxt->SetText(isOwned ? item.GetAmountText() : "", false);
    _gradeTxt->SetText(item.GetGradeKey(), true, ItemManager::GetGradeTextColor(grade));
    _levelTxt->SetText(isOwned && item.HasLevel() ? "Lv. " + std::to_string(item.GetLevel()) : "", false);
    _awakeningTxt->GetObject().SetActive(isOwned && item.HasAwakening());
    _awakeningTxt->SetText("Item_AwakenedTimes", true, {{"Step", std::to_string(item.GetAwakening())}, {"Max", std::to_string(item.GetMaxAwakening())}});
}

void UIEquipmentDetail::ShowEffects() {
    EquippableItem& item = GetThing();
    _desTxt->SetText(item.GetDescription());
    const UITextArgs soulEffect = item.GetSoulEffectDescription();
    _soulEffectDesTxt->GetObject().SetActive(!soulEffect.Text.empty());
    _soulEffectDesTxt->SetText(soulEffect);
    const std::vector<ItemFact> facts = item.GetFacts();
    _factBoard->SetActive(!facts.empty());
    _facts.Show(facts, [](UIItemFact& row, const ItemFact& fact) { row.Show(fact); });
    ShowAbilities(*_owned, _ownedAbilities, item.GetOwnedAbilityHandler());
    ShowAbilities(*_worn, _wornAbilities, item.GetEquippedAbilityHandler());
    ShowAbilities(*_awakened, _awakenedAbilities, item.GetAwakeningAbilityHandler(), 1);
}

void UIEquipmentDetail::ShowButtons() {
    const EquippableItem& item = GetThing();
    const bool isOwned = item.InventoryItem::IsUnlocked();
    _buttons->SetActive(isOwned);
    // At the highest level it keeps its place: whoever goes on tapping would take the thing off.
    ShowPrice(*_levelUpBtn, isOwned && item.HasLevel(), item.IsMaxLevel() ? ItemCost() : item.GetLevelUpCost(item.GetLevel()));
    _levelUpBtn->SetUsable(!item.IsMaxLevel());
    ShowPrice(*_awakeningUpBtn, isOwned && item.HasAwakening() && !item.IsMaxAwakening(), item.GetAwakeningUpCost(item.GetAwakening()));
    // A synthesis is paid with the thing itself: SynthesisAmount pieces of the same item data.
    ShowPrice(*_synthesizeBtn, isOwned && item.IsSynthesizable(), {&item.GetItemData(), Item::SynthesisAmount});
    _equipBtn->GetObject().SetActive(isOwned);
    _equipBtn->GetTxt()->SetText(item.IsEquipped() ? LocalizedTextKey::Item_Unequip : LocalizedTextKey::Item_Equip, true);
    _showPotentialBtn->GetObject().SetActive(isOwned && item.HasPotentialAbility());
    const auto* pet = dynamic_cast<const Pet*>(&item);
    // The cast gives null for whatever isn't a Pet, which hides the button before a next evolution
    // is asked for.
    _evolutionBtn->GetObject().SetActive(isOwned && pet && pet->GetNextEvolutionPreset());
    _acquireCondition->SetActive(!isOwned);
    const ItemData& data = item.GetItemData();
    // All others lie in chests.
    _acquireConditionTxt->SetText(data.HasAcquireCondition() ? UITextArgs::From(data.GetAcquireConditionText()) : UITextArgs("Acquire_Chest", true));
}

/// In which its next level is paid, and the next step of what slumbers in it.
void UIEquipmentDetail::ShowCurrencies() {
    const EquippableItem& item = GetThing();
    std::vector<const InventoryItemData*> costs;
    // Lists each means of payment once, in the order found, and skips a cost without an item. If
    // the level costs A and the potential A and B, the list is A, B.
    const auto add = [&costs](const ItemCost& cost) {
        if (cost.Item && std::ranges::find(costs, cost.Item) == costs.end()) costs.push_back(cost.Item);
    };
    if (item.HasLevel() && !item.IsMaxLevel()) add(item.GetLevelUpCost(item.GetLevel()));
    // The potential adds its costs only while it has a further step, just as the level does above.
    const bool takesRunes = item.HasPotentialAbility() && !item.IsMaxPotential();
    if (takesRunes) std::ranges::for_each(item.GetPotentialUpCost(item.GetPotential()), add);
    // Nothing is left to pay for once level and potential are both at their highest, so the board
    // goes too.
    _currencies->GetObject().SetActive(item.InventoryItem::IsUnlocked() && !costs.empty());
    _currencies->Setup(item.GetUser(), costs, takesRunes);
    _currencies->UpdateUI();
}

// Takes one of the three actions below as a pointer to a member and calls it on this popup. If the
// check fails, it stops there, with neither redraw nor flash.
void UIEquipmentDetail::Run(Do action) {
    if (!GameUi::Get().Check((this->*action)())) return;
    UpdateUI();
    UIGame::FlashPopup(_frameImg->GetObject());
}

TryResult UIEquipmentDetail::LevelUp() { return ItemProcessorClient::ProcessLevelUp(GetThing().GetUser().GetInventory(), &GetThing(), 1); }
TryResult UIEquipmentDetail::AwakeningUp() { return ItemProcessorClient::ProcessAwakeningUp(GetThing().GetUser().GetInventory(), &GetThing()); }
TryResult UIEquipmentDetail::Synthesize() { return ItemProcessorClient::ProcessSynthesis(GetThing().GetUser().GetInventory(), &GetThing(), 1); }

void UIEquipmentDetail::Equip() {
    EquippableItem& item = GetThing();
    // Copied to a local, because closing the popup may end this object, and the bar is still
    // needed afterwards.
    const Ref<UIGame_Equipments> bar = _bar;
    const bool choosesSlot = bar && !item.IsEquipped();
    // A worn thing is taken out of its slot. With a bar, it is only asked whether the thing can be
    // worn, as the slot is chosen there later. Without one, it goes straight into the first slot
    // that takes it.
    const TryResult result = item.IsEquipped() ? ItemProcessorClient::ProcessUnequip(*_equipments, item.GetSlot())
                             : choosesSlot     ? _equipments->CanEquip(&item)
                                               : ItemProcessorClient::ProcessEquip(*_equipments, &item, item.GetSlotIndexFirst());
    if (!GameUi::Get().Check(result)) return;
    // Its end ends what waits on the bar.
    UIPopup::Of(GetObject()).Close();
    if (choosesSlot) bar->ActivateEquipMode(&item);
}
