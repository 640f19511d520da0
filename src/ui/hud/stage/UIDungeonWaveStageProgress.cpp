/*
 * Shows the name of a dungeon stage, a line for each visible record, and the health of its boss.
 * The start of the stage and each spawn of a mortal boss go through FollowBoss, which sets the
 * boss, its health subscription and the visibility of the bar together. UpdateUI builds the lines
 * of the records; HandleStageRecordUpdated only puts new numbers into them.
 */
#include "ui/hud/stage/UIDungeonWaveStageProgress.h"

#include "battle/units/IDamageable.h"
#include "battle/units/WorldEnemy.h"
#include "engine/render/Picture.h"
#include "engine/ui/Image.h"
#include "stages/progress/StageProgresses.h"
#include "stages/stages/DungeonWaveStage.h"
#include "stages/waves/DungeonBossWave.h"
#include "state/UserClient.h"
#include "ui/hud/health/BaseUIHealthBar.h"
#include "ui/hud/stage/UIStageRecord.h"
#include "ui/texts/UITextController.h"

void UIDungeonWaveStageProgress::Fields(FieldVisitor& fields) {
    UIStageProgress::Fields(fields);
    fields("stageNameTxt", _stageNameTxt)("uiStageRecords", _uiStageRecords);
}

DungeonBossWave* UIDungeonWaveStageProgress::GetMortalBossWave() const {
    const auto* stage = dynamic_cast<DungeonWaveStage*>(GetStage());
    auto* wave = stage ? dynamic_cast<DungeonBossWave*>(stage->GetWave()) : nullptr;
    // Null covers three cases at once: another kind of stage, another kind of wave, and a boss
    // that can't be hurt.
    return wave && !wave->IsBossInvincible() ? wave : nullptr;
}

void UIDungeonWaveStageProgress::OnStageStarted() {
    DungeonBossWave* bosses = GetMortalBossWave();
    if (bosses) _whileStarted += bosses->OnBossSpawnedEvent.Add([this] {
        FollowBoss(GetMortalBossWave()->GetBoss());
        // A new boss gets its value set directly, while later changes go through DOUpdateUI.
        if (_boss) GetBossHealthBar()->UpdateUI(_boss->GetDamageable()->GetNormalizedHealth());
    });
    const auto* stage = dynamic_cast<DungeonWaveStage*>(GetStage());
    // A boss wave is only found through a stage, so stage isn't null when GetBoss is called. If
    // neither condition holds, null hides the bar.
    FollowBoss(bosses || (stage && stage->IsDungeonWave()) ? stage->GetBoss() : nullptr);
    UIStageProgress::OnStageStarted();
}

void UIDungeonWaveStageProgress::OnStageFinished() {
    UIStageProgress::OnStageFinished();
    _bossHealthChanged.Reset();
}

void UIDungeonWaveStageProgress::FollowBoss(WorldEnemy* boss) {
    _boss = boss;
    // Dropped before the check for null, so that the previous boss can't move the bar any more.
    _bossHealthChanged.Reset();
    GetBossHealthBar()->GetObject().SetActive(boss != nullptr);
    if (!boss) return;
    const IDamageable* health = boss->GetDamageable();
    _bossHealthChanged = boss->GetDamageable()->OnHealthChangedEvent.Add([this, health](int64_t) { GetBossHealthBar()->DOUpdateUI(health->GetNormalizedHealth()); });
}

void UIDungeonWaveStageProgress::UpdateUI() {
    if (!GetStage()) return;
    _stageNameTxt->SetText(GetStage()->GetLocalizedStageName(true));
    const StageProgress* progress = GetStage()->GetUser()->GetStageProgresses().GetCurrentStageProgress();
    for (size_t i = 0; i < _uiStageRecords.size(); ++i) {
        UIStageRecord& line = *_uiStageRecords[i];
        // Lines and records are matched by index. With 3 lines and 2 records the third line gets
        // null and is hidden; records beyond the last line aren't shown.
        const StageRecord* record = progress && i < progress->GetStageRecords().size() ? &progress->GetStageRecords()[i] : nullptr;
        line.GetObject().SetActive(record && !record->Data.isHidden);
        // Past this point the record exists, because a line without one has just been switched
        // off.
        if (!line.GetObject().IsActive()) continue;
        line.GetIconImg().SetPicture(record->Data.icon);
        line.GetTxt().SetText({record->Data.localizedName.strKey, true, {{StageRecord::STAGE_RECORD_PARAM, record->TotalRecord.ToString()}}});
    }
    if (_boss) GetBossHealthBar()->DOUpdateUI(_boss->GetDamageable()->GetNormalizedHealth());
}

void UIDungeonWaveStageProgress::HandleStageRecordUpdated() {
    const StageProgress* progress = GetStage() ? GetStage()->GetUser()->GetStageProgresses().GetCurrentStageProgress() : nullptr;
    for (size_t i = 0; progress && i < std::min(_uiStageRecords.size(), progress->GetStageRecords().size()); ++i) {
        const StageRecord& record = progress->GetStageRecords()[i];
        // The key and the icon stay as UpdateUI set them. Hidden records are passed over but keep
        // their index, so line i still belongs to record i.
        if (!record.Data.isHidden) _uiStageRecords[i]->GetTxt().SetLocalizationParameterValues({{StageRecord::STAGE_RECORD_PARAM, record.TotalRecord.ToString()}});
    }
}
