#pragma once

#include "stages/waves/WaveGenerator.h"

class DungeonBossWave;
class DungeonWave;
class LuckyWave;

/// The waves of dungeons: a crowd, bosses one after the other, or whatever a lucky stage borrows.
class DungeonStageWaveGenerator : public WaveGenerator {
public:
    enum class EWaveType { None, DungeonWave, DungeonBossWave, LuckyWave };

    /// None for the type None.
    std::shared_ptr<Wave> GenerateWave(int32_t step) const override;

    const std::vector<SubWaveData>& GetBossSubWaves() const { return _bossSubWaves; }

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

protected:
    virtual std::shared_ptr<DungeonWave> CreateDungeonWave() const;
    virtual std::shared_ptr<DungeonBossWave> CreateDungeonBossWave() const;
    virtual std::shared_ptr<LuckyWave> CreateLuckyWave() const;

private:
    std::shared_ptr<Wave> GenerateWaveOfType(int32_t step) const;

    EWaveType _waveType = EWaveType::None;
    std::vector<SubWaveData> _subWaves;
    /// Nothing but the time ends a run then.
    bool _isBossInvincible = false;
    std::vector<SubWaveData> _bossSubWaves;
    SubWaveData _luckyWave;
};
