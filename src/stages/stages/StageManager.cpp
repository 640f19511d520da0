/*
 * Decides which stage may be loaded, holds the running one and gives rewards without play. Check
 * serves both the question whether a load is allowed and the load itself, for which it fills the
 * target. The loading code then calls Setup to exchange the current stage, and OnUpdate lets go of
 * the replaced ones and sends a finished one on. _isStageLoading holds back both new choices and
 * that going on; while a beaten boss falls, only choices are open again.
 */
#include "stages/stages/StageManager.h"

#include "battle/game/Game.h"
#include "engine/input/Input.h"
#include "framework/LocalizedTextKey.h"
#include "framework/TestSwitches.h"
#include "progression/hero/UserStats.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/rewards/StageRewardGenerator.h"
#include "stages/stages/NormalWaveStage.h"
#include "stages/stages/StageGenerator.h"
#include "stages/worlds/WorldData.h"
#include "stages/worlds/WorldManager.h"
#include "state/CloudSaveServiceClient.h"
#include "state/UserClient.h"

#include <algorithm>

SharedState<Event<>> StageManager::OnTimerStartedEvent;
SharedState<Event<>> StageManager::OnTimerFinishedEvent;

static constexpr double SecondsBetweenRecords = 3.0;

void StageManager::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    fields("timeIsUpMessage", _timeIsUpMessage)("treeFallenMessage", _treeFallenMessage)("arrivalMessage", _arrivalMessage)("bossFallDuration", _bossFallDuration);
}

void StageManager::OnCreate() {
    Singleton::OnCreate();
    IStageLoader::Use(*this);
}

void StageManager::OnEnable() {
    // The subscription lives in _whileEnabled, which OnDisable resets, so the captured this isn't
    // called after that.
    _whileEnabled += Input::Get().GetEvent().Add([this](const InputEvent& event) {
        // Many systems end what is out of sight, and don't say so.
        if ((event.kind == EInput::FocusLost || event.kind == EInput::Suspended) && _currentStage) _currentStage->KeepRecords();
    });
    StartRoutine(KeepRecordsRoutine());
}

Routine StageManager::KeepRecordsRoutine() {
    // It has no end of its own. The stage is looked up anew after each wait, since it may have
    // been exchanged or be missing by then.
    while (true) {
        co_await Seconds(SecondsBetweenRecords);
        // Its entry is gone, even if the power fails before its end.
        if (_currentStage && _currentStage->GetStageData().consumeEnterOnStart) _currentStage->KeepRecords();
    }
}

// ---- what may be loaded

bool StageManager::CanEnterStage(const StageProgress& stageProgress, int32_t step) {
    // Without a cleared step only the start step is open. With a highest step of 7, step 8 passes
    // and 9 is refused, and 8 also has to exist in the stage data.
    if (!stageProgress.HasHighestStep()) return step == stageProgress.GetStartStep();
    return stageProgress.GetStageData().HasStep(step) && step <= stageProgress.GetHighestStep() + 1;
}

TryResult StageManager::Check(UserClient& user, uint32_t worldId, int32_t difficulty, int32_t step, Target& target) const {
    const TryResult refused{false, {"", true}};
    // Still open while a beaten boss falls, although a load has begun: a choice made then takes
    // the place of the waiting one.
    if (IsBusy()) return refused;
    WorldProgress* world = user.GetWorldProgresses().GetWorldProgress(worldId);
    if (!world || !world->IsUnlockedAt(difficulty)) return refused;
    const StageData& stageData = world->GetStageGenerator(difficulty)->GetStageData();
    const StageProgress* stageProgress = user.GetStageProgresses().GetStageProgress(stageData.GetId());
    if (!stageProgress) return refused;
    // LastStep is only a marker; the tests below and the target need the real step.
    if (step == LastStep) step = stageProgress->GetLastStep();
    if (!CanEnterStage(*stageProgress, step)) return refused;
    // It may have been opened when it began earlier.
    if (stageData.stageType == EStageType::Normal && !stageProgress->HasHighestStep() && step > user.GetUserStats().GetHighestStageStep() + 1)
        return {false, {LocalizedTextKey::Message_StageUnlock, true, {{"Step", std::to_string(step - 1)}}}};

    // The world that is loaded decides which types may follow it. Before the first one is loaded
    // nothing restricts the choice.
    if (const WorldProgress* loaded = WorldManager::GetInstance().GetLoadedWorld()) {
        const std::vector<EStageType> allowed = loaded->GetChangeAllowedStageTypes();
        if (std::ranges::find(allowed, stageData.stageType) == allowed.end())
            return TryResult::Refused(LocalizedTextKey::Message_CanNOTChangeInDungeon);
    }
    // Filled before the entry is checked, so a refusal further down leaves it set. Callers have to
    // go by the result, not by the target.
    target = {world, difficulty, step};
    if (TestSwitches::Get().noLimitation) return TryResult::Done();
    // A lucky run is entered once: only its next step is free.
    const bool leadsOn = _currentStage && _currentStage->IsClear() && step == _currentStage->GetStep() + 1;
    // Staying in the loaded world needs no entry check, except for a lucky run, where just the
    // step after a cleared one is free: from a cleared step 4 that is 5, while 4 again goes
    // through the check below.
    if (world == WorldManager::GetInstance().GetLoadedWorld() && (stageData.stageType != EStageType::Lucky || leadsOn)) return TryResult::Done();
    TryResult allowed = world->IsEnterAllowed();
    allowed.Text.Localize = true;
    return allowed;
}

