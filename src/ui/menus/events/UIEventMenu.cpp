/*
 * Switches the event popup between the list and the page of one event. Opening it first fits signs
 * and pages to the user's progress, then returns to the list. The activated tab is the state that
 * decides: the list is hidden while there is one and shown again once it is cleared.
 */
#include "ui/menus/events/UIEventMenu.h"

#include "content/events/EventProgresses.h"
#include "content/events/EventServiceClient.h"
#include "state/UserClient.h"
#include "ui/menus/events/UIEventMenu_Panel.h"
#include "ui/menus/events/UIEventMenu_Tab.h"
#include "ui/menus/events/UIEventMenuExpirationChecker.h"
#include "ui/panels/UIMenu.h"

#include <algorithm>

void UIEventMenu::OnPopupOpen(const UIPopupArgs& args) {
    UIPopupView::OnPopupOpen(args);
    ShowEvents();
    Back();
}

bool UIEventMenu::GoBack() {
    // Without an activated tab the list is already in view, so there is no step back to take here.
    if (!_eventTabGroup->GetActivatedTab()) return false;
    Back();
    return true;
}

void UIEventMenu::Listen(Subscriptions& on) {
    on += _eventTabGroup->OnActivatedTabChangedEvent.Add([this] { _list->SetActive(!_eventTabGroup->GetActivatedTab()); });
}

void UIEventMenu::Back() {
    _eventTabGroup->Clear();
    for (const Ref<UIPanel>& panel : _eventPanelGroup->GetPanels()) panel->Hide();
}

void UIEventMenu::ShowEvents() const {
    for (const Ref<UIPanel>& page : _eventPanelGroup->GetPanels()) {
        auto& panel = dynamic_cast<UIEventMenu_Panel&>(*page);
        // The page's index picks its tab, so tabs and pages must be laid out in the same order.
        auto& tab = dynamic_cast<UIEventMenu_Tab&>(_eventTabGroup->GetTab(static_cast<size_t>(panel.GetIndex())));
        EventProgress* progress = GetUser()->Get<EventProgresses>().GetEventProgress(panel.GetEventId());
        // An event without progress is treated like an expired one: its tab is hidden and its page
        // gets no progress.
        const bool isRunning = progress && !progress->GetEvent().IsExpired();
        tab.GetObject().SetActive(isRunning);
        if (!isRunning) continue;
        tab.ShowEvent(*progress);
        panel.SetProgress(*progress);
        panel.Setup(GetUser());
    }
    // These checks switch objects on and off below the list, so they must come before the signs
    // are tested for emptiness.
    for (auto* checker : _list->GetComponentsBelow<UIEventMenuExpirationChecker>()) checker->CheckExpiration();
    const auto isActive = [](const auto& sign) { return sign->IsActive(); };
    _empty->SetActive(std::ranges::none_of(_signs->GetChildren(), isActive));
    for (UIMenu* menu : _list->GetComponentsBelow<UIMenu>()) menu->Setup(GetUser());
}
