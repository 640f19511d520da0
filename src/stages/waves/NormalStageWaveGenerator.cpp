/*
 * Chooses and builds the wave of a step: a rush at each multiple of _rushWaveInterval, a wander
 * wave at the others. Each kind gets its own limits, sub-waves and state machine, and a rush also
 * gets a boss sub-wave, which its wave holds back until the crowd has fallen.
 */
#include "stages/waves/NormalStageWaveGenerator.h"

#include "battle/ai/StateMachine.h"
#include "battle/units/WorldEnemy.h"
#include "framework/ContentRules.h"
#include "stages/waves/NormalRushWave.h"
#include "stages/waves/NormalWanderWave.h"

#include <algorithm>

void NormalStageWaveGenerator::Fields(FieldVisitor& fields) {
    WaveGenerator::Fields(fields);
    fields("rushWaveInterval", _rushWaveInterval)("wanderMaxUnitCount", _wanderMaxUnitCount)("wanderGoalUnitCount", _wanderGoalUnitCount);
    fields("wanderGoalKillCounts", _wanderGoalKillCounts)("wanderStateMachineGenerator", _wanderStateMachineGenerator)("wanderSubWaves", _wanderSubWaves);
    fields("hasSpecialRushStep", _hasSpecialRushStep)("specialRushMaxUnitCounts", _specialRushMaxUnitCounts);
    fields("specialRushGoalUnitCounts", _specialRushGoalUnitCounts)("rushMaxUnitCount", _rushMaxUnitCount)("rushGoalUnitCount", _rushGoalUnitCount);
    fields("rushStateMachineGenerator", _rushStateMachineGenerator)("rushSubWaves", _rushSubWaves)("rushBossSubWave", _rushBossSubWave);
    fields("bosses", _bosses);
    fields("bossWaveStartMessageSpawn", _bossWaveStartMessageSpawn);
}

void NormalStageWaveGenerator::OnFieldsRead() {
    WaveGenerator::OnFieldsRead();
    const auto require = [this](bool isRight, std::string_view place, std::string_view problem) { ContentRules::Require(*this, isRight, place, problem); };
    require(!_wanderSubWaves.empty(), "wanderSubWaves", "there should be one");
    for (const WanderSubWaveData& subWave : _wanderSubWaves) RequireKnownEnemies(subWave, "wanderSubWaves");
    // With an interval below 1, IsRushStep would be false for every step and no rush would come.
    require(_rushWaveInterval >= 1, "rushWaveInterval", "should be 1 or more");
    require(!_rushSubWaves.empty(), "rushSubWaves", "there should be one");
    for (const SubWaveData& subWave : _rushSubWaves) RequireKnownEnemies(subWave, "rushSubWaves");
    // GenerateRushWave puts the chosen boss into the first unit only; a second one would keep the
    // spawn written for it.
    require(_rushBossSubWave.units.size() == 1, "rushBossSubWave", "a boss comes alone: there should be one unit");
    require(!_hasSpecialRushStep || (!_specialRushMaxUnitCounts.empty() && !_specialRushGoalUnitCounts.empty()), "hasSpecialRushStep", "needs both lists");
}

std::shared_ptr<NormalWanderWave> NormalStageWaveGenerator::CreateNormalWanderWave() const { return std::make_shared<NormalWanderWave>(); }
std::shared_ptr<NormalRushWave> NormalStageWaveGenerator::CreateNormalRushWave() const { return std::make_shared<NormalRushWave>(); }

std::shared_ptr<Wave> NormalStageWaveGenerator::GenerateWave(int32_t step) const { return IsRushStep(step) ? GenerateRushWave(step) : GenerateWanderWave(step); }

/// The value at this place, or the last one.
static int32_t GetAtMost(const std::vector<int32_t>& values, int32_t index, int32_t otherwise) {
    if (values.empty()) return otherwise;
    // The index is held inside the list: with 10, 20 and 30, index 5 gives 30 and index -1 gives
    // 10.
    return values[static_cast<size_t>(std::clamp<int64_t>(index, 0, std::ssize(values) - 1))];
}

std::shared_ptr<Wave> NormalStageWaveGenerator::GenerateWanderWave(int32_t step) const {
    const std::shared_ptr<NormalWanderWave> wave = CreateNormalWanderWave();
    // Step 3 takes entry 3. Without a list the goal is 0, so the first despawn can already clear
    // the stage if the player wants to go on.
    wave->SetGoalKillCount(GetAtMost(_wanderGoalKillCounts, step, 0));
    wave->SetUnitCounts(_wanderMaxUnitCount, _wanderGoalUnitCount);
    wave->SetSubWaves(MakeSubWaves<WanderSubWave>(_wanderSubWaves, *wave, step));
    wave->SetGlobalStateMachineGenerator(_wanderStateMachineGenerator);
    return wave;
}

std::shared_ptr<Wave> NormalStageWaveGenerator::GenerateRushWave(int32_t step) const {
    const std::shared_ptr<NormalRushWave> wave = CreateNormalRushWave();
    // Rushes count from 0 here: with an interval of 5, step 5 gives 0 and step 10 gives 1.
    const int32_t rush = step / _rushWaveInterval - 1;
    // The usual counts stand in for a list that is empty.
    if (_hasSpecialRushStep) wave->SetUnitCounts(GetAtMost(_specialRushMaxUnitCounts, rush, _rushMaxUnitCount), GetAtMost(_specialRushGoalUnitCounts, rush, _rushGoalUnitCount));
    else wave->SetUnitCounts(_rushMaxUnitCount, _rushGoalUnitCount);
    wave->SetSubWaves(MakeSubWaves<SubWave>(_rushSubWaves, *wave, step));

    // The sub-wave holds its own copy of the data, so changing its unit below leaves the authored
    // one as it is for later steps.
    const auto boss = std::make_shared<SubWave>(_rushBossSubWave);
    const std::vector<StageWaveEnemy>& bosses = _bosses.empty() ? GetEnemies() : _bosses;
    // The bosses take turns. With an interval of 5 and three bosses, step 5 gives 4 / 5 = 0, step
    // 10 gives 1, and step 20 gives 3, which is 0 again.
    if (!boss->GetUnits().empty() && !bosses.empty()) boss->GetUnits().front().spawn = bosses[static_cast<size_t>((step - 1) / _rushWaveInterval) % bosses.size()].spawn;
    // Setup has to follow the change of spawn, because it finds the stats by that spawn. It gets
    // the list the boss was taken from, so that he is found in it.
    boss->Setup(*wave, step, bosses);
    wave->SetBossSubWave(boss);

    wave->SetGlobalStateMachineGenerator(_rushStateMachineGenerator);
    wave->SetBossMessage(_bossWaveStartMessageSpawn);
    return wave;
}
