/*
 * Lists the equippable things of the chosen tab, each in a row, and offers to level, synthesize or
 * equip them together. GetItems is the one source of their order: the rows follow it,
 * GetRecommended reverses it, and LevelUpAll regroups it. Clicks on a row, on a slot of the bar or
 * on a filled slot at the page's head meet in OpenDetail. The bar may be borrowed from the game
 * screen: ListenToBar fetches it, and OnDisable has to give it back.
 */
#include "ui/menus/items/UIEquipmentPanel.h"

#include "framework/ui/GameUi.h"
#include "progression/equipment/Equipments.h"
#include "progression/items/Inventory.h"
#include "progression/items/ItemData.h"
#include "progression/items/ItemManager.h"
#include "progression/items/ItemProcessorClient.h"
#include "state/UserClient.h"
#include "ui/hud/equipments/UIGame_Equipments.h"
#include "ui/hud/equipments/UIGame_EquipmentSlot.h"
#include "ui/hud/UIGame.h"
#include "ui/marks/UINotification.h"
#include "ui/menus/items/UIEquipmentDetail.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"

#include <algorithm>

// ---- a row

void UIEquipmentPanelItem::Listen(Subscriptions& on) {
    UIBaseItemPanelItem::Listen(on);
    on += _detailBtn->GetButton().OnClickedEvent.Add([this] { GetOuter<UIEquipmentPanel>().OpenDetail(GetThing()); });
}

// What the rows have in common; UIEquipmentPanelItem calls it first and then adds its own button.
// Changes of the thing only redraw the row, while an unlocking refreshes it.
void UIBaseItemPanelItem::Listen(Subscriptions& on) {
    EquippableItem& item = GetThing();
    const auto update = [this] { UpdateUI(); };
    on += item.OnAmountChangedEvent.Add([this](ISpend&) { UpdateUI(); });
    on += item.OnLevelUpEvent.Add(update);
    on += item.OnPotentialUpEvent.Add(update);
    on += item.OnEquipStateChangedEvent.Add(update);
    if (ILock* lock = item.GetLock()) on += lock->OnUnlockedEvent.Add([this] { Refresh(); });
}

void UIBaseItemPanelItem::UpdateUI() {
    EquippableItem& item = GetThing();
    const bool isOwned = item.InventoryItem::IsUnlocked();
    GetObject().SetName(item.GetLocalizedName().str);
    _glowImg->SetTint(ItemManager::GetGradeColor(item.InventoryItem::GetGrade()));
    _frameImg->SetPicture(ItemManager::GetInstance().GetFrameByGrade(item.InventoryItem::GetGrade()));
    _iconImg->SetPicture(item.InventoryItem::GetIcon());
    _nameTxt->SetText(item.GetLocalizedName().strKey, true);
    _gradeTxt->SetText(item.GetGradeKey(), true, ItemManager::GetGradeTextColor(item.InventoryItem::GetGrade()));
    _levelTxt->SetText(isOwned && item.HasLevel() ? "Lv. " + std::to_string(item.GetLevel()) : "", false);
    _amountTxt->SetText(isOwned ? item.GetAmountText() : "", false);
    _equipped->SetActive(isOwned && item.IsEquipped());
    _potentialStatus->SetActive(isOwned && item.HasPotentialAbility());
    // One child for each step of potential: at potential 2 the children 0 and 1 are on and the
    // rest off.
    for (size_t i = 0; i < _potentialStatus->GetChildCount(); ++i) _potentialStatus->GetChild(i)->SetActive(int32_t(i) < item.GetPotential());
    _lock->SetLock(item.GetLock());
    _lock->UpdateUI();
    const ItemData& data = item.GetItemData();
    _acquireConditionTxt->GetObject().SetActive(!isOwned && data.HasAcquireCondition());
    _acquireConditionTxt->SetText(UITextArgs::From(data.GetAcquireConditionText()));
    // The row passes on a pointer to the notification that the item itself holds, so the item has
    // to outlive its use.
    _uiNotification->SetNotification(&item.GetNotification());
    _uiNotification->UpdateUI();
}

