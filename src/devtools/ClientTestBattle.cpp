// What a ClientTest does to the battle, and to the program around it.

#include "app/ApplicationManager.h"
#include "app/sound/SoundManager.h"
#include "battle/cameras/Cameras.h"
#include "battle/cameras/ICameraController.h"
#include "battle/effects/IEffectable.h"
#include "battle/effects/IStatusEffect.h"
#include "battle/effects/StatusEffectGenerator.h"
#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "battle/movement/UnitCircularMovement.h"
#include "battle/units/IDamageable.h"
#include "battle/units/IMovement.h"
#include "battle/units/IWorldEquipments.h"
#include "battle/units/WorldEnemy.h"
#include "battle/units/WorldPet.h"
#include "devtools/ClientTest.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/SoundClip.h"
#include "engine/core/Log.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scene.h"
#include "framework/entities/PoolManager.h"
#include "framework/GameLayers.h"
#include "framework/ui/GameUi.h"
#include "game/field/VT_WorldPlayer.h"
#include "game/field/WorldDeathTree.h"
#include "game/summoner/PetSummoner.h"
#include "progression/equipment/Pet.h"
#include "progression/items/Inventory.h"
#include "progression/rewards/RewardManager.h"
#include "progression/skills/ISkill.h"
#include "progression/skills/ISkillCaster.h"
#include "progression/stats/HeroStats.h"
#include "progression/stats/UnitStatNames.h"
#include "records/protocol/ChatMessages.h"
#include "records/values/PacketFields.h"
#include "stages/progress/StageProgresses.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageManager.h"
#include "state/UserClient.h"
#include "ui/hud/health/BaseUIHealthBar.h"

// ---- who is on the field

/// None between two stages.
static VT_WorldPlayer* FindPlayer() {
    // HasInstance is asked first, so that no instance is fetched where there is none. A game that
    // does not run, or a local player of another type, also comes out as null, which leaves the
    // callers one check for all these cases.
    const Game* game = GameManager::HasInstance() ? GameManager::GetInstance().GetGame() : nullptr;
    return game && game->IsRunning() ? dynamic_cast<VT_WorldPlayer*>(game->GetLocalPlayer()) : nullptr;
}

static WorldDeathTree* FindDeathTree() {
    // The tree is reached through the player's summoner. Null when there is no player, and also
    // when the summoner has no tree or one of another type, as the cast gives null for both.
    const VT_WorldPlayer* player = FindPlayer();
    return player ? dynamic_cast<WorldDeathTree*>(player->GetPetSummoner().GetDeathTree()) : nullptr;
}

template <class Unit>
static Unit* FindFirstUnit(LayerMask layers) {
    // The circle lies round the origin and not round the player, so whatever stands outside it is
    // not found.
    static constexpr float WholeWorld = 100.0f;
    for (const Collider* collider : Physics::Get().FindAllInCircle(Vec2(0.0f), WholeWorld, layers)) {
        // Objects on these layers without the component are passed over. The first is the first in
        // the order of the query; nothing here sorts by distance.
        if (auto* unit = collider->GetObject().GetComponent<Unit>()) return unit;
    }
    return nullptr;
}

// ---- stages

void ClientTest::TestStageClear() {
    StageManager& stages = StageManager::GetInstance();
    // A stage already finished, or one about to be replaced by a load, is left alone, so a second
    // press does not finish it twice.
    if (Stage* stage = stages.GetCurrentStage(); stage && !stage->IsFinished() && !stages.IsStageLoading()) stage->FinishStage(true);
}

void ClientTest::TestJumpStage() {
    const Stage* stage = StageManager::GetInstance().GetCurrentStage();
    if (!stage) return;
    StageProgress& progress = *UserClient::GetLocal()->GetStageProgresses().GetStageProgress(stage->GetStageData().GetId());
    // Only the record of the highest step moves; the stage being played goes on. From step 12 with
    // a _stageClear of 1 it asks for 13, and the clamp keeps the result within the steps of this
    // stage.
    progress.SetHighestStep(progress.GetStageData().ClampStep(progress.GetHighestStep() + _stageClear));
}

