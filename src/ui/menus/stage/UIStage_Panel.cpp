#include "ui/menus/stage/UIStage_Panel.h"

#include "engine/ui/Toggle.h"
#include "framework/ui/GameUi.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageGenerator.h"
#include "stages/stages/StageManager.h"
#include "stages/worlds/WorldData.h"
#include "state/UserClient.h"

// ---- a world

void UIStage_PanelItem::Listen(Subscriptions& on) {
    on += _toggle->OnValueChangedEvent.Add([this](bool isOn) {
        if (isOn) GetOuter<UIStage_Panel>().Select(GetThing());
    });
    if (ILock* lock = GetThing().GetLockAt(GetOuter<UIStage_Panel>().GetSelectedStageDifficulty())) on += lock->OnUnlockedEvent.Add([this] { Refresh(); });
}

void UIStage_PanelItem::UpdateUI() {
    const UIStage_Panel& panel = GetOuter<UIStage_Panel>();
    const WorldProgress& world = GetThing();
    const int32_t difficulty = panel.GetSelectedStageDifficulty();
    _toggle->SetUsable(world.IsUnlockedAt(difficulty));
    if (panel.IsSelected(world)) _toggle->SetOnSilently(true);
    _stageBgImg->SetPicture(world.GetData().GetIcon());
    _nameTxt->SetText(world.GetData().GetLocalizedName().strKey, true);
    const StageData& stage = world.GetStageGenerator(difficulty)->GetStageData();
    _stageTxt->SetText("World_StartToEndStage", true, {{"StartStage", std::to_string(stage.startStep)}, {"EndStage", std::to_string(stage.endStep)}});
    _lock->SetLock(world.GetLockAt(difficulty));
    _lock->UpdateUI();
}

// ---- the page

void UIStage_Panel::Setup(UserClient* user) {
    const int32_t highest = StageManager::GetHighestNormalStageDifficulty(*user);
    const std::vector<WorldProgress*> worlds = user->GetWorldProgresses().GetWorldProgressesByType(EStageType::Normal);
    _selectedStageDifficulty = std::min<int32_t>(highest, static_cast<int32_t>(worlds.front()->GetData().GetStageGenerators().size()) - 1);
    _selectedWorld = nullptr;
    for (WorldProgress* world : worlds) {
        if (world->IsUnlockedAt(_selectedStageDifficulty)) _selectedWorld = world;
    }
    UIPanel::Setup(user);
    UpdateUI();
    UpdateRange();
    if (const StageProgress* stage = GetSelectedStage()) _stageSlider->SetValue(float(stage->GetStartStep()));
}

void UIStage_Panel::Listen(Subscriptions& on) {
    on += _stageSlider->OnValueChangedEvent.Add([this](float) { UpdateButton(); });
    on += _lessBtn->GetButton().OnClickedEvent.Add([this] { Step(-1); });
    on += _moreBtn->GetButton().OnClickedEvent.Add([this] { Step(1); });
    on += _enterBtn->GetButton().OnClickedEvent.Add([this] { TryEnter(); });
    on += Stage::OnStageFinishedEvent->Add([this](bool isClear, IStage&) {
        if (isClear) UpdateRange();
    });
}

void UIStage_Panel::UpdateUI() {
    _items.Show(GetUser()->GetWorldProgresses().GetWorldProgressesByType(EStageType::Normal));
    UpdateRange();
}

StageProgress* UIStage_Panel::GetSelectedStage() const {
    if (!_selectedWorld) return nullptr;
    return GetUser()->GetStageProgresses().GetStageProgress(_selectedWorld->GetStageGenerator(_selectedStageDifficulty)->GetStageData().GetId());
}

void UIStage_Panel::Select(WorldProgress& world) {
    _selectedWorld = &world;
    UpdateRange();
    _stageSlider->SetValue(float(GetSelectedStage()->GetStartStep()));
}

void UIStage_Panel::UpdateRange() {
    const StageProgress* stage = GetSelectedStage();
    if (!stage) return;
    const int32_t start = stage->GetStartStep();
    const int32_t end = stage->HasHighestStep() ? std::min(stage->GetHighestStep() + 1, stage->GetEndStep()) : start;
    _stageSlider->SetLimits(float(start), float(end));
    _startStageTxt->SetText(std::to_string(start), false);
    _endStageTxt->SetText(std::to_string(end), false);
    UpdateButton();
}

void UIStage_Panel::UpdateButton() { _enterBtn->GetTxt()->SetText("World_Enter", true, {{"Stage", std::to_string(int(_stageSlider->GetValue()))}}); }

void UIStage_Panel::Step(int by) { _stageSlider->SetValue(_stageSlider->GetValue() + float(by)); }

void UIStage_Panel::ScrollTo(const WorldProgress& world) {}

void UIStage_Panel::TryEnter() {
    if (!_selectedWorld) return;
    UserClient& user = *GetUser();
    const uint32_t worldId = _selectedWorld->GetId();
    const int32_t difficulty = _selectedStageDifficulty;
    const auto step = static_cast<int32_t>(_stageSlider->GetValue());
    StageManager& manager = StageManager::GetInstance();
    const TryResult result = manager.CanLoadStage(user, worldId, difficulty, step);
    if (!result) return GameUi::Get().ShowMessage(result.Text.Text.empty() ? UITextArgs("World_CanNOTEnter", true) : result.Text);
    GameUi::Get().ClosePopupAll();
    manager.LoadStageAsync(user, worldId, difficulty, step);
}
