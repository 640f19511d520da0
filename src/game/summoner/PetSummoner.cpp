/*
 * Keeps a hero's cadavers and the pets that rise from them. Initialize hands over equipment, stats
 * and game, Activate sets the timers and listens for changed equipment and fallen enemies, and
 * OnUpdate then runs three rounds: one clears what has expired, one lays cadavers, one summons
 * pets. A pet pays with cadavers from the front of the list, where the oldest lie. Its record is
 * listed at once, so that it isn't called twice while its units are still to come.
 */
#include "game/summoner/PetSummoner.h"

#include "battle/effects/VFX.h"
#include "battle/game/Game.h"
#include "battle/units/WorldEnemy.h"
#include "battle/units/WorldPet.h"
#include "engine/core/Math.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "framework/Chance.h"
#include "game/field/WorldDeathTree.h"
#include "game/stats/VT_HeroStats.h"
#include "progression/equipment/Equipments.h"
#include "progression/equipment/Pet.h"
#include "stages/waves/Wave.h"

#include <algorithm>
#include <cmath>

void PetSummoner::Fields(FieldVisitor& fields) {
    fields("cadaverSpawn", _cadaverSpawn)("cadaverSpawnVFX", _cadaverSpawnVFX)("petSpawnVFX", _petSpawnVFX);
    fields("randomCadaverSummonRadius", _randomCadaverSummonRadius)("cadaverSummonInterval", _cadaverSummonInterval);
    fields("petSummonInterval", _petSummonInterval)("petSummonDelay", _petSummonDelay)("petSummonRandOffset", _petSummonRandOffset);
}

// Has to come before Activate, which does little without equipment. Only addresses are kept, so
// the equipment, the stats and the game must live as long as the summoner works with them.
void PetSummoner::Initialize(Equipments& petEquipments, VT_HeroStats& heroStats, Game& game) {
    _petEquipments = &petEquipments;
    _heroStats = &heroStats;
    _game = &game;
    // SetDeathTree has to follow this call, since the tree is forgotten here; until then pets come
    // in their base number.
    _deathTree = {};
    // What came with an earlier game has gone with it.
    _summonedCadavers.clear();
    _summonedPets.clear();
    RefreshEquippedPets();
}

void PetSummoner::Activate() {
    SetEnabled(true);
    // Dropping the old subscriptions first keeps a second Activate from hearing each event twice.
    _whileActive.Reset();
    if (!_petEquipments) return;
    // Nobody rots while the hero waits.
    for (const auto& cadaver : _summonedCadavers) {
        // Only those whose time ran out in the meantime get a whole new life span; the others keep
        // what they have left. Without this the first round of RemoveExpired would clear them.
        if (cadaver && Time::IsPast(cadaver->GetDespawnTime())) cadaver->SetDespawnTime(Time::Now() + _heroStats->CadaverLifeSpan);
    }
    _nextDespawnHandleTime = Time::Now() + DESPAWN_CHECK_INTERVAL;
    _nextCadaverSummonTime = Time::Now() + _cadaverSummonInterval;
    _nextPetSummonTime = Time::Now() + _petSummonInterval;
    _whileActive += _petEquipments->OnEquipChangedEvent.Add([this](int32_t, IEquipment*, IEquipment*) { RefreshEquippedPets(); });
    _whileActive += _petEquipments->GetPresets().OnActivatedPresetChangedEvent.Add([this] { RefreshEquippedPets(); });
    // A fallen enemy leaves a cadaver only by the chance of CadaverSummonRate, and only while
    // there is room.
    _whileActive += Wave::OnUnitDespawnedEvent->Add([this](WorldEnemy& enemy) { SummonCadaver(enemy.GetTransform().GetPosition(), true); });
}

// The lists stay as they are, so cadavers and pets can pass their time while nobody clears them.
void PetSummoner::Deactivate() {
    SetEnabled(false);
    _whileActive.Reset();
}

void PetSummoner::SetDeathTree(WorldDeathTree* deathTree) { _deathTree = deathTree; }
IDeathTree* PetSummoner::GetDeathTree() const { return _deathTree.Get(); }

void PetSummoner::RefreshEquippedPets() {
    _equippedPets.clear();
    for (const EquipmentSlot& slot : _petEquipments->GetSlotAll()) {
        if (auto* pet = dynamic_cast<Pet*>(slot.GetEquipment())) _equippedPets.push_back(pet);
    }
}

