/*
 * Lists the player's boosters, rebuilt by a daily task, while a routine renews the running times
 * every second.
 */
#include "ui/menus/boosters/UIBoosterContent.h"

#include "app/ApplicationManager.h"
#include "content/boosters/BoosterProgresses.h"
#include "content/ContentProgresses.h"
#include "state/UserClient.h"

void UIBoosterContent::UpdateUI() { _items.Show(GetUser()->GetContentProgresses().Get<BoosterProgresses>().GetBoosterAll()); }

void UIBoosterContent::Listen(Subscriptions& on) {
    on += ApplicationManager::RegisterEveryDayTask([this] { UpdateUI(); });
}

void UIBoosterContent::OnEnable() {
    UIPopupView::OnEnable();
    StartRoutine(TimerUpdateRoutine());
}

Routine UIBoosterContent::TimerUpdateRoutine() {
    while (true) {
        co_await Seconds(1.0);
        // Only the timer texts are renewed, not whole rows. The rows are looked up each time, so
        // those added since are included.
        for (const UIBoosterContent_PanelItem* item : GetObject().GetComponentsBelow<UIBoosterContent_PanelItem>()) item->UpdateTimerUI();
    }
}
