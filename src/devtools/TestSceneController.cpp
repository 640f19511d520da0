/*
 * Runs a scene with two modes that share one hero: a grid of figures, filled per group when first
 * shown, and a battle against a scarecrow. The start routine waits for a running game, takes its
 * local player as the hero and opens the pet grid. Every change of mode first clears the old
 * battle away, then sets up a new one if that is asked for. Until the hero is known, mode changes
 * and movement do nothing.
 */
#include "devtools/TestSceneController.h"

#include "battle/ai/EnemyAI.h"
#include "battle/cameras/CameraController.h"
#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "battle/units/IAttack.h"
#include "battle/units/IMovement.h"
#include "battle/units/IPlayerGo.h"
#include "battle/units/WorldEnemy.h"
#include "battle/units/WorldHero.h"
#include "battle/units/WorldPet.h"
#include "devtools/TestUnit.h"
#include "devtools/UIBattleTest.h"
#include "devtools/UICommonTest.h"
#include "devtools/UIGridTest.h"
#include "engine/animation/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/render/SpriteRenderer.h"
#include "game/VT_Collections.h"
#include "game/field/WorldDeathTree.h"
#include "game/summoner/PetSummoner.h"
#include "game/tree/DeathTree.h"
#include "progression/growth/EvolutionSystem.h"
#include "progression/items/Inventory.h"
#include "progression/skills/ItemSkill.h"
#include "records/state/HeroRecords.h"
#include "state/UserClient.h"

static constexpr Vec3 HeroPoint{0.0f, -2.0f, 0.0f};
static constexpr int32_t MostSkillLevels = 1000;
static constexpr int32_t MostSkillAwakenings = 3;

void TestSceneController::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    fields("gridContainer", _gridContainer)("battleContainer", _battleContainer)("cameraController", _cameraController);
    fields("uiCommonTest", _uiCommonTest)("uiGridTest", _uiGridTest)("uiBattleTest", _uiBattleTest);
    fields("scarecrowSpawn", _scarecrowSpawn)("scarecrowTestUnitPoint", _scarecrowTestUnitPoint);
    fields("enemyBattleStateMachineGenerator", _enemyBattleStateMachineGenerator)("battleTestUnitMoveSpeed", _battleTestUnitMoveSpeed);
    fields("startX", _startX)("startY", _startY)("maxColumn", _maxColumn)("petGridSize", _petGridSize)("normalEnemyGridSize", _normalEnemyGridSize);
    fields("dungeonEnemyGridSize", _dungeonEnemyGridSize)("fruitGridSize", _fruitGridSize);
}

Routine TestSceneController::BeginRoutine() {
    // The field brings the hero, and then the tree.
    while (!GameManager::HasInstance() || !GameManager::GetInstance().GetGame() || !GameManager::GetInstance().GetGame()->IsRunning()) co_await NextFrame();
    // The hero has to be known before SetTestMode is called below, which returns at once without
    // him.
    _hero = dynamic_cast<WorldHero*>(GameManager::GetInstance().GetGame()->GetLocalPlayer());
    _heroTestUnit = &_hero->GetObject().AddComponent<TestUnit>();
    _uiCommonTest->GetObject().SetActive(true);
    SetTestMode(ETestMode::Grid);
    ActivateObjects(ETestGroup::Pet);
}

void TestSceneController::SetTestMode(ETestMode mode) {
    if (!_hero) return;
    _testMode = mode;
    // Any mode but Battle shows the grid, None included.
    const bool isBattle = mode == ETestMode::Battle;
    _gridContainer->SetActive(!isBattle);
    _battleContainer->SetActive(isBattle);
    // This runs on the way into a battle too, so choosing Battle twice replaces the scarecrow
    // instead of adding a second. On the first call it puts away the hero that the game has
    // brought.
    EndBattle();
    if (isBattle) BeginBattle();
    _uiGridTest->GetObject().SetActive(!isBattle);
    _uiBattleTest->GetObject().SetActive(isBattle);
}

// ---- the battle

void TestSceneController::BeginBattle() {
    // Locked skills get one copy each, so that the whole set can be tried. Skills already unlocked
    // gain nothing.
    for (ItemSkill* skill : GetHeroSkillAll()) {
        if (!skill->IsUnlocked()) skill->Gain(1);
    }
    // Undoes what EndBattle did to him a moment before; his place is set afresh for each battle.
    _hero->GetObject().SetActive(true);
    _hero->Activate();
    _hero->GetMovement()->SetPosition(HeroPoint);

    *EnemyAI::GlobalStateMachineGenerator = _enemyBattleStateMachineGenerator;
    const EnemyInitializationArgs args(EUnitScaleType::Default, nullptr, nullptr);
    _scarecrow = dynamic_cast<WorldUnit&>(GameManager::GetInstance().GetGame()->SpawnGameEntity(_scarecrowSpawn, _scarecrowTestUnitPoint, &args));
}

