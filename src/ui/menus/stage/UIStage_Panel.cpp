/*
 * Lets the player choose a difficulty, a normal world and a step, and enter it. The page holds the
 * selection; the difficulty toggles and world rows report to it through SelectDifficulty and
 * Select, and read it back when they draw. Each change runs through UpdateRange, which fits the
 * slider to the steps open in the selected stage, and the slider's value is what TryEnter passes
 * on. Selection comes first, then the range, then the slider value, since the value depends on the
 * limits.
 */
#include "ui/menus/stage/UIStage_Panel.h"

#include "engine/ui/RectTransform.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "progression/items/ItemData.h"
#include "progression/items/ItemManager.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/rewards/StageRewardGenerator.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageGenerator.h"
#include "stages/stages/StageManager.h"
#include "stages/worlds/WorldData.h"
#include "state/UserClient.h"
#include "ui/menus/stage/TryEnterWorld.h"
#include "ui/widgets/ScrollRectExtension.h"

// ---- a difficulty

void UIStage_PanelMode::Listen(Subscriptions& on) {
    // The toggle also reports being switched off, which is ignored, as the newly chosen one
    // reports for itself. The place among the siblings is the difficulty, so the first child
    // stands for 0 and the children must stay in order.
    on += _modeToggle->OnValueChangedEvent.Add([this](bool isOn) {
        if (isOn) GetOuter<UIStage_Panel>().SelectDifficulty(static_cast<int32_t>(GetObject().GetSiblingIndex()));
    });
}

void UIStage_PanelMode::Show(bool isReached, bool isChosen) {
    _modeToggle->SetUsable(isReached);
    _dimmed->SetActive(!isReached);
    // Silently, because a reported change would call SelectDifficulty, whose UpdateUI leads back
    // here.
    if (isChosen) _modeToggle->SetOnSilently(true);
}

// ---- a world

void UIStage_PanelItem::Listen(Subscriptions& on) {
    on += _toggle->OnValueChangedEvent.Add([this](bool isOn) {
        if (isOn) GetOuter<UIStage_Panel>().Select(GetThing());
    });
    // This is the lock for the difficulty selected at this moment. After a change of difficulty
    // the row must be set up again to listen to the right one, which SelectDifficulty does.
    if (ILock* lock = GetThing().GetLockAt(GetOuter<UIStage_Panel>().GetSelectedStageDifficulty())) on += lock->OnUnlockedEvent.Add([this] { Refresh(); });
}

void UIStage_PanelItem::UpdateUI() {
    const UIStage_Panel& panel = GetOuter<UIStage_Panel>();
    const WorldProgress& world = GetThing();
    const int32_t difficulty = panel.GetSelectedStageDifficulty();
    const bool isUnlocked = world.IsUnlockedAt(difficulty);
    _toggle->SetUsable(isUnlocked);
    // Silently, since a reported change would run Select and move the slider away from the step
    // the player chose.
    if (panel.IsSelected(world)) _toggle->SetOnSilently(true);
    _stageBgImg->SetPicture(world.GetData().GetIcon());
    _nameTxt->SetText(world.GetData().GetLocalizedName().strKey, true);
    ShowWhatIsThere(isUnlocked);
    _lock->SetLock(world.GetLockAt(difficulty));
    _lock->UpdateUI();
    const BaseStageGenerator* generator = world.GetStageGenerator(difficulty);
    _stageTxt->GetObject().SetActive(generator != nullptr);
    // A world need not exist at every difficulty; without a generator there are no steps to name,
    // and their text stays hidden.
    if (!generator) return;
    const StageData& stage = generator->GetStageData();
    _stageTxt->SetText(LocalizedTextKey::World_StartToEndStage, true, {{"StartStage", std::to_string(stage.startStep)}, {"EndStage", std::to_string(stage.endStep)}});
}

/// None where nothing falls that has a grade.
static const ItemData* FindDrop(const StageRewardGenerator& rewards) {
    // Only the first reward of type Drop counts. One whose item is no ItemData gives null, just as
    // no drop at all does.
    const auto drop = std::ranges::find(rewards.GetStageRewards(), EStageRewardType::Drop, &StageRewardData::stageRewardType);
    return drop == rewards.GetStageRewards().end() ? nullptr : dynamic_cast<const ItemData*>(drop->dropReward.rewardItem);
}

