/*
 * Runs an endless battle on its own loaded game. BeginRoutine waits for content and player, loads
 * and runs the game, then spawns the tree and after it the troops. Each unit's despawn event leads
 * to ShowFall, which starts its return, drops loot and counts the fallen; enough of them bring the
 * boss, whose own fall starts the count again. Taps take a separate path, from HandleInput to
 * Strike. Troops are known by their index, which _troops and _pets share.
 */
#include "devtools/Skirmish.h"

#include "battle/ai/EnemyAI.h"
#include "battle/drops/WorldItem.h"
#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "battle/units/IDamageable.h"
#include "battle/units/IPlayerGo.h"
#include "battle/units/WorldEnemy.h"
#include "battle/units/WorldPet.h"
#include "devtools/Loot.h"
#include "engine/animation/Tweens.h"
#include "engine/assets/Prefab.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/ui/RectTransform.h"
#include "framework/addressables/AddressablesManager.h"
#include "framework/Chance.h"
#include "framework/GameLayers.h"
#include "framework/PlaneMath.h"
#include "game/field/VT_WorldPlayer.h"
#include "game/field/WorldDeathTree.h"
#include "progression/equipment/Pet.h"
#include "state/UserClient.h"
#include "ui/bars/UISlicedBar.h"

#include <glm/common.hpp>

#include <utility>

/// How many must fall until the boss comes.
static constexpr int64_t StageLength = 50;
static constexpr float BoltRadius = 1.7f;
static constexpr int64_t BoltDamage = 40;
/// Pixels that a finger may stray.
static constexpr float TapReach = 12.0f;

// Defined here because the header only declares Pet, and destroying the _pets needs the whole
// type.
Skirmish::Skirmish() = default;
Skirmish::~Skirmish() = default;

void Skirmish::Troop::Fields(FieldVisitor& fields) {
    fields("unit", unit)("count", count)("scale", scale)("mind", mind)("pet", pet)("rest", rest);
}

void Skirmish::Fields(FieldVisitor& fields) {
    fields("playerSpawn", _playerSpawn)("tree", _tree)("isPlayersTree", _isPlayersTree)("treePlace", _treePlace)("troops", _troops)("boundMin", _boundMin)("boundMax", _boundMax);
    fields("gold", _gold)("soul", _soul)("goldCounter", _goldCounter)("soulCounter", _soulCounter)("drop", _drop)("dropData", _dropData);
    fields("progress", _progress)("bolt", _bolt)("hitSounds", _hitSounds)("fallSound", _fallSound)("bossSound", _bossSound);
}

void Skirmish::OnStart() {
    _input = Input::Get().GetEvent().Add([this](const InputEvent& event) { HandleInput(event); });
    StartRoutine(BeginRoutine());
}

void Skirmish::OnDestroy() {
    // The subscriptions go first, so that a unit despawning while the game unloads cannot reach
    // ShowFall and start another return.
    _units.clear();
    if (_game) _game->Unload();
}

// ---- who comes

Routine Skirmish::BeginRoutine() {
    while (!AddressablesManager::HasInstance() || !AddressablesManager::GetInstance().GetLoadedAsset(_tree.GetReferenceGo())) co_await NextFrame();
    co_await Until(&UserClient::IsLocalActive);
    GameManager& manager = GameManager::GetInstance();
    manager.Setup();
    _game = co_await manager.LoadGameAsync(this, true);
    // Set before anything is spawned, because GetSummonerObject dereferences it without a check.
    _heroObject = &_game->GetLocalPlayer()->GetUnitObject();
    _game->Run();

    // The tree comes before the troops: Spawn passes its damageable to the enemies, and would pass
    // null without it.
    SpawnTree();
    SpawnAll();
}

