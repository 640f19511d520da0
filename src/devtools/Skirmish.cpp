#include "devtools/Skirmish.h"

#include "battle/ai/EnemyAI.h"
#include "battle/entities/World.h"
#include "battle/game/GlobalGameData.h"
#include "battle/units/HeroInitializationArgs.h"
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
#include "progression/equipment/Pet.h"
#include "state/UserClient.h"
#include "ui/bars/UISlicedBar.h"

#include <glm/common.hpp>

/// How many must fall until the boss comes.
static constexpr int64_t StageLength = 50;
static constexpr float BoltRadius = 1.7f;
static constexpr int64_t BoltDamage = 40;

Skirmish::Skirmish() = default;
Skirmish::~Skirmish() = default;

void Skirmish::Troop::Fields(FieldVisitor& fields) {
    fields("unit", unit)("count", count)("scale", scale)("mind", mind)("pet", pet)("rest", rest);
}

void Skirmish::Fields(FieldVisitor& fields) {
    fields("gameData", _gameData)("hero", _hero)("tree", _tree)("treePlace", _treePlace)("troops", _troops)("boundMin", _boundMin)("boundMax", _boundMax);
    fields("gold", _gold)("soul", _soul)("goldCounter", _goldCounter)("soulCounter", _soulCounter)("progress", _progress)("bolt", _bolt);
    fields("hitSounds", _hitSounds)("fallSound", _fallSound)("bossSound", _bossSound);
}

void Skirmish::OnStart() {
    Game::Setup(_gameData);
    _game.SetWorld(*GetObject().GetComponent<World>());
    _input = Input::Get().GetEvent().Add([this](InputEvent& event) { Tap(event); });
    StartRoutine(BeginRoutine());
}

void Skirmish::OnDestroy() {
    _units.clear();
    _game.DespawnGameEntityAll(true);
}

// ---- who comes

SceneObject& Skirmish::GetSummonerObject() const { return _heroObject ? *_heroObject : GetObject(); }

Routine Skirmish::BeginRoutine() {
    while (!AddressablesManager::HasInstance() || !AddressablesManager::GetInstance().GetLoadedAsset(_tree.GetReferenceGo())) co_await NextFrame();
    const EnemyInitializationArgs tree(EUnitScaleType::Default, nullptr, nullptr);
    _treeUnit = dynamic_cast<WorldUnit*>(&_game.SpawnGameEntity(_tree, Vec3(_treePlace, 0.0f), &tree));
    SpawnAll(false);

    while (!UserClient::IsLocalActive()) co_await NextFrame();
    const HeroInitializationArgs hero(&UserClient::GetLocal()->GetHero());
    WorldGameEntity& unit = _game.SpawnGameEntity(_hero, Vec3(_treePlace - Vec2(0.0f, 2.0f), 0.0f), &hero);
    _game.SetLocalPlayer(dynamic_cast<IPlayerGo*>(&unit));
    _heroObject = &unit.GetObject();
    SpawnAll(true);
}

void Skirmish::SpawnAll(bool pets) {
    _pets.resize(_troops.size());
    for (size_t i = 0; i < _troops.size(); ++i) {
        const Troop& troop = _troops[i];
        if (troop.IsBoss() || (troop.pet != nullptr) != pets) continue;
        if (troop.pet) _pets[i] = std::make_unique<Pet>(*troop.pet, 1);
        for (int32_t count = 0; count < troop.count; ++count) Spawn(i);
    }
}

Vec3 Skirmish::ChoosePlace(const Troop& troop) const {
    // Pets rise beside the tree, enemies come from afar, all around it but from behind.
    if (troop.pet) return Vec3(GameUtils::GetRandomPointOnCircleEdge(_treePlace, 2.0f), 0.0f);
    const Vec2 place = _treePlace + GameUtils::ToVectorFromAngle(Random::Range(190.0f, 350.0f)) * Random::Range(6.0f, 11.0f);
    return Vec3(glm::clamp(place, _boundMin, _boundMax), 0.0f);
}

