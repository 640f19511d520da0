// How the StageManager brings one stage into the place of another.

#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "battle/input/InputManager.h"
#include "engine/Engine.h"
#include "engine/core/Async.h"
#include "engine/core/Log.h"
#include "engine/render/Pictures.h"
#include "framework/entities/PoolManager.h"
#include "framework/ui/GameUi.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/stages/NormalWaveStage.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageGenerator.h"
#include "stages/stages/StageManager.h"
#include "stages/worlds/WorldData.h"
#include "stages/worlds/WorldManager.h"
#include "state/UserClient.h"

Task<TryResult> StageManager::LoadStageAsync(UserClient& user, uint32_t worldId, int32_t difficulty, int32_t step) {
    Target target;
    const TryResult allowed = Check(user, worldId, difficulty, step, target);
    if (!allowed) co_return allowed;
    const bool isPlayed = co_await PlayAsync(target);
    co_return TryResult{isPlayed, {}};
}

Task<> StageManager::RepeatStageAsync() {
    const Ref<WorldProgress> world = WorldManager::GetInstance().GetLoadedWorld();
    if (_isStageLoading || !world || !_currentStage) co_return;
    co_await PlayAsync({world, world->FindDifficulty(_currentStage->GetId()), _currentStage->GetStep()});
}

Task<> StageManager::ReturnToNormalStageAsync() {
    const Ref<WorldProgress> world = WorldManager::GetInstance().GetLoadedWorld();
    if (_isStageLoading || !world) co_return;
    co_await PlayAsync(GetLastNormalTarget(world->GetUser()));
}

Task<> StageManager::ForceLoadStageAsync(Ref<WorldProgress> world, bool loadLevel, bool autoRun, int32_t difficulty, int32_t step) {
    std::exception_ptr error;
    _isStageLoading = true;
    try {
        co_await WorldManager::GetInstance().LoadWorldAsync(world, loadLevel);
        const Ref<Game> game = co_await GameManager::GetInstance().LoadGameAsync(world, autoRun);
        Setup(*game, *world->GetStageGenerator(difficulty), step);
        _currentStage->Enter();
    } catch (...) {
        error = std::current_exception();
    }
    _isStageLoading = false;
    if (error) std::rethrow_exception(error);
}

// ---- one load

void StageManager::SetLoading(bool isLoading) {
    _isStageLoading = isLoading;
    GameUi::Get().SetInteractableEnabled(!isLoading);
    if (!InputManager::HasInstance()) return;
    if (isLoading) InputManager::GetInstance().Deactivate();
    else InputManager::GetInstance().Activate();
}

bool StageManager::HasBossFallen() const {
    const auto* stage = dynamic_cast<const NormalWaveStage*>(_currentStage.get());
    return stage && stage->IsClear() && stage->IsRushWave();
}

// Nothing in here may throw: the game would be dead, and every later load refused.
Task<bool> StageManager::PlayAsync(Target target) {
    _isStageLoading = true;
    // Before this load stores its own.
    const Target lastNormal = GetLastNormalTarget(target.world->GetUser());
    if (HasBossFallen() && !_bossFall) {
        // He is behind the player, whatever comes first: another choice, or the program's end.
        KeepPlace(target);
        // Menus go on meanwhile. What is chosen there ends this load, also in the frame in which the wait is over.
        const CancelToken fall = _bossFall.emplace().GetToken();
        co_await Delay(_bossFallDuration, fall);
        fall.ThrowIfCancelled();
    }
    _bossFall.reset();
    SetLoading(true);
    // A death or a timer may have called this, of the very game that is taken down now.
    co_await Delay(0.0);
    co_await GameUi::Get().StartLoadingAsync().GetEnding();

    const bool isPlayed = co_await TryPlayAsync(target, target.world.Get() != WorldManager::GetInstance().GetLoadedWorld());
    // Behind a beaten boss may lie a world that can't be loaded either.
    const bool isAnyPlayed = isPlayed || co_await TryPlayAsync(lastNormal, true) || co_await TryPlayAsync(GetFirstTarget(target.world->GetUser()), true);
    SetLoading(false);
    if (!isAnyPlayed) GiveUp();
    co_await GameUi::Get().FinishLoadingAsync().GetEnding();
    co_return isPlayed;
}

