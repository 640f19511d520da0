/*
 * Leads the player through the tutorial with two routines that run side by side. GuideRoutine
 * compares the step in TutorialProgress with the player's guide quest once a frame, and either
 * completes the step or lets a guide work the panel; after the last step it completes the
 * tutorial. StageAutoRoutine watches the stage until the target step is reached. The step belongs
 * to the saved state, so guiding goes on where it was left, while _guide lives just for the
 * present step.
 */
#include "tutorial/TutorialSceneController.h"

#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "content/ContentProgresses.h"
#include "content/ITutorial.h"
#include "content/quests/Quest.h"
#include "content/quests/QuestProgresses.h"
#include "engine/core/Log.h"
#include "framework/addressables/AddressablesManager.h"
#include "stages/progress/StageProgresses.h"
#include "stages/stages/NormalWaveStage.h"
#include "stages/stages/StageManager.h"
#include "stages/waves/NormalWanderWave.h"
#include "state/UserClient.h"
#include "tutorial/guides/TutorialGuide.h"
#include "tutorial/TutorialGenerator.h"
#include "tutorial/TutorialProgress.h"
#include "tutorial/UITutorialPanel.h"
#include "ui/hud/UIGame.h"
#include "ui/screens/UIManager.h"
#include "ui/widgets/UIToggleController.h"

static SharedState<TutorialSceneController*> instance;

TutorialSceneController* TutorialSceneController::GetInstance() { return *instance; }

void TutorialSceneController::Fields(FieldVisitor& fields) {
    SceneController::Fields(fields);
    fields("tutorialGenerator", _tutorialGenerator)("panel", _panel);
}

void TutorialSceneController::OnCreate() { *instance = this; }
void TutorialSceneController::OnDestroy() {
    // A controller that was already replaced by a newer one must not clear the newer one's entry.
    if (*instance == this) *instance = nullptr;
}

void TutorialSceneController::StartTutorial() {
    // Needs a local user, and both routines keep a reference to him while they run.
    UserClient& user = *UserClient::GetLocal();
    StartRoutine(StageAutoRoutine(user));
    StartRoutine(GuideRoutine(user));
}

void TutorialSceneController::ShowToggles(int32_t step) const {
    const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
    if (!screen) return;
    // A toggle appears once its step lies behind the player: with a stageAutoStep of 5 it is
    // hidden at steps 0 to 5 and shown from 6 on. During step 5 itself the guide brings it up.
    screen->GetStageAutoToggle()->GetObject().SetActive(_tutorialGenerator->GetStageAutoStep() < step);
    screen->GetSkillAutoToggle()->GetObject().SetActive(_tutorialGenerator->GetSkillAutoStep() < step);
}

static bool IsPlaying() {
    const Game* game = GameManager::GetInstance().GetGame();
    return game && game->IsRunning() && !StageManager::GetInstance().IsStageLoading();
}

Routine TutorialSceneController::GuideRoutine(UserClient& user) {
    const auto& steps = _tutorialGenerator->GetSteps();
    auto& progress = user.Get<TutorialProgress>();
    const QuestProgresses& quests = user.GetContentProgresses().GetQuestProgresses();
    ShowToggles(progress.GetCurrentStep());
    while (progress.GetCurrentStep() < std::ssize(steps)) {
        const int32_t wanted = steps[size_t(progress.GetCurrentStep())].guideQuestId;
        // The step is done when the player is past its quest, or when the id still matches but no
        // quest is left. There is no wait before the next turn, so finished steps are caught up
        // within one frame: at step 0 with guide quest 3, the steps of quests 1 and 2 are
        // completed at once and the third is guided.
        if (quests.GetGuideQuestId() > wanted || (quests.GetGuideQuestId() == wanted && !quests.GetGuideQuest())) {
            CompleteStep(user);
            continue;
        }
        // If the player's quest is still before the wanted one, nothing is guided and the routine
        // looks again in the next frame.
        if (quests.GetGuideQuestId() == wanted) Guide(user);
        co_await NextFrame();
    }
    CompleteTutorial(user);
}

void TutorialSceneController::Guide(UserClient& user) {
    // What the player reads stays while the stage behind it is exchanged.
    if (!IsPlaying() && _panel->IsMessageSeen()) return _panel->PointTo(nullptr);
    // Asked anew in each call, so the panel comes back by itself once the battle runs and the
    // guide no longer has to wait.
    const bool isResting = !IsPlaying() || (_guide && _guide->HasToWait());
    _panel->Rest(isResting);
    if (isResting) return;
    if (!_guide) {
        const auto& step = _tutorialGenerator->GetSteps()[size_t(user.Get<TutorialProgress>().GetCurrentStep())];
        _guide = TutorialGuide::NewInstance(*user.GetContentProgresses().GetQuestProgresses().GetGuideQuest(), step, *_panel);
        if (_guide->HasToWait()) return _panel->Rest(true);
        _guide->Start();
    }
    _guide->Guide();
}

void TutorialSceneController::CompleteStep(UserClient& user) {
    // The guide belongs to the old step, so it is finished before the step advances. Without a
    // guide, the next call of Guide makes one for the new quest. There may be none here, when a
    // step is passed without having been guided.
    if (_guide) _guide->Finish();
    _guide = nullptr;
    auto& progress = user.Get<TutorialProgress>();
    progress.SetStep(progress.GetCurrentStep() + 1);
    ShowToggles(progress.GetCurrentStep());
}

void TutorialSceneController::SkipStep() {
    UserClient& user = *UserClient::GetLocal();
    // The last one was the last of all: its level is about to go.
    if (user.Get<TutorialProgress>().GetCurrentStep() < std::ssize(_tutorialGenerator->GetSteps())) CompleteStep(user);
}

void TutorialSceneController::CompleteTutorial(UserClient& user) {
    // Both toggles are shown whatever their own steps are, as there is no later step that could
    // bring them up.
    if (const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) {
        screen->GetStageAutoToggle()->GetObject().SetActive(true);
        screen->GetSkillAutoToggle()->GetObject().SetActive(true);
    }
    AddressablesManager::GetInstance().UnloadLevelAsync(GetLevelAssetLabelReference());
    user.Get<TutorialProgress>().SetClear(true);
    (*ITutorial::OnTutorialCompletedEvent)();
}

Routine TutorialSceneController::StageAutoRoutine(UserClient& user) {
    StageSettings& settings = user.GetStageProgresses().GetStageSettings();
    while (true) {
        const Stage* stage = StageManager::GetInstance().GetCurrentStage();
        // From the target step on this routine ends for good, and the player has to use the toggle
        // himself. With a target of 4, it still acts on step 3 and stops on step 4.
        if (stage && stage->GetStep() >= _tutorialGenerator->GetStageAutoTargetStep()) co_return;
        const auto* normal = dynamic_cast<const NormalWaveStage*>(stage);
        // The wave is taken just when the stage says that it is a wander wave; otherwise the
        // pointer is null and this turn does nothing.
        const auto* wave = normal && normal->IsWanderWave() ? dynamic_cast<const NormalWanderWave*>(&normal->GetWave()) : nullptr;
        // Acts once the kill goal is reached, and leaves a mode that is already Next alone.
        if (wave && settings.GetStageMode() != EStageMode::Next && wave->GetKillCount() >= wave->GetGoalKillCount()) {
            settings.ToggleStageMode(true, true, false);
            settings.ToggleStageMode(false, true, false);
        }
        // Looks about twenty times a second, and fetches the stage again each time, since it may
        // have been exchanged meanwhile.
        co_await Seconds(0.05);
    }
}
