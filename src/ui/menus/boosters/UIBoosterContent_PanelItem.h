#pragma once

#include "content/boosters/Booster.h"
#include "ui/menus/shop/UIPrice.h"
#include "ui/panels/UIWidgets.h"

/// One booster: what it does, and the button that starts it or the time that is left.
class UIBoosterContent_PanelItem final : public UIRow<Booster> {
public:
    void UpdateUI() override;
    void UpdateTimerUI() const;

protected:
    void Listen(Subscriptions& on) override;

private:
    void Run();
    bool IsFree() const;

    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<Image> _iconImg{this, "Icon"};
    UIPart<UITextController> _buffTxt{this, "Buff"};
    UIPart<UITextController> _durationTxt{this, "Duration"};
    UIPart<UIPrice> _btn{this, "Run"};
    UIPart<UITextController> _timerTxt{this, "Timer/Text"};
    /// In place of the button.
    UIPart<SceneObject> _timer{this, "Timer"};
    UIPart<UILock> _lock{this, "Lock"};
};
