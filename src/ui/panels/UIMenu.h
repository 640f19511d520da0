#pragma once

#include "engine/scene/Component.h"
#include "ui/panels/MenuEntry.h"

class Image;
class NotificationGroup;
class UIButtonController;
class UITextController;
class UserClient;

/// A button that opens one of the game's menus, unless that is still locked.
class UIMenu : public Component {
public:
    UIMenu();
    ~UIMenu() override;

    virtual void Setup(UserClient* user);
    virtual void UpdateUI();
    /// As a tap does.
    virtual void HandleMenuBtnClicked();

    const SerializableGuid& GetMenuId() const { return _entry.GetMenuId(); }
    /// None where the game has no such menu.
    IMenu* GetMenu() const { return _entry.GetMenu(); }
    UILock* GetLock() const { return _entry.GetLock(); }
    UINotification* GetUINotification() const { return _entry.GetUINotification(); }
    UserClient* GetUser() const { return _user; }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    /// Where its menu has no red dot, a component beside it may know one.
    void FindNotificationBeside();

    MenuEntry _entry;
    Ref<UIButtonController> _menuBtn;
    Ref<UITextController> _nameTxt;
    Ref<Image> _iconImg;

    UserClient* _user = nullptr;
    std::unique_ptr<NotificationGroup> _notification;
    Subscription _clicked;
};
