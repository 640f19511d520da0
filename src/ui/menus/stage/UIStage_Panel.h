#pragma once

#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ScrollView.h"
#include "stages/progress/WorldProgress.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"

class StageProgress;


/// One normal world: its steps, who comes there, and what falls.
class UIStage_PanelItem final : public UIRow<WorldProgress> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<Toggle> _toggle{this, "."};
    UIPart<Image> _stageBgImg{this, "Scene/View/Stage/Night"};
    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UITextController> _stageTxt{this, "Steps"};
    UIPart<UILock> _lock{this, "Lock"};
};

/// Where the player chooses a normal world and a step of it, and goes there.
class UIStage_Panel final : public UIPanel {
public:
    void Setup(UserClient* user) override;
    void UpdateUI() override;
    void Select(WorldProgress& world);
    bool IsSelected(const WorldProgress& world) const { return _selectedWorld == &world; }
    int32_t GetSelectedStageDifficulty() const { return _selectedStageDifficulty; }
    void ScrollTo(const WorldProgress& world);

protected:
    void Listen(Subscriptions& on) override;

private:
    StageProgress* GetSelectedStage() const;
    void UpdateRange();
    void UpdateButton();
    void Step(int by);
    void TryEnter();

    UIPart<ScrollView> _scroll{this, "List"};
    UIRows<UIStage_PanelItem> _items{this, "List/Content"};
    UIPart<UITextController> _startStageTxt{this, "Choice/First"};
    UIPart<UITextController> _endStageTxt{this, "Choice/Last"};
    UIPart<Slider> _stageSlider{this, "Choice/Step"};
    UIPart<UIButtonController> _lessBtn{this, "Choice/Less"};
    UIPart<UIButtonController> _moreBtn{this, "Choice/More"};
    UIPart<UIButtonController> _enterBtn{this, "Enter"};

    Ref<WorldProgress> _selectedWorld;
    int32_t _selectedStageDifficulty = 0;
};
