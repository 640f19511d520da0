/*
 * Turns the wave type written for a dungeon stage into one wave object. GenerateWaveOfType makes
 * the wave and its sub-waves, and GenerateWave then adds the unit counts and the state machine
 * that the types have in common. The Create methods are virtual, so a subclass can put in its own
 * kind of wave and keep the rest.
 */
#include "stages/waves/DungeonStageWaveGenerator.h"

#include "battle/ai/StateMachine.h"
#include "battle/units/WorldEnemy.h"
#include "framework/ContentRules.h"
#include "stages/waves/DungeonBossWave.h"
#include "stages/waves/DungeonWave.h"

void DungeonStageWaveGenerator::Fields(FieldVisitor& fields) {
    WaveGenerator::Fields(fields);
    fields("waveType", _waveType)("subWaves", _subWaves)("isBossInvincible", _isBossInvincible)("bossSubWaves", _bossSubWaves)("luckyWave", _luckyWave);
}

void DungeonStageWaveGenerator::OnFieldsRead() {
    // A lucky wave skips the common checks, as its enemies come from its stage and not from these
    // fields.
    if (_waveType != EWaveType::LuckyWave) WaveGenerator::OnFieldsRead();
    const auto require = [this](bool isRight, std::string_view place, std::string_view problem) { ContentRules::Require(*this, isRight, place, problem); };
    require(_waveType != EWaveType::None, "waveType", "a stage needs its wave");
    // Each list is demanded only by the type that uses it: a boss wave with no subWaves passes.
    require(_waveType != EWaveType::DungeonWave || !_subWaves.empty(), "subWaves", "there should be one");
    require(_waveType != EWaveType::DungeonBossWave || !_bossSubWaves.empty(), "bossSubWaves", "there should be one");
    // Both lists are gone through whatever the type, so entries in the one that isn't used are
    // checked too.
    for (const SubWaveData& subWave : _subWaves) RequireKnownEnemies(subWave, "subWaves");
    for (const SubWaveData& subWave : _bossSubWaves) RequireKnownEnemies(subWave, "bossSubWaves");
}

std::shared_ptr<DungeonWave> DungeonStageWaveGenerator::CreateDungeonWave() const { return std::make_shared<DungeonWave>(); }
std::shared_ptr<DungeonBossWave> DungeonStageWaveGenerator::CreateDungeonBossWave() const { return std::make_shared<DungeonBossWave>(); }
std::shared_ptr<LuckyWave> DungeonStageWaveGenerator::CreateLuckyWave() const { return std::make_shared<LuckyWave>(); }

std::shared_ptr<Wave> DungeonStageWaveGenerator::GenerateWave(int32_t step) const {
    std::shared_ptr<Wave> wave = GenerateWaveOfType(step);
    if (!wave) return nullptr;
    // The counts may follow the sub-waves: a SubWave asks its wave for the goal at each spawn, not
    // in Setup.
    wave->SetUnitCounts(GetMaxUnitCount(), GetGoalUnitCount());
    wave->SetGlobalStateMachineGenerator(GetStateMachineGenerator());
    return wave;
}

std::shared_ptr<Wave> DungeonStageWaveGenerator::GenerateWaveOfType(int32_t step) const {
    switch (_waveType) {
    case EWaveType::DungeonWave: {
        const std::shared_ptr<DungeonWave> wave = CreateDungeonWave();
        wave->SetSubWaves(MakeSubWaves<SubWave>(_subWaves, *wave, step));
        return wave;
    }
    case EWaveType::DungeonBossWave: {
        const std::shared_ptr<DungeonBossWave> wave = CreateDungeonBossWave();
        wave->SetBossInvincible(_isBossInvincible);
        wave->SetSubWaves(MakeSubWaves<SubWave>(_bossSubWaves, *wave, step));
        return wave;
    }
    case EWaveType::LuckyWave: {
        // This sub-wave gets no Setup here, unlike those of the other types. Spawn relies on the
        // wave that Setup stores, so Setup has to come before it starts.
        const std::shared_ptr<LuckyWave> wave = CreateLuckyWave();
        // Set up by its stage, with the enemies that it borrows.
        wave->SetSubWaves({std::make_shared<SubWave>(_luckyWave)});
        return wave;
    }
    default:
        return nullptr;
    }
}