void Skirmish::Spawn(size_t index) {
    const Troop& troop = _troops[index];
    const EnemyInitializationArgs enemy(troop.scale, nullptr, _treeUnit ? _treeUnit->GetDamageable() : nullptr);
    std::optional<PetInitializationArgs> pet;
    if (troop.pet) pet.emplace(*_pets[index], *this);
    *EnemyAI::GlobalStateMachineGenerator = troop.mind;
    auto& unit = dynamic_cast<WorldUnit&>(_game.SpawnGameEntity(troop.unit, ChoosePlace(troop), pet ? static_cast<const UnitInitializationArgs*>(&*pet) : &enemy));

    std::erase_if(_units, [](const auto& other) { return !other.first; });
    Subscriptions& events = _units.emplace_back(unit, Subscriptions()).second;
    events += unit.GetDamageable()->OnHealthChangedEvent.Add([this](int64_t) { PlayOften(_hitSounds, 0.3f); });
    events += unit.OnDespawnedEvent.Add([this, index](WorldGameEntity& fallen) { ShowFall(index, fallen.GetTransform().GetPosition()); });
}

Routine Skirmish::ComeBackRoutine(size_t troop, float seconds) {
    co_await Seconds(seconds);
    Spawn(troop);
}

// ---- what happens to them

void Skirmish::ShowFall(size_t index, Vec3 place) {
    const Troop& troop = _troops[index];
    if (!troop.IsBoss()) StartRoutine(ComeBackRoutine(index, troop.rest));
    if (troop.pet) return;
    PlayOften({_fallSound}, 0.3f);
    for (int i = troop.IsBoss() ? 12 : 1; i > 0; --i) {
        const bool isGold = Random::Unit() < 0.6;
        const Ref<RectTransform>& counter = isGold ? _goldCounter : _soulCounter;
        if (counter) Instantiate(isGold ? *_gold : *_soul, &GetObject()).GetComponent<Loot>()->Drop(place, *counter);
    }
    CountFallen(troop);
}

void Skirmish::CountFallen(const Troop& fallen) {
    if (fallen.IsBoss()) _fallen = 0;
    else if (_fallen < StageLength && ++_fallen == StageLength) {
        for (size_t i = 0; i < _troops.size(); ++i) {
            if (_troops[i].IsBoss()) StartRoutine(ComeBackRoutine(i, 0.5f));
        }
        if (_bossSound) Audio::Get().Play(*_bossSound);
    }
    if (_progress) _progress->SetValue(_fallen, StageLength);
}

void Skirmish::Tap(InputEvent& event) {
    const Camera* camera = Camera::GetMain();
    if (event.kind != EInput::PointerDown || event.isTaken || !camera) return;
    event.isTaken = true;
    const Vec3 place = camera->ToWorld(event.position);
    _bolt->SetActive(false);
    _bolt->GetTransform().SetPosition(place);
    _bolt->SetActive(true);
    for (Collider* collider : Physics::Get().FindAllInCircle(Vec2(place), BoltRadius, GameUtils::Layers::EnemyFlag)) {
        if (auto* damageable = collider->GetObject().GetComponent<IDamageable>()) damageable->TakeDamage(BoltDamage);
    }
    Tweens::CompleteAll(camera->GetObject());
    Tweens::ShakePosition(camera->GetObject(), {0.12f, 0.12f, 0.0f}, 0.25f, 24);
}

void Skirmish::PlayOften(const std::vector<const SoundClip*>& clips, float volume) {
    if (clips.empty() || !Time::IsDue(_nextSound)) return;
    _nextSound = Time::Now() + 0.12;
    if (const SoundClip* clip = clips[size_t(Random::Range(0, int32_t(clips.size())))]) Audio::Get().Play(*clip, {.volume = volume});
}
