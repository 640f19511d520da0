#pragma once

#include "battle/units/WorldHero.h"

class PetSummoner;
class WorldDeathTree;

/// The player's hero on the field, with the dead that he calls up: his object also has a PetSummoner.
class VT_WorldPlayer final : public WorldPlayer {
public:
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void OnSpawned() override;
    void Activate() override;
    void Deactivate() override;

    PetSummoner& GetPetSummoner() const { return *_petSummoner; }
    /// The one that he fights for.
    void SetDeathTree(WorldDeathTree* deathTree);

    void OnCreate() override;

private:
    PetSummoner* _petSummoner = nullptr;
};
