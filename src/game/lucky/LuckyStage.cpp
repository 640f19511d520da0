/*
 * Runs a chain of battles in which the player wears drawn items against enemies borrowed from
 * another stage. StartStage launches a routine that swaps the equipment and waits for loading;
 * Begin then builds the wave and starts the fight. After a clear, FinishStage loads the next step;
 * after a loss it gives the player's things back, and Exit deals with the other ways out. All
 * steps share the collection and the panel, and a filled collection means that a run is on.
 */
#include "game/lucky/LuckyStage.h"

#include "battle/game/Game.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/scene/SceneObject.h"
#include "framework/addressables/AddressablesManager.h"
#include "framework/GameTags.h"
#include "framework/ui/GameUi.h"
#include "game/lucky/LuckyStageEquipmentsCollection.h"
#include "game/lucky/UILuckyStageStatus_PopupArgs.h"
#include "game/tree/DeathTreePowerTracer.h"
#include "progression/equipment/Equipments.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "progression/skills/ItemSkill.h"
#include "progression/skills/SkillEquipments.h"
#include "progression/stats/HeroPowerTracer.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/rewards/LuckyStageRewardHandler.h"
#include "stages/stages/StageGenerator.h"
#include "stages/stages/StageManager.h"
#include "stages/waves/DungeonStageWaveGenerator.h"
#include "stages/waves/DungeonWave.h"
#include "stages/waves/SubWave.h"
#include "stages/worlds/WorldData.h"
#include "stages/worlds/WorldManager.h"
#include "stages/worlds/WorldManagerSettings.h"
#include "state/UserClient.h"

/// From the first step of a run to its end: as long as it is there, the player's own things are put away.
static SharedState<std::unique_ptr<LuckyStageEquipmentsCollection>> equipmentsCollection;
/// The choices that the player has during a run.
static SharedState<Ref<SceneObject>> panel;

const LuckyStageEquipmentsCollection* LuckyStage::GetLuckyEquipmentsCollection() { return equipmentsCollection->get(); }

// ---- what is worn

static void SetEquippingEnabled(bool isEnabled) { *Equipments::IsGlobalEnabled = *EquipmentPresets::IsGlobalEnabled = isEnabled; }

void LuckyStage::SwapEquipments() {
    // Equipping is on only while this code changes things, and goes off again at the end for the
    // battle.
    SetEquippingEnabled(true);
    *EquipmentPresets::IsReplicationEnabled = false;
    // Kept until the end of the method, because its ids are still needed after the new draw.
    const std::unique_ptr<LuckyStageEquipmentsCollection> before = std::move(*equipmentsCollection);
    *equipmentsCollection = std::make_unique<LuckyStageEquipmentsCollection>(*GetUser());
    (*equipmentsCollection)->Setup();
    (*equipmentsCollection)->EquipLuckyAll();
    // EquipLuckyAll has just noted the last step's draw as the player's own. Say he wore item 7
    // and step 1 drew 12: step 2 notes 12, and this copy brings 7 back.
    if (before) (*equipmentsCollection)->CopyOldEquipmentIdsFrom(before->GetLuckyEquipments());
    SetEquippingEnabled(false);
}

bool LuckyStage::RevertEquipments() {
    // Moving it out empties the shared pointer, so a second call returns false and changes
    // nothing.
    const std::unique_ptr<LuckyStageEquipmentsCollection> borrowed = std::move(*equipmentsCollection);
    if (!borrowed) return false;
    // The run ends here, so PayBrokenRun must not find a step left over from it.
    GetProgress().SetUnpaidStep(0);
    // Stays on afterwards, unlike in SwapEquipments.
    SetEquippingEnabled(true);
    borrowed->EquipRevertAll();
    *EquipmentPresets::IsReplicationEnabled = true;
    if (*panel) (*panel)->Destroy();
    // Nobody has heard how strong he is with his own things. Between two battles the next one tells.
    if (GetUser()->GetPlayerGo()) {
        GetUser()->GetUserStats().HandleHeroPowerChanged(*HeroPowerTracer::HeroPower);
        GetUser()->GetUserStats().HandleDeathTreePowerChanged(*DeathTreePowerTracer::DeathTreePower);
    }
    return true;
}

// ---- the start

