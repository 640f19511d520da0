#pragma once

#include "battle/tree/ISoulAbsorb.h"
#include "battle/units/WorldUnit.h"

#include <memory>

class ISummoner;
class Pet;
class PetStats;

/// Which pet comes, and who called it.
struct PetInitializationArgs : UnitInitializationArgs {
    PetInitializationArgs(Pet& pet, ISummoner& summoner) : pet(&pet), summoner(&summoner) {}

    Pet* pet;
    ISummoner* summoner;
};

/// A pet on the field. It grows with the player's pet, also while it fights, and shares the soul of its summoner's tree.
class WorldPet : public WorldUnit, public ISoulAbsorb {
public:
    WorldPet();
    ~WorldPet() override;

    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void Activate() override;
    void Deactivate() override;

    /// None once it was destroyed.
    Pet* GetPet() const { return _pet.Get(); }
    ISummoner* GetSummoner() const { return _summoner.Get(); }
    PetStats* GetPetStats() const { return _petStats.get(); }
    IUnitStats* GetUnitStats() const override;

    // Nothing happens where no tree stands.
    void AbsorbSoulPct(float share) override;
    virtual void AbsorbSoul(int soul);
    /// At its own price; gives how many steps it got.
    virtual int ConsumeSoul();
    virtual int ConsumeSoul(int soulUnit, int maxSoul);

protected:
    void TearDown() override;

private:
    /// New base values; what else changes its stats stays.
    void UpdateStats();

    Ref<Pet> _pet;
    Ref<ISummoner> _summoner;
    std::unique_ptr<PetStats> _petStats;
    Subscriptions _whileActive;
};