void PetSummoner::OnUpdate() {
    // The three pointers are set together in Initialize, so this one check also answers for the
    // stats and the game.
    if (!_petEquipments) return;
    // Clearing goes first, so that the rounds below reckon with the room and the cadavers that are
    // really left.
    if (Time::IsPast(_nextDespawnHandleTime)) {
        // Counted from now and not from the time that was due, so a long frame brings one round
        // and not several.
        _nextDespawnHandleTime = Time::Now() + DESPAWN_CHECK_INTERVAL;
        RemoveExpired();
    }
    if (Time::IsPast(_nextCadaverSummonTime)) {
        _nextCadaverSummonTime = Time::Now() + _cadaverSummonInterval;
        // The maximum can sink below what already lies there, hence the floor of 0. With a maximum
        // of 10 and 8 lying, a CadaverSummonCount of 2.5 is cut to 2, which also takes away the
        // chance of one more.
        const int room = std::max(GetMaxCadaver() - GetSummonedCadaverCount(), 0);
        LayAtRandomPoints(std::min(_heroStats->CadaverSummonCount, static_cast<float>(room)));
    }
    if (Time::IsPast(_nextPetSummonTime)) {
        _nextPetSummonTime = Time::Now() + _petSummonInterval;
        SummonReadyPets();
    }
}

void PetSummoner::RemoveExpired() {
    // References whose cadaver is already gone are dropped here too, without a despawn.
    std::erase_if(_summonedCadavers, [](const EntityRef<WorldCadaver>& cadaver) {
        if (cadaver && !Time::IsPast(cadaver->GetDespawnTime())) return false;
        if (cadaver) cadaver->Despawn(false);
        return true;
    });
    // Once the record is gone the pet may be summoned again. Units that are still being spawned
    // aren't in worldPets yet; the callback in SummonPetsRoutine sends those away.
    std::erase_if(_summonedPets, [](const std::shared_ptr<SummonedPet>& record) {
        if (!Time::IsPast(record->despawnTime)) return false;
        for (const EntityRef<WorldPet>& unit : record->worldPets) {
            if (unit) unit->Despawn(false);
        }
        return true;
    });
}

// ---- cadavers

int PetSummoner::GetMaxCadaver() const { return _heroStats ? ToInt32(_heroStats->MaxCadaver) : 0; }

void PetSummoner::LayCadaver(Vec3 point) {
    VFX::Spawn(_cadaverSpawnVFX, point);
    auto& cadaver = dynamic_cast<WorldCadaver&>(_game->SpawnGameEntity(_cadaverSpawn, point));
    cadaver.SetDespawnTime(Time::Now() + _heroStats->CadaverLifeSpan);
    _summonedCadavers.push_back(cadaver);
}

bool PetSummoner::SummonCadaver(Vec3 point, bool bySummonRate) {
    if (!_cadaverSpawn.IsValid() || IsCadaverMax()) return false;
    if (bySummonRate && !GameUtils::IsRandomTrigger(_heroStats->CadaverSummonRate)) return false;
    LayCadaver(point);
    return true;
}

bool PetSummoner::SummonCadaverToRandomPoint(bool bySummonRate) {
    if (!_cadaverSpawn.IsValid()) return false;
    if (bySummonRate && !GameUtils::IsRandomTrigger(_heroStats->CadaverSummonRate)) return false;
    LayCadaver(Vec3(GameUtils::GetRandomPointInsideCircle(Vec2(GetTransform().GetPosition()), _randomCadaverSummonRadius), 0.0f));
    return true;
}

// A count of 2.3 lays two for certain and a third with a chance of 0.3.
void PetSummoner::LayAtRandomPoints(float count) {
    const int whole = ToInt32(count);
    for (int i = 0; i < whole; ++i) SummonCadaverToRandomPoint(false);
    if (GameUtils::IsRandomTrigger(count - static_cast<float>(whole))) SummonCadaverToRandomPoint(false);
}

void PetSummoner::SummonCadavers(float count) { LayAtRandomPoints(std::min(count, static_cast<float>(GetMaxCadaver()))); }

// May give fewer than asked: 5 wanted with 3 lying consumes 3 and returns 3, and a negative count
// takes none. Dead references are dropped first, so the loop can use each cadaver without a check.
// The chosen ones leave the list before they despawn, and each place is read before its cadaver
// goes.
int PetSummoner::ConsumeCadavers(int count, std::vector<Vec3>& places) {
    places.clear();
    std::erase_if(_summonedCadavers, [](const auto& cadaver) { return !cadaver; });
    const auto consumed = std::min<int64_t>(std::max(count, 0), std::ssize(_summonedCadavers));
    const std::vector<EntityRef<WorldCadaver>> oldest(_summonedCadavers.begin(), _summonedCadavers.begin() + consumed);
    _summonedCadavers.erase(_summonedCadavers.begin(), _summonedCadavers.begin() + consumed);
    for (const auto& cadaver : oldest) {
        places.push_back(cadaver->GetTransform().GetPosition());
        cadaver->Despawn(false);
    }
    return static_cast<int>(consumed);
}

