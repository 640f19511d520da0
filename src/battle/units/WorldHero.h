#pragma once

#include "battle/units/IPlayerGo.h"
#include "battle/units/WorldUnit.h"

#include <memory>

/// The player's hero on the field. What the player grows or puts on meanwhile counts at once; what the battle does to
/// him ends with it.
class WorldHero : public WorldUnit {
public:
    WorldHero();
    ~WorldHero() override;

    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void Activate() override;
    void Deactivate() override;

    IUnitStats* GetUnitStats() const override;

    // His looks, as the player has dressed him now. Only a SkeletalGraphic can change.
    void RefreshBody();
    void RefreshWeapon();

protected:
    void TearDown() override;

    Hero* _hero = nullptr;
    std::unique_ptr<HeroStats> _heroStats;

private:
    void HandleEquipmentChanged(int32_t slot);
    void HandleCostumeChanged();

    Subscriptions _whileActive;
};

/// That of whoever plays here.
class WorldPlayer : public WorldHero, public IPlayerGo {
public:
    Hero& GetHero() const override { return *_hero; }
    HeroStats& GetHeroStats() const override { return *_heroStats; }
};
