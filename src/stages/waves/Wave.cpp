/*
 * Runs the sub-waves of a wave as coroutines that share one set of counts. StartWave sets the
 * enemies' target, puts the player at his spawn point and starts one SubWaveRoutine for each
 * sub-wave. Each routine calls SpawnUnits until the common goal is reached or its sub-wave stops
 * spawning. OnUnitSpawned and OnUnitDespawned keep the counts that SpawnUnits and IsFieldEmpty
 * read. SetStage has to come before StartWave, which goes through _stage.
 */
#include "stages/waves/Wave.h"

#include "battle/ai/EnemyAI.h"
#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "battle/units/IMovement.h"
#include "battle/units/IPlayerGo.h"
#include "battle/units/WorldEnemy.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "progression/enemies/EnemyCollection.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageData.h"
#include "stages/waves/SubWave.h"
#include "state/PatientChanges.h"
#include "state/UserClient.h"

#include <algorithm>
#include <limits>

SharedState<Event<WorldEnemy&>> Wave::OnUnitSpawnedEvent;
SharedState<Event<WorldEnemy&>> Wave::OnUnitDespawnedEvent;

void Wave::SetStage(Stage& stage) { _stage = &stage; }

void Wave::SetUnitCounts(int32_t maxUnitCount, int32_t goalUnitCount) {
    _maxUnitCount = maxUnitCount;
    _goalUnitCount = goalUnitCount;
}

// An enemy still alive here would be subtracted from the new count when it goes, and take it below
// zero.
void Wave::RestartCount(int32_t goalUnitCount) {
    _goalUnitCount = goalUnitCount;
    _totalUnitCount = 0;
    _currentUnitCount = 0;
}

// ---- its life

void Wave::Prepare() {
    *EnemyAI::GlobalStateMachineGenerator = _globalStateMachineGenerator;
    if (_enemyTarget) return;
    // The cast gives null both without a player and for one that is no WorldUnit; the target then
    // stays empty.
    const auto* hero = dynamic_cast<WorldUnit*>(_stage->GetGame().GetLocalPlayer());
    if (hero) _enemyTarget = hero->GetDamageable();
}

void Wave::Ready() {
    const IPlayerGo* player = _stage->GetGame().GetLocalPlayer();
    if (player && player->GetMovement()) player->GetMovement()->SetPosition(_stage->GetStageData().playerSpawn.position);
}

void Wave::StartWave() {
    Prepare();
    Ready();
    StartSubWaves(_subWaves);
}

void Wave::FinishWave(bool despawn) {
    // Set before the loop, so that StartSubWave starts nothing more, whatever Finish leads to.
    _isFinished = true;
    const auto started = _startedSubWaves;
    for (const auto& subWave : started) {
        if (!subWave->IsFinished()) subWave->Finish(despawn);
    }
}

void Wave::StartSubWaves(const std::vector<std::shared_ptr<SubWave>>& subWaves) {
    // StartWave passes _subWaves itself. The copy keeps the loop valid if that list is replaced
    // while a sub-wave starts.
    const auto all = subWaves;
    for (const auto& subWave : all) StartSubWave(subWave);
}

void Wave::StartSubWave(const std::shared_ptr<SubWave>& subWave) {
    // The first of them may have ended all.
    if (_isFinished || std::ranges::find(_startedSubWaves, subWave) != _startedSubWaves.end()) return;
    // Listed before its routine exists, so that a second start is refused and IsFieldEmpty sees it
    // even if the routine begins at once.
    _startedSubWaves.push_back(subWave);
    // There it ends with the game.
    subWave->SetRoutine(GameManager::GetInstance().StartRoutine(SubWaveRoutine(shared_from_this(), subWave)));
}

// With no sub-wave started none_of is true, so a wave without enemies counts as empty before its
// start too.
bool Wave::IsFieldEmpty() const { return _currentUnitCount <= 0 && std::ranges::none_of(_startedSubWaves, &SubWave::IsSpawning); }

// ---- its enemies

Routine Wave::SubWaveRoutine(std::shared_ptr<Wave> wave, std::shared_ptr<SubWave> subWave) {
    // The routine holds both by value, so neither can vanish during a wait.
    subWave->Start();
    if (subWave->GetDelay() > 0.0f) co_await Seconds(subWave->GetDelay());
    // HasReachedGoal asks for total >= goal. With a goal of -1, 0 >= -1 would end the loop before
    // the first enemy.
    if (wave->_goalUnitCount < 0) wave->_goalUnitCount = std::numeric_limits<int32_t>::max();

    // The random part is drawn once: an interval of 2 becomes a fixed one between 1.99 and 2.01,
    // and the gap to a sibling grows with each round.
    const bool isAtOnce = subWave->GetInterval() <= 0.0f;
    // Several that begin together drift apart.
    const double interval = isAtOnce ? 0.0 : subWave->GetInterval() + Random::Range(-0.01f, 0.01f);
    while (subWave->IsSpawning() && !wave->HasReachedGoal()) {
        wave->SpawnUnits(*subWave);
        // Ends in the same step as the last enemy. With an interval, the end comes one wait after
        // it.
        if (isAtOnce && wave->HasReachedGoal()) break;
        co_await Seconds(interval);
    }
    // One that was finished from outside, as by FinishWave, isn't reported again.
    if (!subWave->IsFinished()) wave->OnSubWaveFinished(*subWave);
}

// With an interval this spawns once; without one it goes on until a limit is met. With 25 allowed,
// 22 alive and one enemy for each Spawn, three calls succeed and the fourth round returns.
void Wave::SpawnUnits(SubWave& subWave) {
    try {
        int32_t before;
        do {
            if (subWave.IsFinished() || HasReachedGoal() || _currentUnitCount >= _maxUnitCount) return;
            // Spawn raises the total through OnUnitSpawned. If it sends nobody, the total stays
            // the same and the loop ends instead of spinning forever.
            before = _totalUnitCount;
            subWave.Spawn();
        } while (subWave.GetInterval() <= 0.0f && _totalUnitCount > before);
    } catch (...) {
        // Such as a pool that is only being made. The next call may have more luck; without it, nothing would go on.
        Log::CaughtError("SpawnUnits");
    }
}

void Wave::OnSubWaveFinished(SubWave& subWave) { subWave.FinishSpawn(); }

void Wave::OnUnitSpawned(SubWave&, WorldEnemy& unit) {
    // Both counts change before the event, so listeners already see this enemy in them.
    ++_totalUnitCount;
    ++_currentUnitCount;
    (*OnUnitSpawnedEvent)(unit);
}

void Wave::OnUnitDespawned(SubWave&, WorldEnemy& unit) {
    --_currentUnitCount;
    // One that escaped frees its place on the field, but is neither collected nor told to the
    // listeners.
    if (unit.HasEscaped()) return;
    // Stands until the method returns, so it spans the collecting and the listeners' work.
    const PatientChanges changes(GetStage().GetStageType() == EStageType::Normal);
    if (UserClient* user = GetStage().GetUser()) user->GetEnemyCollection().CollectItem(unit.GetId(), 1);
    (*OnUnitDespawnedEvent)(unit);
}