void TestSceneController::EndBattle() {
    if (_scarecrow) _scarecrow->Despawn(true);
    // Nor does anybody stay whom he has called up.
    auto& summoner = *_hero->GetObject().GetComponent<PetSummoner>();
    for (const auto& summoned : summoner.GetSummonedPetAll()) {
        for (const auto& pet : summoned->worldPets) {
            if (pet) pet->Despawn(true);
        }
    }
    // The call wants a list to write to; nothing here reads it.
    std::vector<Vec3> places;
    summoner.ConsumeCadavers(summoner.GetSummonedCadaverCount(), places);
    _hero->Deactivate();
    _hero->GetObject().SetActive(false);
}

void TestSceneController::PutScarecrowBack() { _scarecrow->GetMovement()->SetPosition(_scarecrowTestUnitPoint); }

void TestSceneController::AttackScarecrow() {
    if (!_scarecrow) return;
    // Back to its point before the blow, in case something has moved it. CastAtScarecrow leaves it
    // where it stands.
    PutScarecrowBack();
    _heroTestUnit->Attack(*_scarecrow);
}

void TestSceneController::CastAtScarecrow(ItemSkill& skill) {
    if (_scarecrow) _heroTestUnit->Cast(skill, *_scarecrow);
}

void TestSceneController::OnUpdate() {
    if (_testMode != ETestMode::Battle || !_hero) return;
    const Input& input = Input::Get();
    // Opposite keys cancel out: A and D together give 0.
    const Vec2 way(float(input.IsHeld(EKey::D)) - float(input.IsHeld(EKey::A)), float(input.IsHeld(EKey::W)) - float(input.IsHeld(EKey::S)));
    // Normalized, so that a diagonal is no faster: W and D give (1, 1), which becomes about (0.71,
    // 0.71).
    const Vec2 direction = Normalized(way);
    if (direction == Vec2(0.0f)) return;
    Transform& hero = _hero->GetTransform();
    // At speed 3 a frame of 0.02 seconds moves him 0.06 units.
    hero.SetPosition(hero.GetPosition() + Vec3(direction, 0.0f) * _battleTestUnitMoveSpeed * Time::Delta());
}

std::vector<ItemSkill*> TestSceneController::GetHeroSkillAll() const {
    std::vector<ItemSkill*> skills;
    for (const ICollectable* data : VT_Collections::GetInstance().SkillCollection.GetAll()) {
        // Skills for which the inventory has no ItemSkill are left out, so the list may be shorter
        // than the collection.
        if (auto* skill = dynamic_cast<ItemSkill*>(UserClient::GetLocal()->GetInventory().GetItemById(data->GetId()))) skills.push_back(skill);
    }
    return skills;
}

void TestSceneController::LevelUpUpHeroSkillAll() {
    // The limit applies to the calls made through this controller, counted from 0, and not to the
    // level that a skill already had.
    if (_heroSkillLevel >= MostSkillLevels) return;
    ++_heroSkillLevel;
    for (ItemSkill* skill : GetHeroSkillAll()) skill->LevelUp();
}

void TestSceneController::AwakeningUpHeroSkillAll() {
    if (_heroSkillAwakening >= MostSkillAwakenings) return;
    ++_heroSkillAwakening;
    for (ItemSkill* skill : GetHeroSkillAll()) skill->AwakeningUp();
}

// ---- the tree

int32_t TestSceneController::GetEvolutionLevel() const { return UserClient::GetLocal()->Get<DeathTree>().GetEvolutionSystem().GetStep(); }

void TestSceneController::ChangeEvolution(int32_t level) {
    EvolutionSystem& evolution = UserClient::GetLocal()->Get<DeathTree>().GetEvolutionSystem();
    // Both ends are allowed: 0 and the highest step.
    if (level < 0 || level > evolution.GetMaxStep()) return;
    NewModels::Evolution state;
    // The present state is written out, only its step is changed, and the whole is loaded again,
    // so the other values in the record stay as they were.
    evolution.UpdatePersistentDataNew(state);
    state.step = level;
    evolution.LoadPersistentDataNew(state);
    // The tree on the field looks anew.
    evolution.OnEvolvedEvent();
}

// ---- the grid

void TestSceneController::ZoomCamera(float change) { _cameraController->Zoom(change); }

// Containers are found by the name of the enum value, so a child of the grid and its ETestGroup
// entry must be renamed together. Without a matching child the result is null.
SceneObject* TestSceneController::GetGroupContainer(ETestGroup group) const { return _gridContainer->FindChild(EnumName(group)); }