// Its wave comes with the enemies that it borrows.
void LuckyStage::Setup(Game& game) { Stage::Setup(game); }

void LuckyStage::StartStage() { StageManager::GetInstance().StartRoutine(StartStageRoutine(this)); }

// Static and with a Ref, because the stage may go away while the routine waits.
Routine LuckyStage::StartStageRoutine(Ref<LuckyStage> stage) {
    // No collection means the first step of a run, so the entry is used up and the old rewards are
    // cleared once, not at each step.
    if (!*equipmentsCollection) {
        WorldManager::GetInstance().GetLoadedWorld()->ConsumeEnter();
        stage->GetUser()->GetStageProgresses().GetCurrentStageProgress()->ClearAcquiredStageRewards();
    }
    // Comes before the waits, so that an Exit during them finds a collection to revert.
    stage->SwapEquipments();

    const auto& targets = stage->GetStageData().luckyStageSpawns;
    // A copy, since it is used again after the waits, when the stage and its data may have gone.
    const StageData::LuckyStageSpawn target = targets.at(static_cast<size_t>(Random::Range(0, static_cast<int32_t>(targets.size()))));
    if (AddressablesAssetLoader* loader = AddressablesManager::GetInstance().GetActiveAssetLoader()) co_await loader->LoadAssetAsync(target.loadAssetArgs);
    // Whatever is being loaded now, be it this stage itself. Any other one takes its place.
    co_await Until([] { return !StageManager::GetInstance().IsStageLoading(); });
    // Checked before the stage is touched again: it may have gone, or another may be current.
    if (!stage || StageManager::GetInstance().GetCurrentStage() != stage.Get()) co_return;
    try {
        stage->Begin(target);
    } catch (...) {
        // The player can't stay on an empty field.
        Log::CaughtError("LuckyStage");
        stage->GoOn();
    }
}

void LuckyStage::Begin(const StageData::LuckyStageSpawn& target) {
    MakeWave(target);
    ShowLuck();
    // Named with its class, because the plain call would launch the routine again. The wave is
    // already set.
    DungeonWaveStage::StartStage();
    for (const EquipmentSlot& slot : GetUser()->GetHero().GetSkillEquipments().GetSlotAll()) {
        if (auto* skill = dynamic_cast<ItemSkill*>(slot.GetEquipment())) skill->UpdateCastTime(true);
    }
}

// The first world whose stage at this difficulty has the id wins; null when none has.
const WaveGenerator* LuckyStage::FindWaveGenerator(uint32_t stageId, int32_t difficulty) {
    for (const WorldData* world : WorldManager::GetInstance().GetSettings().GetWorlds()) {
        const BaseStageGenerator* generator = world->GetStageGenerator(difficulty);
        if (generator && generator->GetStageData().GetId() == stageId) return generator->GetStageData().waveGenerator;
    }
    return nullptr;
}

void LuckyStage::MakeWave(const StageData::LuckyStageSpawn& target) {
    const auto wave = std::dynamic_pointer_cast<LuckyWave>(GetStageData().waveGenerator->GenerateWave(GetStep()));
    const WaveGenerator* generator = FindWaveGenerator(target.stageId, target.difficulty);
    // Ends in the catch of StartStageRoutine, before any wave is set.
    if (!wave || !generator) throw std::logic_error("LuckyStage :: its data has no lucky wave, or nobody to borrow");
    SubWave& subWave = *wave->GetSubWaves().front();
    // Only the goal is borrowed; the maximum stays that of the lucky wave. A goal of 0 changes
    // neither.
    if (generator->GetGoalUnitCount() > 0) wave->SetUnitCounts(wave->GetMaxUnitCount(), generator->GetGoalUnitCount());
    // Has to follow the borrowed goal, which decides whether this is a boss wave and so whether
    // the unit below becomes Large.
    wave->SetBossWave(wave->GetGoalUnitCount() == Wave::BOSS_GOAL_UNIT_COUNT);
    if (const auto* dungeon = dynamic_cast<const DungeonStageWaveGenerator*>(generator)) {
        wave->SetGlobalStateMachineGenerator(dungeon->GetStateMachineGenerator());
        if (!dungeon->GetBossSubWaves().empty()) subWave.TakePlaceOf(dungeon->GetBossSubWaves().front());
    }
    const std::vector<StageWaveEnemy>& enemies = generator->GetEnemies();
    // All of one kind.
    std::vector<StageWaveSpawn>& units = subWave.GetUnits();
    // Cuts several entries down to the first, or adds one to an empty list, so front() is there in
    // either case.
    units.resize(1);
    units.front().spawn = enemies.at(static_cast<size_t>(Random::Range(0, static_cast<int32_t>(enemies.size())))).spawn;
    if (wave->IsBossWave()) units.front().unitType = EUnitScaleType::Large;
    // Comes once spawn and size are chosen, and SetWave gets the wave when it is complete.
    subWave.Setup(*wave, GetStep(), enemies);
    SetWave(wave);
}