void Skirmish::SpawnTree() {
    const Vec3 place(_treePlace, 0.0f);
    if (!_isPlayersTree) {
        const EnemyInitializationArgs args(EUnitScaleType::Default, nullptr, nullptr);
        _treeUnit = dynamic_cast<WorldUnit*>(&_game->SpawnGameEntity(_tree, place, &args));
        return;
    }
    auto& hero = dynamic_cast<VT_WorldPlayer&>(*_game->GetLocalPlayer());
    // Tree and hero must know each other: the tree gets the hero through its arguments, the hero
    // gets the tree by SetDeathTree.
    const DeathTreeInitializationArgs args(UserClient::GetLocal()->Get<DeathTree>(), &hero);
    auto& tree = dynamic_cast<WorldDeathTree&>(_game->SpawnGameEntity(_tree, place, &args));
    hero.SetDeathTree(&tree);
    _treeUnit = tree;
}

// Null when the tree is gone, or when the unit that stands in its place is no IDeathTree.
IDeathTree* Skirmish::GetDeathTree() const { return dynamic_cast<IDeathTree*>(_treeUnit.Get()); }

void Skirmish::SpawnAll() {
    // One entry for each troop, null for those without a pet, so that a troop's index fits both
    // lists.
    _pets.resize(_troops.size());
    for (size_t i = 0; i < _troops.size(); ++i) {
        const Troop& troop = _troops[i];
        // Bosses wait until CountFallen calls for them.
        if (troop.IsBoss()) continue;
        // Made once for the troop. All its units share this pet, and those that come back use it
        // again.
        if (troop.pet) _pets[i] = std::make_unique<Pet>(*troop.pet, 1);
        for (int32_t count = 0; count < troop.count; ++count) Spawn(i);
    }
}

Vec3 Skirmish::ChoosePlace(const Troop& troop) const {
    // Pets rise beside the tree, enemies come from afar, all around it but from behind.
    if (troop.pet) return Vec3(GameUtils::GetRandomPointOnCircleEdge(_treePlace, 2.0f), 0.0f);
    // The angles leave out 200 of the 360 degrees. Clamping comes last, so near the bounds an
    // enemy may appear closer to the tree than 6 units.
    const Vec2 place = _treePlace + GameUtils::ToVectorFromAngle(Random::Range(190.0f, 350.0f)) * Random::Range(6.0f, 11.0f);
    return Vec3(glm::clamp(place, _boundMin, _boundMax), 0.0f);
}

void Skirmish::Spawn(size_t index) {
    const Troop& troop = _troops[index];
    const EnemyInitializationArgs enemy(troop.scale, nullptr, _treeUnit ? _treeUnit->GetDamageable() : nullptr);
    // Filled only for pets; otherwise the enemy arguments are used. Both live until the spawn
    // below has returned.
    std::optional<PetInitializationArgs> pet;
    if (troop.pet) pet.emplace(*_pets[index], *this);
    *EnemyAI::GlobalStateMachineGenerator = troop.mind;
    auto& unit = dynamic_cast<WorldUnit&>(_game->SpawnGameEntity(troop.unit, ChoosePlace(troop), pet ? static_cast<const UnitInitializationArgs*>(&*pet) : &enemy));

    // Entries whose unit is gone are removed here, or the list would grow with each return.
    std::erase_if(_units, [](const auto& other) { return !other.first; });
    // This reference holds only until _units changes again, so both events are added at once.
    Subscriptions& events = _units.emplace_back(unit, Subscriptions()).second;
    events += unit.GetDamageable()->OnHealthChangedEvent.Add([this](int64_t) { PlayOften(_hitSounds, 0.3f); });
    // Captures the index rather than the troop, as ComeBackRoutine needs it to spawn the same kind
    // again.
    events += unit.OnDespawnedEvent.Add([this, index](WorldGameEntity& fallen) { ShowFall(index, fallen.GetTransform().GetPosition()); });
}

Routine Skirmish::ComeBackRoutine(size_t troop, float seconds) {
    co_await Seconds(seconds);
    Spawn(troop);
}

// ---- what happens to them

