#pragma once

#include "ui/panels/UIView.h"

class CanvasGroup;
class UserClient;

/// One page of a menu, about the things of one user. So is what lies on it and is a panel, too, such as its head.
class UIPanel : public UIView {
public:
    /// By its group, and once more by each group of tabs that shows it.
    virtual void Initialize() {}
    virtual void Setup(UserClient* user);
    virtual void Show();
    virtual void Hide();

    UserClient* GetUser() const { return _user; }
    /// Which child of its parent it is.
    int GetIndex() const;
    /// Whether it can be seen through its canvas group; Show and Hide don't touch that.
    bool IsShown() const;
    CanvasGroup* GetCg() const;

protected:
    bool IsEmpty() const override { return !_user; }
    virtual void OnShown() {}
    virtual void OnHidden() {}

private:
    UserClient* _user = nullptr;
};
