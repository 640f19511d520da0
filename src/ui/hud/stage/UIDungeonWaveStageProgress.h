#pragma once

#include "battle/entities/EntityRef.h"
#include "ui/hud/stage/UIStageProgress.h"

class DungeonBossWave;
class DungeonWaveStage;
class UIStageRecord;
class UITextController;
class WorldEnemy;

/// Of a dungeon: its name, its records, and the boss who has to fall. One serves all steps of a run.
class UIDungeonWaveStageProgress final : public UIStageProgress {
public:
    void OnStageStarted() override;
    void OnStageFinished() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void UpdateUI() override;
    void HandleStageRecordUpdated() override;

private:
    /// None where only the time counts.
    DungeonBossWave* GetMortalBossWave() const;
    void FollowBoss(WorldEnemy* boss);

    Ref<UITextController> _stageNameTxt;
    std::vector<Ref<UIStageRecord>> _uiStageRecords;
    EntityRef<WorldEnemy> _boss;
    Subscription _bossHealthChanged;
};
