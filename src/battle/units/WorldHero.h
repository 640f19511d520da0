#pragma once

#include "battle/units/IPlayerGo.h"
#include "battle/units/WorldUnit.h"

#include <memory>

/// The player's hero on the field. What the player grows meanwhile counts at once; what the battle does to him ends
/// with it.
class WorldHero : public WorldUnit {
public:
    WorldHero();
    ~WorldHero() override;

    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;

    IUnitStats* GetUnitStats() const override;

protected:
    void TearDown() override;

    Hero* _hero = nullptr;
    std::unique_ptr<HeroStats> _heroStats;
};

/// That of whoever plays here.
class WorldPlayer : public WorldHero, public IPlayerGo {
public:
    Hero& GetHero() const override { return *_hero; }
    HeroStats& GetHeroStats() const override { return *_heroStats; }
};
