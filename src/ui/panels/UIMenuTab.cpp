#include "ui/panels/UIMenuTab.h"

#include "framework/ui/GameUi.h"
#include "ui/panels/UITabGroup.h"
#include "ui/popups/UIPopup.h"

UIMenuTab* UIMenuTab::Find(const SceneObject& object, std::string_view menuName) {
    for (UIMenuTab* tab : object.GetComponentsBelow<UIMenuTab>()) {
        // In a level without the title the screen is there before the game's menus.
        if (!tab->GetMenu()) tab->_entry.Find();
        if (tab->GetMenu() && tab->GetMenu()->GetLocalizedName().str == menuName) return tab;
    }
    return nullptr;
}

void UIMenuTab::Fields(FieldVisitor& fields) {
    UITab::Fields(fields);
    _entry.Fields(fields);
}

void UIMenuTab::OnCreate() {
    UITab::OnCreate();
    _entry.Find();
}

void UIMenuTab::OnEnable() {
    UITab::OnEnable();
    _entry.Follow([this] { UpdateUI(); });
}

void UIMenuTab::OnDisable() {
    UITab::OnDisable();
    _entry.Leave();
}

void UIMenuTab::Setup(UserClient* user) {
    _user = user;
    if (_entry.GetMenu()) return;
    // The screen may have been there before the game's menus.
    _entry.Find();
    if (IsRunning()) _entry.Follow([this] { UpdateUI(); });
}

void UIMenuTab::UpdateUI() {
    UITab::UpdateUI();
    if (_entry.GetMenu()) SetName(_entry.GetMenu()->GetLocalizedName().strKey, true);
    _entry.UpdateUI();
}

void UIMenuTab::HandleBtnClicked() {
    if (_entry.IsUnlocked()) UITab::HandleBtnClicked();
}

void UIMenuTab::OnActivated() {
    UITab::OnActivated();
    if (!_entry.GetPopupSpawn().IsValid()) return;
    auto args = std::make_unique<UIPopupArgs>();
    args->User = _user;
    args->Callback = [self = Ref<UIMenuTab>(this)](UIPopup& popup) {
        if (self) self->HandlePopupOpen(popup);
    };
    GameUi::Get().OpenPopup(_entry.GetPopupSpawn(), std::move(args));
}

void UIMenuTab::OnDeactivated() {
    UITab::OnDeactivated();
    if (_entry.GetPopupSpawn().IsValid()) GameUi::Get().ClosePopupAll();
}

void UIMenuTab::HandlePopupOpen(UIPopup& popup) {
    // The player was quicker than the popup.
    if (!IsActivated()) return popup.Close();
    _popup = &popup;
    _popupDestroyed = popup.OnDestroyedEvent.Add([this](WorldEntity&) { HandlePopupDestroyed(); });
}

void UIMenuTab::HandlePopupDestroyed() {
    _popupDestroyed.Reset();
    _popup = nullptr;
    // While another tab takes over, this one is off already, though the group still has it.
    if (IsActivated() && GetTabGroup()) GetTabGroup()->Clear();
}
