/*
 * Puts the player's death tree into the battle, with a stat block, a graphic and a store of soul
 * of its own. Initialize sets the tree and the stats that the other methods read, so it comes
 * first. While the tree is active, events from the player's side (evolution, equipment, preset)
 * end in RefreshGraphic, RefreshFruits or SpawnFruit. Soul comes in with despawned enemies and the
 * regen routine, goes out through ConsumeSoul, and OnSoulChangedEvent follows such changes.
 */
#include "game/field/WorldDeathTree.h"

#include "battle/equipments/WorldEquipmentSlot.h"
#include "battle/game/Game.h"
#include "battle/units/IDamageable.h"
#include "battle/units/IWorldEquipments.h"
#include "battle/units/WorldEnemy.h"
#include "engine/core/Math.h"
#include "game/field/DeathTreeGraphic.h"
#include "game/field/VT_WorldPlayer.h"
#include "game/fruits/Fruit.h"
#include "game/fruits/WorldFruit.h"
#include "game/tree/DeathTree.h"
#include "game/tree/DeathTreeData.h"
#include "progression/equipment/Equipments.h"
#include "progression/growth/EvolutionSystem.h"
#include "stages/waves/Wave.h"

#include <algorithm>
#include <stdexcept>

WorldDeathTree::WorldDeathTree() = default;
WorldDeathTree::~WorldDeathTree() = default;

IUnitStats* WorldDeathTree::GetUnitStats() const { return _deathTreeStats.get(); }
VT_WorldPlayer* WorldDeathTree::GetHero() const { return _hero.Get(); }

void WorldDeathTree::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    const auto* treeArgs = dynamic_cast<const DeathTreeInitializationArgs*>(args);
    // Null args end here too, since a dynamic_cast of null gives null. The damageable is tested
    // once, because GetDamageable() dereferences it without looking.
    if (!treeArgs || !WorldUnit::GetDamageable()) throw std::logic_error("WorldDeathTree :: nobody owns it, or nothing can hurt it");
    _deathTree = treeArgs->deathTree;
    _hero = treeArgs->hero;
    // The player's own block is never active, so its fields are still the base values.
    _deathTreeStats = std::make_unique<DeathTreeStats>(CloneFields(_deathTree->GetDeathTreeStats()));
    _deathTreeStats->Initialize();
    _deathTreeStats->SetSharedModifierStats(_deathTree->GetDeathTreeStats());
    // The stat block is made before this call, so GetUnitStats() already has something to return
    // while the base class sets itself up.
    WorldUnit::Initialize(instanceId, game, args);
    IDeathTree::Use(this);
    RefreshGraphic();
    RefreshFruits();
}

void WorldDeathTree::OnSpawned() {
    WorldUnit::OnSpawned();
    // InitialSoul is a share of the maximum: 0.25 of 200 starts the tree with 50. The field is set
    // directly, so OnSoulChangedEvent stays silent here.
    _soul = ToInt32(_deathTreeStats->InitialSoul * static_cast<float>(GetMaxSoul()));
}

void WorldDeathTree::Activate() {
    WorldUnit::Activate();
    // Dropping the old subscriptions first keeps a second activation from handling each event
    // twice.
    _whileActive.Reset();
    if (!_deathTree) return;
    Equipments& fruits = _deathTree->GetFruitEquipments();
    _whileActive += _deathTree->GetEvolutionSystem().OnEvolvedEvent.Add([this] {
        // The graphic goes first: a new shape despawns the fruits and brings its own equipment
        // points, and RefreshFruits then fills them again.
        RefreshGraphic();
        RefreshFruits();
    });
    _whileActive += fruits.OnEquipChangedEvent.Add([this](int32_t slot, IEquipment* equipped, IEquipment* unequipped) { HandleEquipmentChanged(slot, equipped, unequipped); });
    _whileActive += fruits.GetPresets().OnActivatedPresetChangedEvent.Add([this] { RefreshFruits(); });
    // Whichever enemy it was, the gain is a share of the maximum soul, not of what he had: a rate
    // of 0.05 with a maximum of 200 gives 10.
    _whileActive += Wave::OnUnitDespawnedEvent->Add([this](WorldEnemy&) { AbsorbSoulPct(_deathTreeStats->SoulAbsorptionRate); });
    _regenRoutine = StartRoutine(RegenRoutine());
}

void WorldDeathTree::Deactivate() {
    WorldUnit::Deactivate();
    _whileActive.Reset();
    _regenRoutine.Stop();
}

void WorldDeathTree::TearDown() {
    WorldUnit::TearDown();
    // Only its own registration is taken back, so a tree that has registered itself since then
    // stays in use.
    if (IDeathTree::Get() == this) IDeathTree::Use(nullptr);
    _deathTree = nullptr;
    _deathTreeStats.reset();
}

// ---- its looks

void WorldDeathTree::RefreshGraphic() {
    const DeathTreeEvolutionPreset* preset = _deathTree->GetCurrentEvolutionPreset();
    IWorldEquipments* fruits = GetEquipments();
    // Without a preset or a prefab the tree keeps the shape that it shows.
    if (!preset || !preset->graphic) return;
    // The prefab is compared, not the preset, so an evolution that shares its prefab with the last
    // one keeps graphic and fruits and only sets up the points again.
    if (!_treeGraphic || _shownPreset != preset->graphic) {
        // They hang on what goes now.
        if (fruits) fruits->DespawnEquipmentAll();
        if (_treeGraphic) _treeGraphic->GetObject().Destroy();
        _treeGraphic = ::Instantiate(*preset->graphic, &GetObject()).GetComponent<DeathTreeGraphic>();
        if (!_treeGraphic) throw std::logic_error("WorldDeathTree :: its shape has no DeathTreeGraphic: " + preset->localizedName.str);
        _shownPreset = preset->graphic;
        SetGraphic(_treeGraphic.Get());
        _treeGraphic->Initialize(*this);
        _treeGraphic->Activate();
    }
    if (fruits) fruits->SetupEquipmentPoints(_treeGraphic->GetEquipmentPoints());
}

