#pragma once

#include "engine/core/Event.h"
#include "engine/scene/BoundAction.h"

#include <string_view>

class Image;
class Picture;
class UIButtonController;
class UITabGroup;
class UITextController;
class UserClient;

/// One tab of a UITabGroup.
class UITab : public Component {
public:
    virtual void Initialize(UITabGroup& tabGroup);
    /// For those that belong to a menu of the game.
    virtual void Setup(UserClient* user) {}
    /// By the group.
    virtual void OnActivated();
    virtual void OnDeactivated();
    virtual void UpdateUI();

    bool IsActivated() const { return _isActivated; }
    UITabGroup* GetTabGroup() const { return _tabGroup.Get(); }
    /// Which child of its parent it is.
    int GetIndex() const;

    void SetName(std::string_view name, bool localized);
    void SetIcon(const Picture* picture);
    void Show() { GetObject().SetActive(true); }
    void Hide() { GetObject().SetActive(false); }

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    virtual void HandleBtnClicked();

private:
    std::vector<BoundAction> _onActivatedEvents;
    std::vector<BoundAction> _onDeactivatedEvents;
    Ref<UIButtonController> _btn;
    /// Shown while it is the active one.
    Ref<SceneObject> _focusContainer;
    Ref<UITextController> _nameTxt;
    Ref<Image> _iconImg;

    bool _isActivated = false;
    Ref<UITabGroup> _tabGroup;
    Subscription _clicked;
};
