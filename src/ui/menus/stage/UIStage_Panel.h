#pragma once

#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "stages/progress/WorldProgress.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"

class StageProgress;

/// One difficulty, by its place among its neighbours; it is closed until the player has got there.
class UIStage_PanelMode final : public UIView {
public:
    void Show(bool isReached, bool isChosen);

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<Toggle> _modeToggle{this, "."};
    UIPart<SceneObject> _dimmed{this, "Dimmed"};
};

/// One normal world: its steps, who comes there, and what falls.
class UIStage_PanelItem final : public UIRow<WorldProgress> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void ShowWhatIsThere(bool isUnlocked);

    UIPart<Toggle> _toggle{this, "."};
    UIPart<Image> _stageBgImg{this, "Scene/View/Stage/Night"};
    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UITextController> _stageTxt{this, "Steps"};
    UIPart<SceneObject> _enemyContainer{this, "Enemies"};
    UIPart<Image> _dropFrameImg{this, "Drop"};
    UIPart<Image> _dropIconImg{this, "Drop/Icon"};
    UIPart<UILock> _lock{this, "Lock"};
};

/// Where the player chooses a normal world and a step of it, and goes there. It begins with where he is.
class UIStage_Panel final : public UIPanel {
public:
    void Setup(UserClient* user) override;
    void UpdateUI() override;

    void Select(WorldProgress& world);
    bool IsSelected(const WorldProgress& world) const { return _selectedWorld == &world; }
    void SelectDifficulty(int32_t difficulty);
    int32_t GetSelectedStageDifficulty() const { return _selectedStageDifficulty; }
    /// In the next frame, when the rows have their places.
    void ScrollTo(const WorldProgress& world);

protected:
    void Listen(Subscriptions& on) override;

private:
    Routine ScrollRoutine(Ref<const WorldProgress> world);
    /// None without a world.
    StageProgress* GetSelectedStage() const;
    /// Keeps the chosen step.
    void UpdateRange();
    void UpdateButton();
    void Step(int by) { _stageSlider->SetValue(_stageSlider->GetValue() + float(by)); }
    void TryEnter();

    UIPart<SceneObject> _modeContainer{this, "Modes"};
    UIPart<ScrollView> _scroll{this, "List"};
    UIRows<UIStage_PanelItem> _items{this, "List/Content"};
    UIPart<UITextController> _startStageTxt{this, "Choice/First"};
    UIPart<UITextController> _endStageTxt{this, "Choice/Last"};
    UIPart<Slider> _stageSlider{this, "Choice/Step"};
    UIPart<UIButtonController> _lessBtn{this, "Choice/Less"};
    UIPart<UIButtonController> _moreBtn{this, "Choice/More"};
    UIPart<UIButtonController> _enterBtn{this, "Enter"};

    Ref<WorldProgress> _selectedWorld;
    int32_t _highestStageDifficulty = 0;
    int32_t _selectedStageDifficulty = 0;
};
