/*
 * Feeds quests from what happens in battle. Each Watch keeps its subscriptions in _whileActive and
 * either adds to the progress per event or sets it from the present state. Where the state can
 * already fulfil the quest, it is read before subscribing.
 */
#include "content/quests/BattleObjectives.h"

#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "battle/units/IPlayerGo.h"
#include "framework/ui/GameUi.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "progression/skills/ISkillCaster.h"
#include "progression/skills/SkillEquipments.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/StageSettings.h"
#include "stages/stages/Stage.h"
#include "stages/waves/Wave.h"
#include "state/PatientChanges.h"
#include "state/UserClient.h"

void EnemyKillQuestObjectives::Watch() {
    _whileActive += Wave::OnUnitDespawnedEvent->Add([this](WorldEnemy&) { Add(1); });
}

void SkillCastQuestObjectives::Watch() {
    // Each stage has a hero of its own on the field, or the same one anew.
    _whileActive += Game::OnRunEvent->Add([this] { Activate(); });
    // Without a running game or a caster nothing is counted yet; the subscription above tries
    // again at the next run.
    const Game* game = GameManager::HasInstance() ? GameManager::GetInstance().GetGame() : nullptr;
    const IPlayerGo* hero = game && game->IsRunning() ? game->GetLocalPlayer() : nullptr;
    if (ISkillCaster* caster = hero ? hero->GetSkillCaster() : nullptr) _whileActive += caster->OnSkillCastStartedEvent.Add([this] {
        // It has a name so that it lives until Add is done.
        const PatientChanges changes(true);
        Add(1);
    });
}

// The highest step is read again rather than counted up, so clearing a stage that doesn't raise it
// changes nothing.
void StageClearQuestObjectives::Watch() {
    SetCurrentProgress(GetUser().GetUserStats().GetHighestStageStep());
    _whileActive += Stage::OnStageFinishedEvent->Add([this](bool isClear, IStage&) {
        if (isClear) SetCurrentProgress(GetUser().GetUserStats().GetHighestStageStep());
    });
}

void StageAutoQuestObjectives::Watch() {
    // Being in this mode already is worth 1; after that, each switching on adds one more.
    if (GetUser().GetStageProgresses().GetStageSettings().GetStageMode() == EStageMode::Next) SetCurrentProgress(1);
    _whileActive += GameUi::OnStageAutoToggledEvent->Add([this](bool isOn) {
        if (isOn) Add(1);
    });
}

void SkillAutoQuestObjectives::Watch() {
    SkillEquipments& skills = GetUser().GetHero().GetSkillEquipments();
    // Starts at 1 or 0, but the callback just sets 1: switching Auto off later doesn't take the
    // progress back.
    SetCurrentProgress(skills.GetCastMode() == ESkillCastMode::Auto ? 1 : 0);
    _whileActive += skills.OnSkillCastModeChangedEvent.Add([this, &skills] {
        if (skills.GetCastMode() == ESkillCastMode::Auto) SetCurrentProgress(1);
    });
}