void UIStage_PanelItem::ShowWhatIsThere(bool isUnlocked) {
    const std::vector<const Picture*>& enemies = GetThing().GetData().GetEnemyIcons();
    // The slots are fixed children: with 5 slots and 3 icons, the last two are hidden, while icons
    // beyond the last slot are not shown. A locked world hides them all.
    for (size_t i = 0; i < _enemyContainer->GetChildCount(); ++i) {
        SceneObject& slot = *_enemyContainer->GetChild(i);
        slot.SetActive(isUnlocked && i < enemies.size());
        if (i < enemies.size()) slot.FindChild("Icon")->GetComponent<Image>()->SetPicture(enemies[i]);
    }
    const StageRewardGenerator& rewards = *GetThing().GetData().GetStageGenerator().GetStageData().stageRewardGenerator;
    const ItemData* drop = FindDrop(rewards);
    _dropFrameImg->GetObject().SetActive(isUnlocked && rewards.GetRewardIcon());
    // Without a graded drop the frame falls back to that of grade 0.
    _dropFrameImg->SetPicture(ItemManager::GetInstance().GetFrameByGrade(drop ? drop->GetGrade() : 0));
    _dropIconImg->SetPicture(rewards.GetRewardIcon());
}

// ---- the page

void UIStage_Panel::Setup(UserClient* user) {
    const WorldProgresses& worlds = user->GetWorldProgresses();
    size_t difficulties = 0;
    // The world with the most difficulties sets the number of toggles: with 1, 3 and 2 there are
    // 3, and last becomes 2.
    for (const WorldProgress* world : worlds.GetWorldProgressesByType(EStageType::Normal)) difficulties = std::max(difficulties, world->GetData().GetStageGenerators().size());
    const int32_t last = static_cast<int32_t>(difficulties) - 1;
    // Both difficulties are capped at the last one that exists, so a reached difficulty of 4
    // becomes 2 where last is 2.
    _highestStageDifficulty = std::min(StageManager::GetHighestNormalStageDifficulty(*user), last);
    _selectedStageDifficulty = std::min(worlds.GetLastProgressStageDifficulty(), last);
    // A player without a last world begins with the first in order.
    _selectedWorld = worlds.GetLastProgressWorld() ? worlds.GetLastProgressWorld() : worlds.GetFirstOrderWorldProgress(EStageType::Normal);

    _modeContainer->SetActive(difficulties > 1);
    RectTransform& list = RectTransform::Of(_scroll->GetObject());
    // Where there is a choice of difficulty, the list's top edge moves down by the height of the
    // mode bar and a gap of 12: a bar of 60 gives -72. Otherwise the list takes that space too.
    list.SetOffsets(list.GetOffsetMin(), {list.GetOffsetMax().x, difficulties > 1 ? -RectTransform::Of(*_modeContainer).GetSizeDelta().y - 12.0f : 0.0f});
    for (size_t i = 0; i < _modeContainer->GetChildCount(); ++i) _modeContainer->GetChild(i)->SetActive(i < difficulties);
    // The selection is set before this, because the rows read world and difficulty from the page
    // when they listen and draw.
    UIPanel::Setup(user);
    // Also for the same user: he may have got further since.
    Refresh();
    // Follows the Refresh, so that the limits fit the selected stage before its last step is set.
    if (const StageProgress* stage = GetSelectedStage()) _stageSlider->SetValue(float(stage->GetLastStep()));
    if (_selectedWorld) ScrollTo(*_selectedWorld);
}

void UIStage_Panel::Listen(Subscriptions& on) {
    on += _stageSlider->OnValueChangedEvent.Add([this](float) { UpdateButton(); });
    on += _lessBtn->GetButton().OnClickedEvent.Add([this] { Step(-1); });
    on += _moreBtn->GetButton().OnClickedEvent.Add([this] { Step(1); });
    on += _enterBtn->GetButton().OnClickedEvent.Add([this] { TryEnter(); });
    // A cleared stage can open a further step while the page is showing; a lost one changes
    // nothing here.
    on += Stage::OnStageFinishedEvent->Add([this](bool isClear, IStage&) {
        if (isClear) UpdateRange();
    });
}

