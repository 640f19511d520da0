/*
 * Supplies a field with a world and a game on which tests spawn units put together from text.
 * WriteUnit makes a prefab from components and stats, Start opens the field, and Spawn then brings
 * units in through the game as play would. The order matters: units are written before Start, and
 * Start comes before the first Spawn. Fixtures for movement, pets and scanners build on it.
 */
#pragma once

#include "battle/entities/World.h"
#include "battle/game/Game.h"
#include "battle/units/HeroInitializationArgs.h"
#include "battle/units/IAnimator.h"
#include "battle/units/IAttack.h"
#include "battle/units/IDamageable.h"
#include "battle/units/IMovement.h"
#include "battle/units/WorldEnemy.h"
#include "battle/units/WorldHero.h"
#include "devtools/PlainDamage.h"
#include "engine/core/Time.h"
#include "progression/stats/UnitStats.h"
#include "tests/support/ProgressTest.h"

/// Only remembers what its unit does.
class PlainAnimator final : public Component, public IAnimator {
public:
    // A pooled unit is initialized again for each life, so the last state of the former one is
    // wiped here.
    void Initialize(WorldUnit&) override { _state = EAnimatorState::Idle; }
    void Activate() override { SetEnabled(true); }
    void Deactivate() override { SetEnabled(false); }
    EAnimatorState GetState() const override { return _state; }
    void SetState(EAnimatorState state) override { _state = state; }
    void SetLoop(std::string_view, bool) override {}

private:
    EAnimatorState _state = EAnimatorState::Idle;
};

/// A field on which units of any make can fight:
///
///     WriteUnit("ghoul", R"({"class": "UnitMovement"}, {"class": "EmptyAttack"})");
///     Start();
///     WorldEnemy& ghoul = Spawn("ghoul", {3, 0});
class UnitTest : public ProgressTest {
protected:
    /// For whatever hurts: as much as its unit's attack damage.
    static constexpr const char* Hits = R"("damageProcessorGenerator": {"damageProcessorGenerator": {"class": "PlainDamageGenerator"}})";
    static constexpr const char* Melee = R"({"class": "MeleeAttack", "damageProcessorGenerator": {"damageProcessorGenerator": {"class": "PlainDamageGenerator"}}})";

    UnitTest() { engine.GetClasses().Add<PlainAnimator>(); }
    // The units go while the game and the engine still exist, since members and bases are
    // destroyed only after this body.
    ~UnitTest() override { game.DespawnGameEntityAll(true); }

    /// An enemy without a scanner. `stats` go over the usual ones: health 1000, damage 10, all else 1.
    void WriteUnit(const std::string& name, const std::string& components, const std::string& stats = "") {
        // Given stats are appended behind the usual ones, so a key such as MoveSpeed can stand
        // there twice. This relies on the later one winning: a walker written with 2 does walk at
        // 2.
        WriteContent("data/" + name + ".json", R"({"class": "Prefab", "name": ")" + name + R"(", "layer": "Enemy", "components": [
            {"class": "WorldEnemy", "enemyMask": "Friendly", "enemyData": {"class": "EnemyData", "baseStats": {
                "Health": 1000, "AttackDamage": 10, "MoveSpeed": 1, "AttackSpeed": 1, "AttackRange": 1)" + (stats.empty() ? "" : ", " + stats) + R"(}}},
            {"class": "CircleCollider"}, {"class": "PlainAnimator"}, {"class": "Damageable"}, )" + components + "]}");
    }

    void Start() {
        ProgressTest::Start();
        // Spawned units are entered into this world, so it is set before anything can be spawned.
        game.SetWorld(engine.GetScene().MakeObject("World").AddComponent<World>());
    }

    // The asset is used without a check, so the name must have been written before.
    EntitySpawn GetSpawn(const std::string& name) { return EntitySpawn(AssetLink<Prefab>{engine.GetAssets().Find("data/" + name)->guid}); }

    // The target may be null, and the unit then starts without one. The arguments live only as
    // long as this call. A prefab that is no WorldEnemy ends in std::bad_cast.
    WorldEnemy& Spawn(const std::string& name, Vec2 place, WorldUnit* target = nullptr, EUnitScaleType scale = EUnitScaleType::Default,
                      std::shared_ptr<const IOverrideEnemyStats> stats = nullptr) {
        const EnemyInitializationArgs args(scale, std::move(stats), target ? target->GetDamageable() : nullptr);
        return dynamic_cast<WorldEnemy&>(game.SpawnGameEntity(GetSpawn(name), Vec3(place, 0.0f), &args));
    }

    static Vec2 GetPlace(const WorldUnit& unit) { return Vec2(unit.GetTransform().GetPosition()); }

    Game game;
};
