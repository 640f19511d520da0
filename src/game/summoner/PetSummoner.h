#pragma once

#include "battle/entities/EntityRef.h"
#include "battle/tree/ISummoner.h"
#include "engine/scene/Component.h"
#include "framework/entities/EntitySpawn.h"
#include "game/summoner/WorldCadaver.h"

class Equipments;
class Game;
class Pet;
class VT_HeroStats;
class WorldDeathTree;
class WorldPet;

/// Stands on the hero and fills his ranks. Cadavers come to lie around him: some at the beginning, some in time, and
/// some where enemies fall. As soon as there are enough for a pet that he has equipped, it rises from them, and comes in
/// greater numbers where the tree has soul to spare.
class PetSummoner : public Component, public ISummoner {
public:
    static constexpr double DESPAWN_CHECK_INTERVAL = 0.1;

    /// A pet that was called up, with all its units. It isn't called again before its time is over.
    struct SummonedPet {
        Pet* pet;
        double despawnTime;
        std::vector<EntityRef<WorldPet>> worldPets;
    };

    // ---- led by the hero's unit
    void Initialize(Equipments& petEquipments, VT_HeroStats& heroStats, Game& game);
    void Activate();
    void Deactivate();
    void SetDeathTree(WorldDeathTree* deathTree);

    SceneObject& GetSummonerObject() const override { return GetObject(); }
    IDeathTree* GetDeathTree() const override;
    VT_HeroStats& GetHeroStats() const { return *_heroStats; }

    // ---- cadavers, the oldest first
    int GetSummonedCadaverCount() const { return static_cast<int>(_summonedCadavers.size()); }
    int GetMaxCadaver() const;
    bool IsCadaverMax() const { return GetSummonedCadaverCount() >= GetMaxCadaver(); }
    /// False when enough are lying, or when chance wouldn't have it.
    virtual bool SummonCadaver(Vec3 point, bool bySummonRate);
    /// Never too many.
    bool SummonCadaverToRandomPoint(bool bySummonRate);
    /// So many at random points, but no more than may lie in all; a fraction is a chance.
    void SummonCadavers(float count);
    int ConsumeCadavers(int count, std::vector<Vec3>& places) override;
    /// Where some of them lie, by chance; they stay.
    std::vector<Vec3> ScanCadavers(int count) const;

    // ---- pets
    const std::vector<std::shared_ptr<SummonedPet>>& GetSummonedPetAll() const { return _summonedPets; }
    bool IsSummonedPet(uint32_t id) const;
    bool IsSummonedPetMax() const { return _summonedPets.size() >= _equippedPets.size(); }

    void Fields(FieldVisitor& fields) override;
    void OnUpdate() override;

protected:
    void LayCadaver(Vec3 point);

private:
    void LayAtRandomPoints(float count);
    void RemoveExpired();
    void SummonReadyPets();
    void SummonPet(Pet& pet);
    /// What the tree's soul makes of it.
    int GetSummonCount(const Pet& pet) const;
    Routine SummonPetsRoutine(std::shared_ptr<SummonedPet> record, Vec3 spawnPoint, int count);
    void RefreshEquippedPets();

    EntitySpawn _cadaverSpawn;
    EntitySpawn _cadaverSpawnVFX;
    EntitySpawn _petSpawnVFX;
    float _randomCadaverSummonRadius = 5.0f;
    // Seconds.
    float _cadaverSummonInterval = 3.0f;
    float _petSummonInterval = 0.5f;
    float _petSummonDelay = 1.0f;
    float _petSummonRandOffset = 4.0f;

    Equipments* _petEquipments = nullptr;
    VT_HeroStats* _heroStats = nullptr;
    Game* _game = nullptr;
    EntityRef<WorldDeathTree> _deathTree;
    std::vector<Pet*> _equippedPets;
    std::vector<EntityRef<WorldCadaver>> _summonedCadavers;
    std::vector<std::shared_ptr<SummonedPet>> _summonedPets;
    double _nextDespawnHandleTime = 0.0;
    double _nextCadaverSummonTime = 0.0;
    double _nextPetSummonTime = 0.0;
    Subscriptions _whileActive;
};