// ---- the page

void UIEquipmentPanel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("detailPopupSpawn", _detailPopupSpawn);
}

void UIEquipmentPanel::Listen(Subscriptions& on) {
    on += _tabGroup->OnActivatedTabChangedEvent.Add([this] { Refresh(); });
    on += _equipRecommendedBtn->GetButton().OnClickedEvent.Add([this] { EquipRecommended(); });
    on += _levelUpAllBtn->GetButton().OnClickedEvent.Add([this] { LevelUpAll(); });
    on += _synthesizeAllBtn->GetButton().OnClickedEvent.Add([this] { SynthesizeAll(); });
    // The processor's events can bring items that have no row on this tab; Find gives null for
    // them and they are passed over. What is recommended is worked out once, after the loop, as it
    // may have changed with the items.
    const auto flash = [this](const auto& items) {
        for (const auto* item : items) {
            if (const UIEquipmentPanelItem* row = _rows.Find(*item)) UIGame::FlashPopup(row->GetObject());
        }
        ShowRecommended();
    };
    on += GetEquipments().OnEquipChangedEvent.Add([this](int32_t, IEquipment*, IEquipment*) { ShowRecommended(); });
    on += ItemProcessorClient::OnItemLevelUpEvent->Add(flash);
    on += ItemProcessorClient::OnItemAwakeningUpEvent->Add(flash);
    on += ItemProcessorClient::OnItemSynthesizedEvent->Add(flash);
    ListenToBar(on);
}

// A bar that already lies in _barPlace comes first and is set up with this page's equipments.
// Otherwise the game screen lends its own. Null means that the screen isn't loaded or that this
// sort of item has no bar.
UIGame_Equipments* UIEquipmentPanel::FindBar() const {
    if (const auto own = _barPlace->GetComponentsOfChildren<UIGame_Equipments>(); !own.empty()) {
        own.front()->Setup(&GetEquipments());
        own.front()->UpdateUI();
        return own.front();
    }
    const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
    const std::optional<EBar> bar = GetBar(GetSort());
    return screen && bar ? &screen->GetEquipmentsGroup()->ActivateEquipmentsGroupTemporarily(*bar, *_barPlace) : nullptr;
}

void UIEquipmentPanel::ListenToBar(Subscriptions& on) {
    _bar = FindBar();
    if (!_bar) return;
    // The page starts without a slot being chosen, even if a choice was still open on the bar.
    _bar->DeactivateEquipMode();
    for (const Ref<UIGame_EquipmentSlot>& slot : _bar->GetSlotAll()) {
        on += slot->OnEquipmentClickedEvent.Add([this](UIGame_EquipmentSlot& clicked) {
            if (!clicked.IsEmpty()) OpenDetail(*clicked.GetEquipment());
        });
    }
    UIPopupOpener& opener = UIManager::GetPopupOpener();
    // Any popup that opens or goes ends the choice of a slot, which is why UIEquipmentDetail
    // closes itself before it starts one. Both handlers read _bar at that moment without a test
    // for null, so they mustn't outlive its clearing in OnDisable.
    on += opener.OnPopupOpenEvent.Add([this](UIPopup&) { _bar->DeactivateEquipMode(); });
    on += opener.OnPopupDestroyedEvent.Add([this](UIPopup&) { _bar->DeactivateEquipMode(); });
}