void UIStage_Panel::UpdateUI() {
    for (UIStage_PanelMode* mode : _modeContainer->GetComponentsOfChildren<UIStage_PanelMode>()) {
        const auto difficulty = static_cast<int32_t>(mode->GetObject().GetSiblingIndex());
        mode->Show(difficulty <= _highestStageDifficulty, difficulty == _selectedStageDifficulty);
    }
    _items.Show(GetUser()->GetWorldProgresses().GetWorldProgressesByType(EStageType::Normal));
    UpdateRange();
}

StageProgress* UIStage_Panel::GetSelectedStage() const {
    // Null both without a world and where the world has no generator at this difficulty, so
    // callers must test the result.
    const BaseStageGenerator* generator = _selectedWorld ? _selectedWorld->GetStageGenerator(_selectedStageDifficulty) : nullptr;
    return generator ? GetUser()->GetStageProgresses().GetStageProgress(generator->GetStageData().GetId()) : nullptr;
}

void UIStage_Panel::Select(WorldProgress& world) {
    _selectedWorld = &world;
    // Must come before the slider is moved, as GetMax below has to be the limit of the new world,
    // not of the former one.
    UpdateRange();
    // He wants to go on where he was stopped.
    _stageSlider->SetValue(_stageSlider->GetMax());
}

void UIStage_Panel::SelectDifficulty(int32_t difficulty) {
    _selectedStageDifficulty = difficulty;
    // At another one he may not have come as far.
    if (_selectedWorld && !_selectedWorld->IsUnlockedAt(difficulty)) {
        for (WorldProgress* world : GetUser()->GetWorldProgresses().GetWorldProgressesByType(EStageType::Normal)) {
            // There is no break, so the last unlocked world in the list wins: with the first three
            // of five open, the third is selected. If none is open, the selection stays.
            if (world->IsUnlockedAt(difficulty)) _selectedWorld = world;
        }
        ScrollTo(*_selectedWorld);
    }
    // Each row has another lock now.
    for (UIStage_PanelItem* row : _scroll->GetObject().GetComponentsBelow<UIStage_PanelItem>()) row->Setup(row->FindThing());
    // Draws with the new difficulty and, through UpdateRange, sets the limits that the next line
    // reads.
    UpdateUI();
    _stageSlider->SetValue(_stageSlider->GetMax());
}

void UIStage_Panel::UpdateRange() {
    const StageProgress* stage = GetSelectedStage();
    if (!stage) return;
    const int32_t start = stage->GetStartStep();
    // The step after the highest one reached is open too, up to the stage's end. With an end of
    // 50, a highest step of 20 gives 21, and 50 gives 50. Without a highest step only the start
    // can be chosen.
    const int32_t end = stage->HasHighestStep() ? std::min(stage->GetHighestStep() + 1, stage->GetEndStep()) : start;
    _stageSlider->SetLimits(float(start), float(end));
    _startStageTxt->SetText(std::to_string(start), false);
    _endStageTxt->SetText(std::to_string(end), false);
    // Called directly, as the slider's event cannot be counted on when new limits leave its value
    // unchanged.
    UpdateButton();
}

// Cuts the value to a whole number just as TryEnter does, so the button names the step that will
// be entered.
void UIStage_Panel::UpdateButton() { _enterBtn->GetTxt()->SetText(LocalizedTextKey::World_Enter, true, {{"Stage", std::to_string(int(_stageSlider->GetValue()))}}); }

void UIStage_Panel::ScrollTo(const WorldProgress& world) { StartRoutine(ScrollRoutine(&world)); }

Routine UIStage_Panel::ScrollRoutine(Ref<const WorldProgress> world) {
    co_await NextFrame();
    // The row is looked up only after the wait, since the list may have changed in the meantime. A
    // world without a row scrolls nowhere.
    const UIStage_PanelItem* row = world ? _items.Find(*world) : nullptr;
    if (row) ScrollRectExtension::ScrollContentToVertically(*_scroll, row->GetObject().GetSiblingIndex());
}

void UIStage_Panel::TryEnter() {
    if (_selectedWorld) TryEnterWorld(*_selectedWorld, _selectedStageDifficulty, static_cast<int32_t>(_stageSlider->GetValue()));
}
