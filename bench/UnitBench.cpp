/*
 * Lets units fight in an engine with a virtual clock and measures the processor time that a
 * simulated second costs. Field writes its own prefabs and data as JSON into a temporary folder,
 * opens that beside the game's assets, loads them and spawns trees with ghouls and pets around
 * them. A despawned unit is replaced at once by one of its kind at the same tree, so the load
 * stays even. Measure lets the fight settle, times five seconds of it and keeps the shortest; the
 * Figure objects at the end set the limits.
 */
#include "battle/ai/EnemyAI.h"
#include "battle/entities/World.h"
#include "battle/game/Game.h"
#include "battle/tree/ISummoner.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldEnemy.h"
#include "battle/units/WorldPet.h"
#include "bench/Ratio.h"
#include "combat/projectiles/WorldProjectile.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Prefab.h"
#include "engine/core/JsonFields.h"
#include "engine/core/Random.h"
#include "engine/core/SharedState.h"
#include "engine/Engine.h"
#include "engine/platform/TemporaryFolder.h"
#include "engine/scene/Classes.h"
#include "engine/scene/Scene.h"
#include "framework/addressables/AddressablesManager.h"
#include "progression/equipment/Pet.h"
#include "startup/RegisterAll.h"

#include <algorithm>
#include <ctime>
#include <fstream>
#include <unordered_map>

namespace {

// Stands in for the summoner that pets need, and adds nothing to the fight: it has no death tree
// and consumes no cadavers.
class PlainSummoner final : public Component, public ISummoner {
public:
    SceneObject& GetSummonerObject() const override { return GetObject(); }
    IDeathTree* GetDeathTree() const override { return nullptr; }
    int ConsumeCadavers(int, std::vector<Vec3>&) override { return 0; }
};

constexpr std::string_view Hits = R"("damageProcessorGenerator": {"damageProcessorGenerator": {"class": "PlainDamageGenerator"}})";

/// What makes a unit, besides its class, mind and attack.
constexpr std::string_view Parts = R"("CircleCollider": {"radius": 0.4}, "UnitMovement": {}, "Damageable": {}, "AnimatorWrapper": {},
    "Animator": {"controller": "art/figures/unit.animator"},
    "children": [{"name": "Graphic", "SpriteGraphic": {}, "SkeletonAnimation": {"skeleton": "art/figures/ghoul.skeleton"}}])";

/// Trees that stand far from each other. Around each, ghouls rush at it, and pets chase the ghouls. Whenever one falls,
/// another comes. The pets may shoot instead of biting: their arrows go through everybody.
class Field {
public:
    static constexpr int PerTree = 50;
    // Units appear at most 5.5 from their tree, so the rings of two neighbouring trees start with
    // 14 - 2 * 5.5 = 3 between them.
    static constexpr float Width = 14.0f;

    Field(int units, bool shoots) : _engine(Clock::EKind::Virtual) {
        RegisterAll(_engine.GetClasses());
        // The files have to be on disk before their folder is opened below.
        WriteAll(shoots);
        Assets& assets = _engine.GetAssets();
        assets.Open(Assets::FindFolder());
        assets.Open(_folder.GetPath());
        AddressablesManager::LoadEntryLevel("Managers");
        // The Managers level brings the AddressablesManager whose instance is asked for below, so
        // it is loaded first and given a frame.
        _engine.RunFrame();
        AddressablesLoadArgs level;
        FromJson(R"({"loadLevelArgs": {"key": "Field", "mode": "Additive", "activateOnLoad": true, "isActiveLevel": true},
            "loadAssetsArgsList": [{"assetLabelReferences": ["Units"], "mode": "Union"}]})", level);
        const Task<> loading = AddressablesManager::GetInstance().LoadLevelsAsync({level});
        while (loading.IsRunning()) _engine.RunFrame();

