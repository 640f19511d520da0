/*
 * Fills the sign of an event from its progress. ShowEvent does all of the drawing, because
 * UpdateUI is empty here, so changed data appears only when it is called again.
 */
#include "ui/menus/events/UIEventMenu_Tab.h"

#include "content/events/EventProgress.h"
#include "content/events/GameEvent.h"
#include "ui/marks/UINotification.h"
#include "ui/texts/UITextController.h"

void UIEventMenu_Tab::Fields(FieldVisitor& fields) {
    UITab::Fields(fields);
    fields("dueTxt", _dueTxt)("uiNotification", _uiNotification);
}

void UIEventMenu_Tab::ShowEvent(EventProgress& progress) {
    const GameEvent& event = progress.GetEvent();
    SetName(event.GetLocalizedName().strKey, true);
    _dueTxt->GetObject().SetActive(event.HasDue());
    _dueTxt->SetText(event.GetDueText());
    // Set before the update below, which would otherwise draw the earlier notification.
    _uiNotification->SetNotification(progress.GetNotification());
    _uiNotification->UpdateUI();
}
