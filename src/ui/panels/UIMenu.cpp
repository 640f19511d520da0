/*
 * Joins a button to a menu entry, which is looked up on creation and followed while the component
 * is enabled. Setup brings the user, tries a failed lookup again and may take a notification from
 * a generator on the same object. A tap opens the entry's popup for that user.
 */
#include "ui/panels/UIMenu.h"

#include "content/notifications/SideMenuNotificationGenerators.h"
#include "engine/ui/Image.h"
#include "framework/ui/GameUi.h"
#include "state/UserClient.h"
#include "ui/marks/UINotification.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"

// Both are defined here because the header only declares NotificationGroup, and unique_ptr needs
// the whole type to delete it.
UIMenu::UIMenu() = default;
UIMenu::~UIMenu() = default;

void UIMenu::Fields(FieldVisitor& fields) {
    _entry.Fields(fields);
    fields("menuBtn", _menuBtn)("nameTxt", _nameTxt)("iconImg", _iconImg);
}

void UIMenu::OnCreate() {
    _entry.Find();
    if (!_menuBtn) _menuBtn = GetObject().GetComponent<UIButtonController>();
}

void UIMenu::OnEnable() {
    _entry.Follow([this] { UpdateUI(); });
    if (_menuBtn) _clicked = _menuBtn->GetButton().OnClickedEvent.Add([this] { HandleMenuBtnClicked(); });
}

void UIMenu::OnDisable() {
    _entry.Leave();
    _clicked.Reset();
}

void UIMenu::Setup(UserClient* user) {
    _user = user;
    if (!_entry.GetMenu()) {
        // The screen may have been there before the game's menus.
        _entry.Find();
        // OnEnable's own Follow had no menu and did nothing, so it is made up for here.
        if (IsRunning()) _entry.Follow([this] { UpdateUI(); });
    }
    FindNotificationBeside();
}

void UIMenu::FindNotificationBeside() {
    auto* generator = GetObject().GetComponent<BaseSideMenuNotificationGenerator>();
    // The menu's own notification goes first; the generator is asked only where there is none, and
    // it needs a user.
    if (!generator || !_user || !GetUINotification() || (GetMenu() && GetMenu()->GetNotification())) return;
    _notification = generator->GenerateNotification(*_user);
    if (GetMenu()) _notification->SetLock(GetMenu()->GetLock());
    // The mark gets a bare pointer, while _notification keeps the ownership.
    GetUINotification()->SetNotification(_notification.get());
}

void UIMenu::UpdateUI() {
    if (_nameTxt && _entry.GetMenu()) _nameTxt->SetText(_entry.GetMenu()->GetLocalizedName().strKey, true);
    _entry.UpdateUI();
}

void UIMenu::HandleMenuBtnClicked() {
    // What is locked says so itself.
    if (!_entry.IsUnlocked()) return;
    auto args = std::make_unique<UIPopupArgs>();
    // Before Setup has given a user, the popup is opened for the local one.
    args->User = _user ? _user : UserClient::GetLocal();
    GameUi::Get().OpenPopup(_entry.GetPopupSpawn(), std::move(args));
}
