#pragma once

#include "content/boosters/Booster.h"
#include "ui/panels/UIWidgets.h"

/// A button for one booster, which says what that adds.
class UIGame_Booster final : public UIRow<Booster> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<UIButtonController> _btn{this, "."};
    UIPart<Image> _iconImg{this, "Face/Icon"};
    UIPart<UITextController> _timerTxt{this, "Bonus"};
    UIPart<UINotification> _uiNotification{this, "RedDot"};
    UIPart<UILock> _uiLock{this, "Lock"};
};

/// All boosters side by side, for a screen that has room for them. Each of them opens their menu.
class UIGame_BoosterGroup final : public UIView {
public:
    void Setup(UserClient* user);
    void UpdateUI() override;
    void OpenBoosterPopup() const;

    void Fields(FieldVisitor& fields) override;

protected:
    bool IsEmpty() const override { return !_user; }

private:
    EntitySpawn _boosterPopupSpawn;
    UIRows<UIGame_Booster> _boosters{this, "."};
    UserClient* _user = nullptr;
};