Vec2 TestSceneController::GetGridSize(ETestGroup group) const {
    switch (group) {
    case ETestGroup::Pet: return _petGridSize;
    case ETestGroup::NormalEnemy: return _normalEnemyGridSize;
    case ETestGroup::DungeonEnemy: return _dungeonEnemyGridSize;
    case ETestGroup::Fruit: return _fruitGridSize;
    // Groups without a size of their own get cells of 1 by 1.
    default: return Vec2(1.0f);
    }
}

void TestSceneController::ActivateObjects(ETestGroup group) {
    _activatedTestGroup = group;
    SceneObject* shown = GetGroupContainer(group);
    // Everything is hidden before Fill runs, because figures must be made below a hidden
    // container: MakeFigure has to switch their parts off before those can run.
    for (const auto& container : _gridContainer->GetChildren()) container->SetActive(false);
    // A group without a container leaves the grid empty.
    if (!shown) return;
    // Figures are made once and kept for the next time the group is chosen.
    if (shown->GetChildCount() == 0) Fill(*shown, group);
    // Done at every showing, so changed cell sizes take effect without making the figures again.
    LayOut(*shown, GetGridSize(group));
    shown->SetActive(true);
}

void TestSceneController::LayOut(SceneObject& container, Vec2 cell) const {
    int32_t column = 0;
    int32_t row = 0;
    for (const auto& child : container.GetChildren()) {
        child->GetTransform().SetLocalPosition(Vec3(_startX + float(column) * cell.x, _startY + float(row) * cell.y, 0.0f));
        // The column is raised before it is compared, so a _maxColumn of 4 gives columns 0 to 4.
        // The seventh child then lands in column 1 of row 1, at (1, 1) with cells of 1 and a start
        // of 0.
        if (++column <= _maxColumn) continue;
        column = 0;
        ++row;
    }
}

/// A unit that only shows its figure. It was made below something hidden, so none of its parts has run yet.
static SceneObject& MakeFigure(const Prefab& prefab, SceneObject& container) {
    SceneObject& unit = Instantiate(prefab, &container);
    // The cast doubles as the condition: it is null for everything but an Animator, so the figure
    // moves but neither thinks nor fights.
    for (const auto& component : unit.GetComponents()) component->SetEnabled(dynamic_cast<Animator*>(component.get()));
    return unit;
}

/// What copies begin with has no data, or no attack.
static bool IsOfGroup(const Assets::Entry& entry, const SceneObject& unit, TestSceneController::ETestGroup group) {
    if (group == TestSceneController::ETestGroup::Pet) return unit.GetComponent<WorldPet>() && unit.GetComponent<IAttack>();
    const auto* enemy = unit.GetComponent<WorldEnemy>();
    // Bosses and captains have folders of their own.
    const bool isPlain = entry.path.find('/') == entry.path.rfind('/');
    // A path such as units/a has one slash and counts as a normal enemy; units/b/c has two and
    // goes to the dungeon group. Pets and fruits never get this far.
    return enemy && enemy->GetId() != 0 && isPlain == (group == TestSceneController::ETestGroup::NormalEnemy);
}

void TestSceneController::Fill(SceneObject& container, ETestGroup group) {
    Assets& assets = Assets::Get();
    // Fruits come from the collection rather than from a folder, since each one names its own
    // prefab in its data.
    if (group == ETestGroup::Fruit) {
        for (const ICollectable* each : VT_Collections::GetInstance().FruitCollection.GetAll()) {
            const auto& fruit = dynamic_cast<const FruitData&>(*each);
            // Shows the first evolution preset, so each fruit needs at least one.
            SceneObject& figure = MakeFigure(assets.Require(fruit.GetEvolutionPresets().front().spawn.GetReferenceGo()), container);
            // Those that don't hang on a branch look as their icon does.
            auto* renderer = figure.GetComponentBelow<SpriteRenderer>();
            if (renderer && !renderer->GetPicture()) renderer->SetPicture(fruit.GetIcon());
        }
        return;
    }
    for (const auto& entry : assets.GetEntries()) {
        // The path is checked before loading, so assets outside this folder are not loaded just to
        // be turned down.
        if (!entry->path.starts_with("units/")) continue;
        const auto* prefab = dynamic_cast<const Prefab*>(assets.Load(*entry));
        // The prefab's own root is examined, so only units that belong to the group are copied.
        if (prefab && IsOfGroup(*entry, prefab->GetRoot(), group)) MakeFigure(*prefab, container);
    }
}

std::vector<Animator*> TestSceneController::GetActivatedAnimatorAll() const {
    // Follows the group chosen last, so the result changes with every call of ActivateObjects and
    // should be fetched again after it.
    const SceneObject* container = GetGroupContainer(_activatedTestGroup);
    return container ? container->GetComponentsOfChildren<Animator>() : std::vector<Animator*>();
}
