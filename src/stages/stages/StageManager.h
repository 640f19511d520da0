#pragma once

#include "engine/core/Async.h"
#include "engine/core/Event.h"
#include "engine/core/Task.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/Singleton.h"
#include "progression/growth/IStageLoader.h"
#include "stages/stages/StageTimer.h"

#include <memory>
#include <optional>
#include <vector>

class BaseStageGenerator;
class Game;
class Stage;
class StageProgress;
class StageRewards;
class UserClient;
class WorldProgress;
enum class EStageType;

/// Leads the one stage that is played. Every way from one to another goes through it, whether the player asks for it or
/// a stage that has ended:
///
///     const TryResult loaded = co_await StageManager::GetInstance().LoadStageAsync(user, worldId, difficulty, step);
///     if (!loaded && !loaded.Text.Text.empty()) GameUi::Get().ShowMessage(loaded.Text);
class StageManager final : public Singleton<StageManager>, public IStageLoader {
public:
    static constexpr int32_t MAX_DIFFICULTY = 1;
    /// For the step: where the player was last.
    static constexpr int32_t LastStep = -1;

    static SharedState<Event<>> OnTimerStartedEvent;
    /// Also when somebody finishes it without one running.
    static SharedState<Event<>> OnTimerFinishedEvent;

    // ---- loading
    /// Refuses, some times without a text, or takes the running stage down and plays this one.
    Task<TryResult> LoadStageAsync(UserClient& user, uint32_t worldId, int32_t difficulty, int32_t step) override;
    /// Whether that would be refused.
    TryResult CanLoadStage(UserClient& user, uint32_t worldId, int32_t difficulty, int32_t step) const override;
    /// Up to one beyond the highest step that was cleared.
    static bool CanEnterStage(const StageProgress& stageProgress, int32_t step);
    /// For the start-up, which brings the levels: the stage waits for its start. Throws what goes wrong.
    Task<> ForceLoadStageAsync(Ref<WorldProgress> world, bool loadLevel, bool autoRun, int32_t difficulty, int32_t step);
    // For stages that have ended. Nothing but another load refuses these.
    Task<> RepeatStageAsync();
    /// Where the player was last before dungeons and the like.
    Task<> ReturnToNormalStageAsync();

    /// A game and its stage are being changed.
    bool IsStageLoading() const { return _isStageLoading; }
    /// Waits so many seconds of game time, and then until no stage is loading: for what the player shall see of a stage
    /// that he leaves.
    static void RunAfterLoading(float delay, std::function<void()> action);

    /// The program ends. A dungeon is left as if the player had left it himself: a lucky run pays what it has reached.
    void HandleQuit();

    // ---- the running stage
    /// None before the first.
    Stage* GetCurrentStage() const { return _currentStage.get(); }
    /// Makes the stage at this step the current one.
    void Setup(Game& game, const BaseStageGenerator& generator, int32_t step);

    void StartTimer(float seconds, std::function<void()> action) { _timer.Start(*this, seconds, std::move(action)); }
    void SetTimerAction(std::function<void()> action) { _timer.SetAction(std::move(action)); }
    void FinishTimer() { _timer.Finish(); }
    bool TimerIsRunning() const { return _timer.IsRunning(); }
    const StageTimer& GetTimer() const { return _timer; }

    // ---- rewards without playing
    /// Sweeps the first stage of another world: one entry for what its records say.
    TryResult SkipStage(UserClient& user, uint32_t worldId);
    bool CanReceiveManualStageRewards(UserClient& user, uint32_t worldId) const;
    /// None when there is nothing to take; tell the player "Message_FailedToAcquireReward" then.
    std::shared_ptr<StageRewards> ReceiveManualStageRewards(UserClient& user, uint32_t worldId);

    // ---- where a player stands
    /// None when no world of this type has the step.
    static const BaseStageGenerator* GetStageGeneratorByStep(UserClient& user, EStageType stageType, int32_t difficulty, int32_t step);
    static int32_t GetHighestNormalStageDifficulty(UserClient& user);
    static bool IsDifficultyMax(int32_t difficulty) { return difficulty >= MAX_DIFFICULTY; }

    /// Toasts that say what helps after a lost stage, and lead there.
    const EntitySpawn& GetTimeIsUpMessage() const { return _timeIsUpMessage; }
    const EntitySpawn& GetTreeFallenMessage() const { return _treeFallenMessage; }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }
    void OnUpdate() override;

private:
    struct Target {
        Ref<WorldProgress> world;
        int32_t difficulty = 0;
        int32_t step = LastStep;
    };

    /// Nothing can be chosen now.
    bool IsBusy() const { return _isStageLoading && !_bossFall; }
    /// All checks; the target is complete when they pass.
    TryResult Check(UserClient& user, uint32_t worldId, int32_t difficulty, int32_t step, Target& target) const;
    /// False when it wasn't this one that came out in the end.
    Task<bool> PlayAsync(Target target);
    Task<bool> TryPlayAsync(Target target, bool reloadsWorld);
    Task<> ReplaceStageAsync(Target target, bool reloadsWorld);
    /// From there he goes on, also after a dungeon.
    static StageProgress& KeepPlace(const Target& target);
    void LeaveStage();
    void EndStage();
    /// Nothing can be played any more: the player is told, and quits.
    void GiveUp();
    Routine KeepRecordsRoutine();
    void SetLoading(bool isLoading);
    /// The first stage of all for whoever has never played.
    static Target GetLastNormalTarget(UserClient& user);
    static Target GetFirstTarget(UserClient& user);
    bool HasBossFallen() const;

    EntitySpawn _timeIsUpMessage;
    EntitySpawn _treeFallenMessage;
    /// Says where he is now.
    EntitySpawn _arrivalMessage;
    /// Seconds in which a beaten boss is seen to fall, before it goes on.
    float _bossFallDuration = 0.0f;

    const BaseStageGenerator* _stageGenerator = nullptr;
    Ref<Game> _game;
    std::shared_ptr<Stage> _currentStage;
    /// They may be what is calling at this moment.
    std::vector<std::shared_ptr<Stage>> _replacedStages;
    bool _isStageLoading = false;
    /// While a beaten boss is seen to fall, and the next stage waits for that. Another choice cancels it.
    std::optional<CancelSource> _bossFall;
    StageTimer _timer;
    Subscriptions _whileEnabled;
};
