#pragma once

#include "ui/panels/MenuEntry.h"
#include "ui/panels/UITab.h"

class UIPopup;
class WorldEntity;

/// A tab that stands for one of the game's menus: while it is active the menu's popup is open, and it ends with that.
/// Without a menu it is a tab like any other.
class UIMenuTab : public UITab {
public:
    /// The one on this object or below whose menu has this name in the data; none where there is no such tab.
    static UIMenuTab* Find(const SceneObject& object, std::string_view menuName);

    void Setup(UserClient* user) override;
    void OnActivated() override;
    void OnDeactivated() override;
    void UpdateUI() override;

    const SerializableGuid& GetMenuId() const { return _entry.GetMenuId(); }
    /// None where the game has no such menu.
    IMenu* GetMenu() const { return _entry.GetMenu(); }
    UILock* GetLock() const { return _entry.GetLock(); }
    UINotification* GetUINotification() const { return _entry.GetUINotification(); }
    UserClient* GetUser() const { return _user; }
    /// The one that it has opened; none when that is closed.
    UIPopup* GetPopup() const { return _popup.Get(); }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    void HandleBtnClicked() override;

private:
    void HandlePopupOpen(UIPopup& popup);
    void HandlePopupDestroyed();

    MenuEntry _entry;
    UserClient* _user = nullptr;
    Ref<UIPopup> _popup;
    Subscription _popupDestroyed;
};