void ClientTest::TestWaveStart() {
    StageManager& stages = StageManager::GetInstance();
    const Stage* stage = stages.GetCurrentStage();
    // The way back below leads to the normal stage, so this works from no other type, and not
    // while a load is still under way.
    if (!stage || stage->GetStageType() != EStageType::Normal || stages.IsStageLoading()) return;
    StageProgress& progress = *UserClient::GetLocal()->GetStageProgresses().GetStageProgress(stage->GetStageData().GetId());
    // The old value is used and then raised, so presses ask for 0, 1, 2 and so on. The counter
    // itself is not clamped and goes on rising when the step no longer does.
    progress.SetLastStep(progress.GetStageData().ClampStep(_step++));
    stages.ReturnToNormalStageAsync();
}

// ---- the hero, his dead and his tree

void ClientTest::TestRegenSoul() {
    if (WorldDeathTree* tree = FindDeathTree()) tree->AbsorbSoul(_soulGen);
}
void ClientTest::TestConsumeSoul() {
    if (WorldDeathTree* tree = FindDeathTree()) tree->ConsumeSoul(_consumeSoul);
}
void ClientTest::TestDeathTreeFruit() {
    // Always the first slot, whichever fruit hangs there.
    if (WorldDeathTree* tree = FindDeathTree()) tree->GetEquipments()->DeactivateSlot(0);
}

void ClientTest::ResetSkillCoolTime() {
    const VT_WorldPlayer* player = FindPlayer();
    if (!player) return;
    for (ISkill* skill : player->GetSkillCaster()->GetSkillAll()) {
        // The list can hold null for a place without a skill.
        if (skill) skill->UpdateCastTime(true);
    }
}

void ClientTest::TestCadaver() {
    if (const VT_WorldPlayer* player = FindPlayer()) player->GetPetSummoner().SummonCadaverToRandomPoint(false);
}

void ClientTest::TestDestroyCadaverAll() {
    const VT_WorldPlayer* player = FindPlayer();
    std::vector<Vec3> places;
    // The present count is passed as the number to consume, so all of them go. The call wants a
    // list for the places, which nobody reads here.
    if (player) player->GetPetSummoner().ConsumeCadavers(player->GetPetSummoner().GetSummonedCadaverCount(), places);
}

void ClientTest::TestSpeed() {
    const VT_WorldPlayer* player = FindPlayer();
    if (!player) return;
    const UnitStatCollection& stats = player->GetHeroStats().GetStatCollection();
    // The base values are overwritten, not added to. Both fields are 0 unless they have been set,
    // and a 0 is written like any other value.
    stats.GetStatByName(UnitStatNames::AttackRange)->SetBaseValue(_attackRange);
    stats.GetStatByName(UnitStatNames::AttackSpeed)->SetBaseValue(_attackSpeed);
}

void ClientTest::TestMovement() {
    if (const VT_WorldPlayer* player = FindPlayer()) player->GetMovement()->SetDestination(_dest);
}
void ClientTest::TestCircularMovement() {
    // Takes whichever the scene finds first, which need not belong to the player.
    if (auto* movement = Scene::Get().FindFirst<UnitCircularMovement>()) movement->SetDestination(_circularMovementDest);
}

void ClientTest::TestFollowPet() {
    const auto* pet = FindFirstUnit<WorldPet>(GameUtils::Layers::FriendlyFlag);
    const Cameras* cameras = Cameras::GetActiveLevelCameras();
    // Needs a pet on the friendly layer and a camera controller in the active level. Nothing here
    // turns the camera back to the player.
    if (pet && cameras && cameras->GetCameraController()) cameras->GetCameraController()->SetFollow(&pet->GetObject());
}

void ClientTest::TestPooling() {
    VT_WorldPlayer* player = FindPlayer();
    // The cast is also the check of the id: an item that is no pet gives null, and the test ends
    // below.
    auto* pet = dynamic_cast<Pet*>(UserClient::GetLocal()->GetInventory().GetItemById(_petId));
    if (!player || !pet || !_spawn.IsValid()) return;
    // These live on the stack and are passed by address, so the new entity may read them only
    // during the spawn and must not keep the pointer.
    const PetInitializationArgs args(*pet, player->GetPetSummoner());
    GameManager::GetInstance().GetGame()->SpawnGameEntity(_spawn, player->GetTransform().GetPosition(), &args);
    // Comes after the spawn, so the pools are cleared while the new pet is already out.
    PoolManager::GetInstance().ClearAll();
}