void UIEquipmentPanel::OnDisable() {
    UIPanel::OnDisable();
    // Without a bar nothing was borrowed. Otherwise the choice ends while the bar can still be
    // reached, and the group goes back to its parent if the game screen is still loaded.
    if (!_bar) return;
    _bar->DeactivateEquipMode();
    _bar = nullptr;
    if (const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->GetEquipmentsGroup()->ResetEquipmentsGroupParent();
}

std::vector<EquippableItem*> UIEquipmentPanel::GetItems() const {
    std::vector<EquippableItem*> items;
    // Throws std::bad_cast if the sort holds an item that can't be equipped.
    for (IInventoryItem* item : FindItems(GetSort())) items.push_back(&dynamic_cast<EquippableItem&>(*item));
    // Pairs compare by order first and by grade second: (1, 5) comes before (2, 1), and that
    // before (2, 3). The sort is stable, so equal ones keep the order in which FindItems gave
    // them.
    std::ranges::stable_sort(items, std::less(), [](const EquippableItem* item) { return std::pair(item->GetOrder(), item->InventoryItem::GetGrade()); });
    return items;
}

void UIEquipmentPanel::UpdateUI() {
    _tabGroup->Setup(GetUser());
    _tabGroup->UpdateUI();
    const std::vector<EquippableItem*> items = GetItems();
    _rows.Show(items);
    _levelUpAllBtn->GetObject().SetActive(std::ranges::any_of(items, &Item::HasLevel));
    _synthesizeAllBtn->GetObject().SetActive(std::ranges::any_of(items, &InventoryItem::IsSynthesizable));
    ShowRecommended();
}

void UIEquipmentPanel::OpenDetail(IEquipment& item) const {
    auto args = std::make_unique<UIEquipmentDetail_PopupArgs>();
    args->User = GetUser();
    args->Thing = &dynamic_cast<EquippableItem&>(item);
    args->Worn = &GetEquipments();
    // Where there is only one place for it, nobody has to choose.
    if (item.GetSlotIndexAll().size() > 1) args->Bar = _bar;
    GameUi::Get().OpenPopup(_detailPopupSpawn, std::move(args));
}

// A filled slot opens its thing. An empty one turns to the tab for its type: types count from 1
// and tabs from 0, so type 3 leads to tab 2, and the tabs must keep the order of the types.
void UIEquipmentPanel::OpenSlot(const EquipmentSlot& slot) {
    if (slot.HasEquipment()) OpenDetail(*slot.GetEquipment());
    else _tabGroup->ActivateTab(slot.GetTargetEquipmentType() - 1);
}

void UIEquipmentPanel::LevelUpAll() const {
    std::vector<EquippableItem*> items = GetItems();
    // They are paid from the last to the first: what is worn comes before what lies in the bag, which gets small change.
    const auto worn = std::ranges::stable_partition(items, [](const EquippableItem* item) { return !item->IsEquipped(); });
    // The partition returns its second group, the worn ones at the back. Of five items with two
    // worn, restCount is 3: places 0 to 2 lie in the bag, 3 and 4 are worn.
    const size_t restCount = items.size() - worn.size();
    // A vector of pointers to a subclass doesn't convert by itself, so the pointers are copied one
    // by one.
    std::vector<Item*> all(items.begin(), items.end());
    GameUi::Get().Check(ItemProcessorClient::ProcessLevelUp(GetUser()->GetInventory(), all, restCount));
}

void UIEquipmentPanel::SynthesizeAll() const {
    const std::vector<EquippableItem*> items = GetItems();
    GameUi::Get().Check(ItemProcessorClient::ProcessSynthesis(GetUser()->GetInventory(), std::vector<InventoryItem*>(items.begin(), items.end())));
}

// The items of the tab backwards, so that the highest order, and within it the highest grade,
// comes first.
std::vector<Item*> UIEquipmentPanel::GetRecommended() const {
    const std::vector<EquippableItem*> items = GetItems();
    return {items.rbegin(), items.rend()};
}

void UIEquipmentPanel::EquipRecommended() const { GameUi::Get().Check(ItemProcessorClient::ProcessRecommendedEquip(GetEquipments(), GetSort(), GetRecommended())); }
// Asks with the same equipments, sort and list that EquipRecommended uses, so that the button
// looks ready just when a press has something better to put on. Change both together.
void UIEquipmentPanel::ShowRecommended() const { _equipRecommendedLook->SetReady(ItemProcessorClient::CanEquipBetter(GetEquipments(), GetSort(), GetRecommended())); }
