#pragma once

#include "devtools/ITest.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "framework/entities/EntitySpawn.h"
#include "progression/rewards/RewardsPreset.h"
#include "records/values/FlexibleNumber.h"

#include <vector>

class Collection;
class Equipments;
class LevelSystem;
class SoundClip;
class StatusEffectGenerator;

/// Below a TestManager, whose keys call most of this; buttons of a level can call any of it as their action. Gives the
/// player what he would have to earn, and does to the battle what else takes long to happen. Nothing is paid or checked.
class ClientTest final : public Component, public ITest {
public:
    void StartTest() override {}
    void Fields(FieldVisitor& fields) override;

    // ---- the player
    void TestAddPlayerExp();
    void TestDeathTreeExp();
    void TestAddCurrency();
    void TestAcquireSkill();
    void TestAcquireFruit();
    void TestAcquireEquipment();
    void TestAcquireCostume();
    void TestAcquirePet();
    /// All of the next grade; after the last one nothing. So do the other two.
    void TestEquipSkill();
    void TestEquipBranchFruit();
    void TestEquipPet();
    void TestClearGuideQuest();
    void TestTutorialStepCompleted();
    void TestDay();
    void TestBonusReward();
    void TestEvent();
    void TestWorldBoss();
    void SaveLocal();
    /// So many of each.
    static void GainAll(const Collection& items, int64_t amount);
    // Of the row under the mouse.
    void TestAddItemOnMousePoint();
    void TestLevelUpOnMousePoint();

    // ---- the battle
    void TestStageClear();
    /// Opens further steps.
    void TestJumpStage();
    /// Plays one step after the other.
    void TestWaveStart();
    void TestRegenSoul();
    void TestConsumeSoul();
    void ResetSkillCoolTime();
    void TestCadaver();
    void TestDestroyCadaverAll();
    void TestEnemyDead();
    void TestSpeed();
    void TestStatusEffect() { ApplyEffects(_statusEffectGenerators); }
    void TestStatusEffect2() { ApplyEffects(_statusEffectGenerators2); }
    void TestDeathTreeFruit();
    void TestPooling();
    void TestMovement();
    void TestCircularMovement();
    void TestFollowPet();

    // ---- the program
    void TestSpeedUp();
    void TestSpeedDown();
    void HandlePlusBtnClicked() { TestSpeedUp(); }
    void HandleMinusBtnClicked() { TestSpeedDown(); }
    void TestHealthBar();
    void TestSound();
    void TestReward();
    void OpenWorldPopup();
    void TestNumber();
    /// Whether a line of the chat comes through a message as it went in.
    void TestChatKr();
    void FindAudioClip();
    void TestAuth();

private:
    void AddExp(LevelSystem& levels) const;
    static void EquipNextGrade(int32_t& lastGrade, Equipments& equipments, const Collection& items);
    static void ApplyEffects(const std::vector<const StatusEffectGenerator*>& generators);

    double _expM = 10.0;
    /// 0: a random one.
    int64_t _gainAmount = 0;
    uint32_t _eventId = 0;
    uint32_t _worldBossId = 1;

    int32_t _stageClear = 1;
    int32_t _step = 0;
    int32_t _soulGen = 2;
    int32_t _consumeSoul = 10;
    float _attackRange = 0.0f;
    float _attackSpeed = 0.0f;
    std::vector<const StatusEffectGenerator*> _statusEffectGenerators;
    std::vector<const StatusEffectGenerator*> _statusEffectGenerators2;
    EntitySpawn _spawn;
    uint32_t _petId = 0;
    Vec3 _dest{0.0f};
    Vec3 _circularMovementDest{0.0f};

    float _healthBarFill = 0.0f;
    const SoundClip* _musicClip = nullptr;
    const SoundClip* _soundClip = nullptr;
    RewardsPreset _rewardsPreset;
    EntitySpawn _worldPopupSpawn;
    FlexibleNumber _testNumberA;
    FlexibleNumber _testNumberB;
    FlexibleNumber _testNumberResult;
    std::string _chatMsg;

    int32_t _lastSkillGrade = -1;
    int32_t _lastFruitGrade = -1;
    int32_t _lastPetGrade = -1;
};