        *EnemyAI::GlobalStateMachineGenerator = &assets.Require<StateMachineGeneratorT<WorldEnemy>>("fight/rush");
        _game.SetWorld(_engine.GetScene().MakeObject("World").AddComponent<World>());
        _summoner = &_engine.GetScene().MakeObject("Summoner").AddComponent<PlainSummoner>();
        _pet = std::make_unique<Pet>(assets.Require<PetData>("fight/bones"), 1);
        for (int i = 0; i < units; ++i) {
            // Every 50th index becomes a tree instead of a unit, starting with 0, so _trees.back()
            // exists for the first unit. 500 thus means 10 trees with 25 ghouls and 24 pets each.
            // Trees stand in rows of four: index 250 is tree 5, at column 1 and row 1.
            if (i % PerTree == 0) AddTree(Vec2(float(i / PerTree % 4), float(i / PerTree / 4)) * Width);
            else Spawn(i % 2, _trees.back());
        }
    }
    ~Field() {
        // Ends the subscriptions first; otherwise each unit that is despawned below would spawn
        // its replacement.
        _ends.clear();
        _game.DespawnGameEntityAll(true);
    }

    void Run(double seconds) { _engine.RunFor(seconds); }
    int64_t GetFallen() const { return _fallen; }
    size_t CountProjectiles() const {
        const auto& all = _game.GetWorld().GetGameEntityAll();
        return static_cast<size_t>(std::count_if(all.begin(), all.end(), [](WorldGameEntity* entity) { return dynamic_cast<WorldProjectile*>(entity); }));
    }

private:
    void Write(const std::string& name, const std::string& fields, const std::string& assetClass = "Prefab") {
        std::filesystem::create_directory(_folder.GetPath() / "fight");
        // The comma is written only if fields follow: an empty text with class Level gives
        // {"class": "Level"}. The temporary stream closes at the end of the statement, so the file
        // is complete when this returns.
        std::ofstream(_folder.GetPath() / (name + ".json")) << R"({"class": ")" << assetClass << R"(")" << (fields.empty() ? "" : ", ") << fields << "}";
    }

    void WriteAll(bool shoots) {
        // Both attacks end in a comma because Parts, which ends without one, is appended after
        // them.
        const std::string bite = R"("MeleeAttack": {)" + std::string(Hits) + "}, ";
        const std::string shot = R"("ShootingAttack": {"projectileLauncherGenerator": "fight/bow"}, )";
        std::ofstream(_folder.GetPath() / "labels.json") << R"({"Managers": ["managers"], "Field": ["field"], "Units": ["fight/"]})";
        Write("managers", R"("children": [{"name": "Managers", "AddressablesManager": {}, "PoolManager":
            {"settings": {"class": "PoolSettings", "poolGenerators": [{"class": "EntityPoolGenerator"}, {"class": "ObjectPoolGenerator"}]}}}])", "Level");
        Write("field", "", "Level");
        // A tree has no entry in _ends, so one that fell wouldn't be replaced. Its 1,000,000,000
        // health stands against ghouls with 10 AttackDamage.
        Write("fight/tree", R"("layer": "Friendly", "WorldEnemy": {"enemyData": {"class": "EnemyData", "baseStats": {"Health": 1000000000}}},
            "CircleCollider": {"radius": 0.4}, "Damageable": {}, "AnimatorWrapper": {})");
        Write("fight/ghoul", R"("layer": "Enemy", "EnemyAI": {}, "WorldEnemy": {"enemyMask": "Friendly", "enemyData": {"class": "EnemyData", "baseStats": {
            "Health": 100, "AttackDamage": 10, "MoveSpeed": 1.5, "AttackSpeed": 1, "AttackRange": 1.3}}}, )" + bite + std::string(Parts));
        Write("fight/pet", R"("layer": "Friendly", "WorldPet": {"enemyMask": "Enemy"}, "PetAI": {"stateMachineGenerator": {"class": "ChasePetStateMachineGenerator"}},
            "PhysicsScanner": {"maxScanLen": 16, "scanRadius": 5, "scanAlgorithm": "Nearest", "scanPoint": "Self", "scanAllow": "NoTarget", "radius": "ScanRadius"}, )" + (shoots ? shot : bite) + std::string(Parts));
        Write("fight/arrow", R"("WorldNonTargetingProjectile": {}, "StraightProjectileTrajectory": {"speed": 4}, "OverlapProjectileCollisionHandler": {"radius": 0.3})");
        Write("fight/bow", R"("launcherType": "ForwardLauncher", "projectileSpawn": {"referenceGo": "fight/arrow"}, "launcherStats": {"lifeSpan": 2, "explodeOnHit": false}, )" +
                               std::string(Hits), "AttackNonTargetLauncherGenerator");
        Write("fight/bones", R"("lockSettings": {"unlockType": "ItemHolding", "itemAmount": 1}, "evolutionPresets": [{"baseStats": {"Health": 100, "AttackDamage": 12, "MoveSpeed": 2, "AttackSpeed": 1.5, "AttackRange": 1.3}}])", "PetData");
        Write("fight/rush", R"("chaseDistance": 9)", "RushEnemyStateMachineGenerator");
    }

    WorldUnit& Spawn(const std::string& name, Vec2 place, const UnitInitializationArgs& args) {
        const EntitySpawn spawn(AssetLink<Prefab>{_engine.GetAssets().Find("fight/" + name)->guid});
        // The cast throws std::bad_cast if the prefab's entity isn't a WorldUnit. The arguments go
        // in by pointer, and the callers' temporaries last until this call has returned.
        return dynamic_cast<WorldUnit&>(_game.SpawnGameEntity(spawn, Vec3(place, 0.0f), &args));
    }

    void AddTree(Vec2 place) { _trees.push_back(&Spawn("tree", place, EnemyInitializationArgs(EUnitScaleType::Default, nullptr, nullptr))); }

    void Spawn(bool isGhoul, WorldUnit* tree) {
        // 6.28 is about one full turn in radians, so units appear all around the tree, 2 to 5.5
        // away from its middle.
        const float angle = Random::Range(0.0f, 6.28f);
        const Vec2 place = Vec2(tree->GetTransform().GetPosition()) + Vec2(std::cos(angle), std::sin(angle)) * Random::Range(2.0f, 5.5f);
        WorldUnit& unit = isGhoul ? Spawn("ghoul", place, EnemyInitializationArgs(EUnitScaleType::Default, nullptr, tree->GetDamageable()))
                                  : Spawn("pet", place, PetInitializationArgs(*_pet, *_summoner));
        // A pooled unit can return under the same address, and assigning then replaces its old
        // subscription. The handler keeps kind and tree, so the replacement joins the same group.
        _ends[&unit] = unit.OnDespawnedEvent.Add([this, isGhoul, tree](WorldGameEntity&) {
            ++_fallen;
            Spawn(isGhoul, tree);
        });
    }

    // Members are destroyed in reverse order, so the folder outlasts the engine that has opened
    // it, and the subscriptions end before the game.
    TemporaryFolder _folder;
    Engine _engine;
    Game _game;
    PlainSummoner* _summoner = nullptr;
    std::unique_ptr<Pet> _pet;
    std::vector<WorldUnit*> _trees;
    /// Units come back out of their pools.
    std::unordered_map<const WorldUnit*, Subscription> _ends;
    int64_t _fallen = 0;
};

