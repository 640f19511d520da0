#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

class GrowthLine;
class Image;
class UIGrowthPanel;
class UILock;
class UISpendablePointerButtonController;
class UITextController;

/// One line of growth on its page: what it gives now, and a button to buy more, which may be held down.
class UIGrowthPanelItem : public Component {
public:
    void Initialize(UIGrowthPanel& panel);
    /// None hides it.
    void Setup(GrowthLine* line);
    /// Its price follows the level and the option of the page.
    void SetupLevelUpBtn();
    virtual void UpdateUI();

    GrowthLine* GetLine() const { return _line.Get(); }
    UISpendablePointerButtonController& GetLevelUpBtn() const { return *_levelUpBtn; }

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    /// The row flashes.
    void ShowLevelUp();

private:
    void Follow();
    void HandleLevelUpBtnClicked();
    void HandleLevelChanged();
    void HandleUnlocked();

    Ref<UITextController> _nameTxt;
    Ref<Image> _iconImg;
    Ref<UITextController> _levelTxt;
    Ref<UITextController> _maxLevelTxt;
    Ref<UITextController> _valueTxt;
    Ref<UISpendablePointerButtonController> _levelUpBtn;
    Ref<UILock> _lock;

    Ref<UIGrowthPanel> _panel;
    Ref<GrowthLine> _line;
    Subscriptions _lineChanged;
    Subscription _pressed;
    double _nextFlash = 0.0;
};
