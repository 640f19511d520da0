#pragma once

#include "battle/ai/StateMachine.h"
#include "battle/entities/EntityRef.h"
#include "battle/units/WorldUnit.h"
#include "framework/Singleton.h"
#include "framework/entities/EntitySpawn.h"

#include <vector>

class Animator;
class CameraController;
class ItemSkill;
class TestUnit;
class UIBattleTest;
class UICommonTest;
class UIGridTest;
class WorldEnemy;
class WorldHero;

/// For those who draw and tune units: all of them on a grid, each in motion, and a hero who tries his skills on a
/// scarecrow. The field around them is that of a Skirmish. The panels lead it.
class TestSceneController final : public Singleton<TestSceneController> {
public:
    enum class ETestMode { None, Grid, Battle };
    enum class ETestGroup { None, Pet, NormalEnemy, DungeonEnemy, Fruit };

    /// What can be seen: the grid, or the battle.
    void SetTestMode(ETestMode mode);
    /// One kind of units at a time lies on the grid.
    void ActivateObjects(ETestGroup group);
    /// Of the units that lie there now.
    std::vector<Animator*> GetActivatedAnimatorAll() const;
    void ZoomCamera(float change);

    /// The shape of the tree; does nothing where it has no such one.
    void ChangeEvolution(int32_t level);
    int32_t GetEvolutionLevel() const;

    // All skills of the hero at once, as often as their counters allow.
    void LevelUpUpHeroSkillAll();
    void AwakeningUpHeroSkillAll();
    int32_t GetHeroSkillLevel() const { return _heroSkillLevel; }
    int32_t GetHeroSkillAwakening() const { return _heroSkillAwakening; }
    /// In the order of their files.
    std::vector<ItemSkill*> GetHeroSkillAll() const;

    /// None before the field is there.
    WorldHero* GetHero() const { return _hero.Get(); }
    void AttackScarecrow();
    void CastAtScarecrow(ItemSkill& skill);

    void Fields(FieldVisitor& fields) override;
    void OnStart() override { StartRoutine(BeginRoutine()); }
    void OnUpdate() override;

private:
    Routine BeginRoutine();
    void BeginBattle();
    void EndBattle();
    void PutScarecrowBack();

    SceneObject* GetGroupContainer(ETestGroup group) const;
    Vec2 GetGridSize(ETestGroup group) const;
    static void Fill(SceneObject& container, ETestGroup group);
    void LayOut(SceneObject& container, Vec2 cell) const;

    Ref<SceneObject> _gridContainer;
    /// What only the battle shows, besides the hero and the scarecrow.
    Ref<SceneObject> _battleContainer;
    Ref<UICommonTest> _uiCommonTest;
    Ref<UIGridTest> _uiGridTest;
    Ref<UIBattleTest> _uiBattleTest;
    Ref<CameraController> _cameraController;

    EntitySpawn _scarecrowSpawn;
    Vec3 _scarecrowTestUnitPoint{2.5f, -2.0f, 0.0f};
    const StateMachineGeneratorT<WorldEnemy>* _enemyBattleStateMachineGenerator = nullptr;
    /// Of the hero, by the keys W, A, S and D.
    float _battleTestUnitMoveSpeed = 3.0f;

    // A row holds one more than its last column says.
    float _startX = 0.0f;
    float _startY = 0.0f;
    int32_t _maxColumn = 4;
    Vec2 _petGridSize{1.0f};
    Vec2 _normalEnemyGridSize{1.0f};
    Vec2 _dungeonEnemyGridSize{1.0f};
    Vec2 _fruitGridSize{1.0f};

    ETestMode _testMode = ETestMode::None;
    ETestGroup _activatedTestGroup = ETestGroup::None;
    Ref<WorldHero> _hero;
    Ref<TestUnit> _heroTestUnit;
    EntityRef<WorldUnit> _scarecrow;
    int32_t _heroSkillLevel = 0;
    int32_t _heroSkillAwakening = 0;
};
