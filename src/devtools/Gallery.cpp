/*
 * Sends popups to the gallery's own container and shows one tab locked and another with a
 * notification. The tabs get the addresses of members, so the gallery must outlive their use of
 * them.
 */
#include "devtools/Gallery.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Texts.h"
#include "ui/marks/UILock.h"
#include "ui/marks/UINotification.h"
#include "ui/panels/UIMenuTab.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"

void Gallery::Fields(FieldVisitor& fields) {
    UI::Fields(fields);
    fields("popupContainer", _popupContainer)("lockedTab", _lockedTab)("notifiedTab", _notifiedTab);
}

void Gallery::OnStart() {
    UIManager::GetPopupOpener().SetPopupContainer(_popupContainer.Get());
    _lockedTab->GetLock()->SetLock(&_lock);
    _lockedTab->UpdateUI();
    _notifiedTab->GetUINotification()->SetNotification(&_notification);
    _notifiedTab->UpdateUI();
    // Raised only after the tab's mark has been tied to it.
    _notification.Notify();
}

// Any language but Korean leads to Korean.
void Gallery::SwitchLanguage() { Texts::SetLanguage(Texts::GetLanguage() == ELanguage::Korean ? ELanguage::English : ELanguage::Korean); }