Task<bool> StageManager::TryPlayAsync(Target target, bool reloadsWorld) {
    try {
        co_await ReplaceStageAsync(target, reloadsWorld);
        co_return true;
    } catch (...) {
        Log::CaughtError("StageManager");
    }
    co_return false;
}

StageProgress& StageManager::KeepPlace(const Target& target) {
    UserClient& user = target.world->GetUser();
    StageProgress& stageProgress = *user.GetStageProgresses().GetStageProgress(target.world->GetStageGenerator(target.difficulty)->GetStageData().GetId());
    if (target.world->IsSavable()) user.GetWorldProgresses().SetLastSavedWorldId(target.world->GetId(), target.difficulty);
    stageProgress.SetLastStep(target.step == LastStep ? stageProgress.GetLastStep() : target.step);
    return stageProgress;
}

Task<> StageManager::ReplaceStageAsync(Target target, bool reloadsWorld) {
    const BaseStageGenerator& generator = *target.world->GetStageGenerator(target.difficulty);
    LeaveStage();
    const StageProgress& stageProgress = KeepPlace(target);
    if (reloadsWorld) {
        PoolManager::GetInstance().ClearAll();
        co_await WorldManager::GetInstance().LoadWorldAsync(target.world, true);
        // Those of the world that was left. What is still needed is read again behind the curtain.
        Pictures::ReleaseAll();
    }
    const Ref<Game> game = co_await GameManager::GetInstance().LoadGameAsync(target.world, true);
    Setup(*game, generator, stageProgress.GetLastStep());
    _currentStage->Enter();
    game->Run();
    _currentStage->StartStage();
    if (reloadsWorld && _arrivalMessage.IsValid() && _currentStage->GetStageType() == EStageType::Normal) {
        RunAfterLoading(0.0f, [message = _arrivalMessage, name = target.world->GetData().GetLocalizedName().strKey] { GameUi::Get().ShowMessage({name, true}, message); });
    }
}

void StageManager::LeaveStage() {
    EndStage();
    if (TimerIsRunning()) FinishTimer();
    GameManager::GetInstance().UnloadGame();
}

void StageManager::EndStage() {
    if (!_currentStage) return;
    // Whatever goes wrong in one of them, it can't hold the player back, or keep what he gets in the other.
    const auto attempt = [](const auto& action) {
        try {
            action();
        } catch (...) {
            Log::CaughtError("LeaveStage");
        }
    };
    attempt([&] { _currentStage->FinishStage(false); });
    attempt([&] { _currentStage->Exit(); });
}

void StageManager::HandleQuit() {
    if (!_currentStage || _currentStage->GetStageType() == EStageType::Normal) return;
    // Its end leads nowhere any more. The first time it may have been on its way to a next step.
    _isStageLoading = true;
    EndStage();
    EndStage();
}

void StageManager::GiveUp() {
    // Nobody asks it to go on.
    if (_currentStage) _replacedStages.push_back(std::move(_currentStage));
    auto args = std::make_unique<UIAlert_PopupArgs>();
    args->TitleText = "Alert_Title";
    args->ConfirmText = "Alert_Quit";
    args->MessageTextArgs = UITextArgs("App_Stage_Failed", true);
    args->HideCloseButton = args->HideCancelButton = true;
    args->OnConfirmed = [] { Engine::Get().Quit(); };
    GameUi::Get().OpenAlertAsync(std::move(args), GameUi::EAlertPath::Direct);
}

StageManager::Target StageManager::GetLastNormalTarget(UserClient& user) {
    const WorldProgresses& worlds = user.GetWorldProgresses();
    WorldProgress* last = worlds.GetLastProgressWorld();
    if (last && last->GetStageGenerator(worlds.GetLastProgressStageDifficulty())) return {last, worlds.GetLastProgressStageDifficulty(), LastStep};
    return GetFirstTarget(user);
}

StageManager::Target StageManager::GetFirstTarget(UserClient& user) { return {user.GetWorldProgresses().GetFirstOrderWorldProgress(EStageType::Normal), 0, LastStep}; }

// ---- what waits for its end

static Routine AfterLoadingRoutine(float delay, std::function<void()> action) {
    if (delay > 0.0f) co_await Seconds(delay);
    co_await Until([] { return !StageManager::GetInstance().IsStageLoading(); });
    action();
}

void StageManager::RunAfterLoading(float delay, std::function<void()> action) { GetInstance().StartRoutine(AfterLoadingRoutine(delay, std::move(action))); }