double GetProcessorTime() {
    timespec time{};
    // This clock counts the calling thread alone: waiting and other programs don't add to it, nor
    // does work done on other threads.
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

/// Seconds of one core for a second of the fight.
double Measure(int units, size_t projectiles = 0) {
    // A single figure may call Measure twice, as the last one does, so the reset can't be left to
    // main.
    SharedStateBase::ResetAll();
    Field field(units, projectiles > 0);
    field.Run(4.0);
    // Falls during the first four seconds don't count. With 500 units more than 500 / 20 = 25 have
    // to fall in the five timed seconds, and the projectiles asked for must be in the air at the
    // end; otherwise the result is 1e9.
    const int64_t fallen = field.GetFallen();
    double best = 1e9;
    for (int i = 0; i < 5; ++i) {
        const double start = GetProcessorTime();
        field.Run(1.0);
        best = std::min(best, GetProcessorTime() - start);
    }
    // Nobody falls where nobody fights.
    return field.GetFallen() - fallen > units / 20 && field.CountProjectiles() >= projectiles ? best : 1e9;
}

// A share of 0.01 is 10 ms of processor time for one simulated second.
const Figure five("500 units that fight, share of a core", 0.01, [] { return Measure(500); });
const Figure thousands("2,000 units that fight, share of a core", 0.02, [] { return Measure(2'000); });
// Asking for projectiles also makes the pets shoot instead of bite.
const Figure shooting("the same with 300 projectiles in the air, share of a core", 1.0 / 60.0, [] { return Measure(500, 300); });
// Twice the units also means twice the trees, 20 instead of 10, at the same density. Linear cost
// would give about 2 and quadratic cost about 4, so a limit of 3 tells them apart.
const Figure twice("twice as many on twice the field, times as long", 3.0, [] { return Measure(1'000) / Measure(500); });

}