// ---- enemies

void ClientTest::TestEnemyDead() {
    // One enemy for each press.
    if (const auto* enemy = FindFirstUnit<WorldEnemy>(GameUtils::Layers::EnemyFlag)) enemy->GetDamageable()->Dead();
}

void ClientTest::ApplyEffects(const std::vector<const StatusEffectGenerator*>& generators) {
    const VT_WorldPlayer* player = FindPlayer();
    auto* enemy = FindFirstUnit<WorldEnemy>(GameUtils::Layers::EnemyFlag);
    // The enemy is needed although the effects go on the player, because it stands as their
    // caster. Without one nothing is applied.
    if (!player || !enemy) return;
    for (const StatusEffectGenerator* generator : generators) {
        // Each generator makes a new effect on every press. The caster is set before the effect is
        // applied, so that it is known from the start.
        const std::shared_ptr<IStatusEffect> effect = generator->GenerateStatusEffect();
        effect->SetCaster(EntityRef<WorldUnit>(enemy));
        player->GetEffectable()->ApplyEffect(effect);
    }
}

// ---- the screen

void ClientTest::TestHealthBar() {
    // From the default 0 the first press gives -0.1, which wraps to a full bar; later ones take
    // off a tenth each. The value moves on even when no bar is found.
    _healthBarFill -= 0.1f;
    if (_healthBarFill < 0.0f) _healthBarFill = 1.0f;
    if (auto* bar = Scene::Get().FindFirst<BaseUIHealthBar>()) bar->DOUpdateUI(_healthBarFill);
}

void ClientTest::TestReward() { GameUi::Get().OpenRewardPopup(RewardManager::NewRewardsFrom(_rewardsPreset, 0).GetShownRewards()); }

void ClientTest::OpenWorldPopup() {
    if (!_worldPopupSpawn.IsValid()) return;
    auto args = std::make_unique<UIPopupArgs>();
    // Has to be filled in before the move below, which leaves args empty.
    args->User = UserClient::GetLocal();
    GameUi::Get().OpenPopup(_worldPopupSpawn, std::move(args));
}

// ---- the program

void ClientTest::TestSpeedUp() { ApplicationManager::GetInstance().SpeedUp(); }
void ClientTest::TestSpeedDown() { ApplicationManager::GetInstance().SpeedDown(); }
// Ends the program; nothing is signed in here.
void ClientTest::TestAuth() { ApplicationManager::GetInstance().Quit(); }

void ClientTest::TestSound() {
    SoundManager::GetInstance().PlayMusic(_musicClip);
    SoundManager::GetInstance().PlaySound(_soundClip);
}

void ClientTest::FindAudioClip() {
    // Goes through the roots of all levels of the scene and logs the path of each clip with the
    // name of its object. Sources without a clip are listed too, as they have no path to ask for.
    for (const auto& level : Scene::Get().GetLevels()) {
        for (const auto& root : level->GetRoots()) {
            for (const AudioSource* source : root->GetComponentsBelow<AudioSource>())
                Log::Error((source->GetClip() ? source->GetClip()->GetPath() : "no clip") + " // " + source->GetObject().GetName());
        }
    }
}

void ClientTest::TestNumber() {
    _testNumberResult = _testNumberA - _testNumberB;
    Log::Info(_testNumberA.ToStringNumberOnly() + " - " + _testNumberB.ToStringNumberOnly() + " = " + _testNumberResult.ToStringNumberOnly());
}

void ClientTest::TestChatKr() {
    // Nothing is sent: the message is written into a packet and read back from the same one. The
    // outcome is judged by comparing the logged line with _chatMsg.
    Packet packet(SendChatRequest::PacketId);
    WritePacket(packet, SendChatRequest{_chatMsg});
    SendChatRequest copy;
    ReadPacket(packet, copy);
    Log::Info(copy.Message);
}
