/*
 * Holds what the event pages share: the header with name, due time and currency, and the way back
 * to the list. SetProgress must come before UpdateUI, which reads the progress without a test. The
 * daily and the shop page call UpdateUI here first and then draw their own rows.
 */
#include "ui/menus/events/UIEventMenu_Panel.h"

#include "content/events/GameEvent.h"
#include "progression/items/Currency.h"
#include "progression/items/GameEntityData.h"
#include "progression/items/Inventory.h"
#include "state/UserClient.h"
#include "ui/menus/events/UIEventMenu.h"

void UIEventMenu_PanelHeader::ShowEvent(const EventProgress& progress) {
    const GameEvent& event = progress.GetEvent();
    _nameTxt->SetText(event.GetLocalizedName().strKey, true);
    _dueTxt->GetObject().SetActive(event.HasDue());
    _dueTxt->SetText(event.GetDueText());
    const EventProductCost* cost = event.GetAnyCost();
    // This stays null if the event has no cost, the inventory gives no item for it, or that item
    // isn't a Currency. The currency display is then hidden.
    auto* currency = cost ? dynamic_cast<Currency*>(progress.GetUser().GetInventory().GetItemById(cost->Item->GetId())) : nullptr;
    _currencyStatus->GetObject().SetActive(currency != nullptr);
    if (!currency) return;
    _currencyStatus->Setup(currency);
    _currencyStatus->UpdateUI();
}

void UIEventMenu_Panel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("eventId", _eventId);
}

void UIEventMenu_Panel::Listen(Subscriptions& on) {
    on += _header->GetBackBtn().GetButton().OnClickedEvent.Add([this] { GetOuter<UIEventMenu>().Back(); });
}

void UIEventMenu_Panel::UpdateUI() { _header->ShowEvent(*_progress); }