// A partial Fisher-Yates shuffle: step i swaps a random one of the places not yet chosen into
// position i. For 2 out of 5 that takes two swaps and a cut to 2, and no cadaver is picked twice.
// If fewer lie than are wanted, it returns them all.
std::vector<Vec3> PetSummoner::ScanCadavers(int count) const {
    std::vector<Vec3> places;
    for (const auto& cadaver : _summonedCadavers) {
        if (cadaver) places.push_back(cadaver->GetTransform().GetPosition());
    }
    const size_t wanted = std::min(places.size(), static_cast<size_t>(std::max(count, 0)));
    // As many as are wanted find their place at the front.
    for (size_t i = 0; i < wanted; ++i) std::swap(places[i], places[static_cast<size_t>(Random::Range(static_cast<int>(i), static_cast<int>(places.size())))]);
    places.resize(wanted);
    return places;
}

// ---- pets

bool PetSummoner::IsSummonedPet(uint32_t id) const {
    return std::ranges::any_of(_summonedPets, [id](const auto& record) { return record->pet->GetId() == id; });
}

// Goes in the order of the slots, and each pet takes its cadavers before the next is weighed: with
// 5 lying and two pets that cost 3 each, the first rises and the second waits. A pet that was
// unequipped still counts towards the limit until its record expires.
void PetSummoner::SummonReadyPets() {
    if (IsSummonedPetMax()) return;
    for (Pet* pet : _equippedPets) {
        if (!IsSummonedPet(pet->GetId()) && pet->GetPetData().GetSummonCost().cadaver <= GetSummonedCadaverCount()) SummonPet(*pet);
    }
}

// The life span starts here and includes the wait before the units appear: with 10 seconds of life
// and a delay of 1, they stand for 9 at most.
void PetSummoner::SummonPet(Pet& pet) {
    const auto record = std::make_shared<SummonedPet>(SummonedPet{&pet, Time::Now() + pet.GetLifeSpan(), {}});
    _summonedPets.push_back(record);
    std::vector<Vec3> places;
    ConsumeCadavers(pet.GetPetData().GetSummonCost().cadaver, places);
    // One that costs nothing rises where the hero stands.
    const Vec3 spawnPoint = places.empty() ? GetTransform().GetPosition() : places[static_cast<size_t>(Random::Range(0, static_cast<int>(places.size())))];
    StartRoutine(SummonPetsRoutine(record, spawnPoint, GetSummonCount(pet)));
}

// Not a plain getter, since it takes soul from the tree; call it once for each summoning. Pets
// that don't consume soul on summon, or a hero without a tree, get the base value and cost no
// soul.
int PetSummoner::GetSummonCount(const Pet& pet) const {
    const SoulValueInt& count = pet.GetCurrentEvolutionPreset().summonCount;
    if (pet.GetSoulConsume() != ESoulConsume::Summon || !_deathTree) return count.baseValue;
    return count.GetValueAt(_deathTree->ConsumeSoul(pet.GetConsumableSoulUnit(), pet.GetMaxConsumableSoulStep()));
}

// Holds the record by shared_ptr, so it outlives its removal from the list while this waits or
// units are loading. The points are drawn before the wait so that each unit appears where its
// effect was shown.
Routine PetSummoner::SummonPetsRoutine(std::shared_ptr<SummonedPet> record, Vec3 spawnPoint, int count) {
    std::vector<Vec3> points;
    for (int i = 0; i < count; ++i) points.push_back(Vec3(GameUtils::GetRandomPointInsideCircle(Vec2(spawnPoint), _petSummonRandOffset), 0.0f));
    for (const Vec3 point : points) VFX::Spawn(_petSpawnVFX, point);
    if (_petSummonDelay > 0.0f) co_await Seconds(_petSummonDelay);
    for (const Vec3 point : points) {
        Game::SpawnGameEntityAsync(_game, record->pet->GetCurrentEvolutionPreset().spawn, point, std::make_shared<PetInitializationArgs>(*record->pet, *this),
                                   [record](WorldGameEntity& entity) {
                                       // It took so long that its time is over.
                                       if (Time::IsPast(record->despawnTime)) entity.Despawn(false);
                                       else record->worldPets.push_back(dynamic_cast<WorldPet*>(&entity));
                                   });
    }
}