// ---- its fruits

void WorldDeathTree::RefreshFruits() {
    // Goes through the slots of the player's tree, not those in the battle, so a place that the
    // present preset leaves empty is cleared as well.
    if (!GetEquipments()) return;
    for (const EquipmentSlot& slot : _deathTree->GetFruitEquipments().GetSlotAll()) {
        if (slot.GetEquipment()) SpawnFruit(*slot.GetEquipment());
        else GetEquipments()->Unequip(slot.GetSlotIndex());
    }
}

void WorldDeathTree::HandleEquipmentChanged(int32_t slot, IEquipment* equipped, IEquipment* unequipped) {
    if (!GetEquipments()) return;
    // When one fruit replaces another, both pointers are set and only the spawn is started here;
    // Unequip is for a place that stays empty.
    if (equipped) SpawnFruit(*equipped);
    else if (unequipped) GetEquipments()->Unequip(slot);
    // Everything was taken off.
    else RefreshFruits();
}

void WorldDeathTree::SpawnFruit(IEquipment& equipment) {
    auto* fruit = dynamic_cast<Fruit*>(&equipment);
    // Both callers have already returned if there are no equipments, so this may dereference.
    IWorldEquipments& places = *GetEquipments();
    if (!fruit || !places.IsValidSlot(fruit->GetSlot()) || !places.GetEquipmentSlot(fruit->GetSlot()).IsActivated) return;
    const EntitySpawn& spawn = fruit->GetCurrentEvolutionPreset().spawn;
    if (!spawn.IsValid()) return;
    // The entity arrives later. The callback therefore holds the tree by EntityRef and asks the
    // fruit for its slot again, so that a fruit moved meanwhile hangs at its new place.
    Game::SpawnGameEntityAsync(GetGame(), spawn, GetTransform().GetPosition(), std::make_shared<FruitInitializationArgs>(*fruit, *this),
                               [tree = EntityRef<WorldDeathTree>(*this), fruit](WorldGameEntity& entity) {
                                   auto* equipment = dynamic_cast<IWorldEquipment*>(&entity);
                                   // Its place may have been given away or struck off meanwhile, and the tree may be gone.
                                   if (!equipment || !tree || !tree->GetEquipments()->Equip(fruit->GetSlot(), *equipment)) entity.Despawn(true);
                               });
}

// ---- soul

Routine WorldDeathTree::RegenRoutine() {
    while (true) {
        // The wait comes first, so the first gain falls one interval after activation.
        co_await Seconds(REGEN_INTERVAL);
        // A dead tree gains nothing, but the loop goes on and would serve it again if it came back
        // to life.
        if (GetDamageable().IsDead()) continue;
        GetDamageable().Heal(_deathTreeStats->HealthRegen, false);
        AbsorbSoul(_deathTreeStats->SoulRegen);
    }
}

int WorldDeathTree::GetMaxSoul() const { return _deathTreeStats ? _deathTreeStats->GetTotalMaxSoul() : 0; }
float WorldDeathTree::GetNormalizedSoul() const { return GetMaxSoul() > 0 ? static_cast<float>(_soul) / static_cast<float>(GetMaxSoul()) : 0.0f; }

void WorldDeathTree::AbsorbSoul(int soul) {
    // With 95 of 100 held, absorbing 10 adds 5. A full store, a negative amount or a maximum that
    // has sunk below _soul gives less than 1, and then nothing changes and no event is raised.
    const int absorbed = std::min(GetMaxSoul() - _soul, soul);
    if (absorbed < 1) return;
    _soul += absorbed;
    OnSoulChangedEvent();
}

void WorldDeathTree::AbsorbSoulPct(float share) { AbsorbSoul(ToInt32(static_cast<float>(GetMaxSoul()) * share)); }

void WorldDeathTree::ConsumeSoul(int soul) {
    if (soul < 0 || _soul < soul) return;
    _soul -= soul;
    OnSoulChangedEvent();
}

// Buys as many whole steps as the soul pays for, up to maxStep, and returns their number. With 25
// soul, a cost of 10 and a maxStep of 5, 25 / 10 gives 2 steps, 20 soul is spent and 5 is left.
// Testing the cost first also avoids a division by zero.
int WorldDeathTree::ConsumeSoul(int soulCost, int maxStep) {
    // What costs nothing can be had as often as one likes.
    const int steps = soulCost > 0 ? std::min(_soul / soulCost, maxStep) : maxStep;
    if (steps < 1) return 0;
    // A negative cost counts as 0, so it can't add soul. Free steps still pass through here and
    // raise the event with _soul unchanged.
    ConsumeSoul(steps * std::max(soulCost, 0));
    return steps;
}

// TearDown drops the stats, so these three answer 1.0 from then on, as they do before Initialize.
double WorldDeathTree::GetEnemyHealthDecrease() const { return _deathTreeStats ? _deathTreeStats->EnemyHealthDecrease : 1.0; }
double WorldDeathTree::GetEnemyArmorDecrease() const { return _deathTreeStats ? _deathTreeStats->EnemyArmorDecrease : 1.0; }
double WorldDeathTree::GetEnemyAttackDamageDecrease() const { return _deathTreeStats ? _deathTreeStats->EnemyAttackDamageDecrease : 1.0; }