TryResult StageManager::CanLoadStage(UserClient& user, uint32_t worldId, int32_t difficulty, int32_t step) const {
    Target target;
    return Check(user, worldId, difficulty, step, target);
}

// ---- the running stage

void StageManager::Setup(Game& game, const BaseStageGenerator& generator, int32_t step) {
    std::shared_ptr<Stage> stage = generator.GenerateStage(generator.GetStageData().ClampStep(step));
    // Thrown before a member has changed, so the stage, game and generator from before stay
    // together.
    if (!stage) throw std::logic_error("StageManager :: nothing makes such a stage: " + generator.GetPath());
    stage->Setup(game);
    _game = &game;
    _stageGenerator = &generator;
    // Moved aside instead of released, because this may run inside a call from that very stage.
    // The next OnUpdate lets it go.
    if (_currentStage) _replacedStages.push_back(std::move(_currentStage));
    _currentStage = std::move(stage);
}

void StageManager::OnUpdate() {
    _replacedStages.clear();
    // What it wanted next was refused, or it ended while it was still being started.
    if (!_isStageLoading && _currentStage && _currentStage->IsFinished()) _currentStage->GoOn();
}

// ---- rewards without playing

TryResult StageManager::SkipStage(UserClient& user, uint32_t worldId) {
    const TryResult refused = TryResult::Refused(LocalizedTextKey::Message_FailedToSkipStage);
    WorldProgress* world = user.GetWorldProgresses().GetWorldProgress(worldId);
    if (IsBusy() || !world || !world->IsUnlocked() || !world->CanSkip()) return refused;
    if (const WorldProgress* loaded = WorldManager::GetInstance().GetLoadedWorld()) {
        // Judged by the generator of the last Setup. From a dungeon no other dungeon can be swept;
        // from a normal stage one can, unless its world is the loaded one.
        const bool isInDungeon = _stageGenerator && _stageGenerator->GetStageType() != EStageType::Normal;
        if (isInDungeon && world->GetData().GetStageType() != EStageType::Normal)
            return TryResult::Refused(LocalizedTextKey::Message_CanNOTChangeInDungeon);
        if (loaded == world) return refused;
    }
    const BaseStageGenerator& generator = world->GetData().GetStageGenerator();
    const StageProgress* stageProgress = user.GetStageProgresses().GetStageProgress(generator.GetStageData().GetId());
    // Without progress this stays -1, and the test below ends before it reads stageProgress.
    const int32_t record = stageProgress ? stageProgress->FindStageRecord(EStageRecordType::Reward) : -1;
    if (record < 0 || stageProgress->GetStageRecords()[static_cast<size_t>(record)].HighestRecord <= 0)
        return TryResult::Refused("Message_World_WinFirst");
    const TryResult allowed = TestSwitches::Get().noLimitation ? TryResult::Done() : world->IsEnterAllowed();
    // A refusal without a text gets the general one, so that the player is told something.
    if (!allowed) return allowed.Text.Text.empty() ? refused : allowed;

    // Nothing is paid for a stage that can't be made.
    const std::shared_ptr<Stage> stage = generator.GenerateStage(generator.GetStageData().startStep);
    // The stage borrows the game of the running one, so a sweep needs an earlier Setup.
    if (!stage || !_game) return refused;
    stage->Setup(*_game);
    // The entry is used up before the rewards are given, and the save follows both. This stage
    // stays local and doesn't become the current one.
    world->Enter();
    world->ConsumeEnter();
    stage->SkipStage();
    // What was drawn for the entry isn't open again after a sudden end.
    if (CloudSaveServiceClient::HasInstance()) CloudSaveServiceClient::GetInstance().SaveReplica();
    return TryResult::Done();
}

bool StageManager::CanReceiveManualStageRewards(UserClient& user, uint32_t worldId) const {
    const WorldProgress* world = user.GetWorldProgresses().GetWorldProgress(worldId);
    // A locked or unknown world counts as one without progress, which gives false here and null
    // when receiving.
    const StageProgress* stageProgress = world && world->IsUnlocked() ? user.GetStageProgresses().GetStageProgress(world->GetStageId()) : nullptr;
    return stageProgress && stageProgress->GetStageData().stageRewardGenerator->CanReceiveManualStageRewards(*stageProgress);
}

std::shared_ptr<StageRewards> StageManager::ReceiveManualStageRewards(UserClient& user, uint32_t worldId) {
    WorldProgress* world = user.GetWorldProgresses().GetWorldProgress(worldId);
    StageProgress* stageProgress = world && world->IsUnlocked() ? user.GetStageProgresses().GetStageProgress(world->GetStageId()) : nullptr;
    return stageProgress ? stageProgress->GetStageData().stageRewardGenerator->ReceiveManualStageRewards(user, *stageProgress, *world) : nullptr;
}

// ---- where a player stands

const BaseStageGenerator* StageManager::GetStageGeneratorByStep(UserClient& user, EStageType stageType, int32_t difficulty, int32_t step) {
    // The first world in the list that has the step wins. One without a generator for this
    // difficulty is skipped.
    for (const WorldProgress* world : user.GetWorldProgresses().GetWorldProgressesByType(stageType)) {
        const BaseStageGenerator* generator = world->GetStageGenerator(difficulty);
        if (generator && generator->GetStageData().HasStep(step)) return generator;
    }
    return nullptr;
}

// Whole division: a highest step below TOTAL_STAGE_STEP gives 0, and that number itself gives 1.
int32_t StageManager::GetHighestNormalStageDifficulty(UserClient& user) { return user.GetUserStats().GetHighestStageStep() / NormalWaveStage::TOTAL_STAGE_STEP; }