void Skirmish::ShowFall(size_t index, Vec3 place) {
    const Troop& troop = _troops[index];
    // A boss does not return by itself. Pets do, but the next line keeps them from dropping loot
    // or being counted.
    if (!troop.IsBoss()) StartRoutine(ComeBackRoutine(index, troop.rest));
    if (troop.pet) return;
    PlayOften({_fallSound}, 0.3f);
    for (int i = troop.IsBoss() ? 12 : 1; i > 0; --i) Drop(place);
    CountFallen(troop);
}

void Skirmish::Drop(Vec3 place) {
    const bool isGold = Random::Unit() < 0.6;
    // With a counter on the screen, the loot flies there. Without one, an item is spawned in the
    // world, if there is data for it and the game still runs.
    if (const Ref<RectTransform>& counter = isGold ? _goldCounter : _soulCounter) {
        Instantiate(isGold ? *_gold : *_soul, &GetObject()).GetComponent<Loot>()->Drop(place, *counter);
    } else if (_dropData && _game->IsRunning()) {
        // The item may arrive later, so the hero's reference is copied into the callback and
        // checked there.
        Game::SpawnGameEntityAsync(_game, _drop, place, std::make_shared<ItemInitializationArgs>(*_dropData), [hero = _heroObject](WorldGameEntity& item) {
            if (hero) dynamic_cast<IDropableObject&>(item).Drop(*hero);
        });
    }
}

void Skirmish::CountFallen(const Troop& fallen) {
    // A boss sets the count back to 0. For others it rises to 50 and stops: the fall that takes it
    // from 49 to 50 calls the bosses, and further falls change nothing until a boss has fallen.
    if (fallen.IsBoss()) _fallen = 0;
    else if (_fallen < StageLength && ++_fallen == StageLength) {
        for (size_t i = 0; i < _troops.size(); ++i) {
            if (_troops[i].IsBoss()) StartRoutine(ComeBackRoutine(i, 0.5f));
        }
        if (_bossSound) Audio::Get().Play(*_bossSound);
    }
    if (_progress) _progress->SetValue(_fallen, StageLength);
}

void Skirmish::HandleInput(const InputEvent& event) {
    // A press that something else has taken, such as a button, is not remembered, so its release
    // strikes nothing.
    if (event.kind == EInput::PointerDown) _press = event.isTaken ? std::nullopt : std::optional(event.position);
    if (event.kind != EInput::PointerUp) return;
    // Whoever drags looks around.
    const std::optional<Vec2> press = std::exchange(_press, std::nullopt);
    const Camera* camera = Camera::GetMain();
    // The exchange above has emptied _press, so one press gives at most one bolt. A finger that
    // strayed 5 pixels strikes, one that strayed 12 does not.
    if (camera && press && glm::distance(*press, event.position) < TapReach) Strike(camera->ToWorld(event.position));
}

void Skirmish::Strike(Vec3 place) {
    // Switched off, moved and switched on again, so that a bolt still showing from the last tap
    // starts anew at the new place.
    _bolt->SetActive(false);
    _bolt->GetTransform().SetPosition(place);
    _bolt->SetActive(true);
    for (Collider* collider : Physics::Get().FindAllInCircle(Vec2(place), BoltRadius, GameUtils::Layers::EnemyFlag)) {
        if (auto* damageable = collider->GetObject().GetComponent<IDamageable>()) damageable->TakeDamage(BoltDamage);
    }
    SceneObject& camera = Camera::GetMain()->GetObject();
    // Ends a shake that is still running, so that quick taps do not pile one upon another.
    Tweens::CompleteAll(camera);
    Tweens::ShakePosition(camera, {0.12f, 0.12f, 0.0f}, 0.25f, 24);
}

void Skirmish::PlayOften(const std::vector<const SoundClip*>& clips, float volume) {
    // Hits and falls share this one delay of 0.12 seconds: a fall just after a hit sound stays
    // silent.
    if (clips.empty() || !Time::IsDue(_nextSound)) return;
    _nextSound = Time::Now() + 0.12;
    // An empty entry in the list plays nothing, though the delay has already begun.
    if (const SoundClip* clip = clips[size_t(Random::Range(0, int32_t(clips.size())))]) Audio::Get().Play(*clip, {.volume = volume});
}