void LuckyStage::ShowLuck() {
    if (!GetStageSettings().GetLuckyStageUISkip()) {
        auto args = std::make_unique<UILuckyStageStatus_PopupArgs>();
        args->User = GetUser();
        args->RunningStage = this;
        GameUi::Get().OpenPopup(GetStageData().luckyStagePopupSpawn, std::move(args));
    }
    // Made once for a run: later steps find it here, and RevertEquipments destroys it. The setting
    // that skips the popup doesn't skip this.
    if (!*panel) *panel = GameUi::Get().CreatePanel(GetStageData().luckyStagePanel, GameUtils::Tags::StaticCanvas);
}

// ---- the end

void LuckyStage::FinishStage(bool isClear) {
    if (!IsRunning()) return;
    StageManager::GetInstance().FinishTimer();
    GetWave()->FinishWave(true);
    Stage::FinishStage(isClear);
    if (isClear) {
        // Clearing step 4 notes 5. It is noted before the load, so that a run broken off from here
        // on can still be paid.
        GetProgress().SetUnpaidStep(GetStep() + 1);
        return LoadNextStep();
    }
    // Empties the collection, so the Exit that follows a loss has nothing to revert and pays
    // nothing.
    RevertEquipments();
    GoOn();
}

void LuckyStage::PayBrokenRun(Game& game) {
    const UserClient& user = *game.GetLocalUser();
    for (const WorldProgress* world : user.GetWorldProgresses().GetWorldProgressesByType(EStageType::Lucky)) {
        const BaseStageGenerator& generator = world->GetData().GetStageGenerator();
        // Made only to reach the progress and the reward handler of this world; it is set up but
        // not started.
        const auto stage = std::dynamic_pointer_cast<LuckyStage>(generator.GenerateStage(generator.GetStageData().startStep));
        if (!stage) continue;
        stage->Setup(game);
        const int32_t step = stage->GetProgress().GetUnpaidStep();
        if (step == 0) continue;
        // Cleared before the payment, so the same note isn't paid again at a later start.
        stage->GetProgress().SetUnpaidStep(0);
        if (auto* rewards = dynamic_cast<LuckyStageRewardHandler*>(&stage->GetRewardHandler())) rewards->PayRun(step);
    }
}

void LuckyStage::LoadNextStep() {
    GameUi::Get().ShowMessage({"Stage_Clear", true}, GetStageData().stageClearSpawn);
    StageManager& manager = StageManager::GetInstance();
    // The player may be on his way out.
    if (manager.IsStageLoading()) return;
    const WorldProgress& world = *WorldManager::GetInstance().GetLoadedWorld();
    manager.LoadStageAsync(*GetUser(), world.GetId(), world.FindDifficulty(GetId()), GetStep() + 1);
    // True only if the load is under way. Otherwise the next Exit ends the run and pays for it.
    _leadsOn = manager.IsStageLoading();
}

// Before any load takes the game down; once more when that load has failed, and another one takes its place.
void LuckyStage::Exit() {
    Stage::Exit();
    // The exchange lets one Exit pass, that of the next step's load. If the load fails, the second
    // Exit finds the flag down, reverts and pays. Leaving during step 4 pays with 4, and after
    // clearing it with 5.
    if (std::exchange(_leadsOn, false) || !RevertEquipments()) return;
    // Neither lost nor led on: it never started, or was cleared and what came then was something else.
    if (auto* rewards = dynamic_cast<LuckyStageRewardHandler*>(&GetRewardHandler())) rewards->PayRun(IsClear() ? GetStep() + 1 : GetStep());
}
