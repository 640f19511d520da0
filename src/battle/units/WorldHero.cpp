#include "battle/units/WorldHero.h"

#include "battle/units/HeroInitializationArgs.h"
#include "progression/hero/Hero.h"
#include "progression/stats/HeroStats.h"

#include <stdexcept>

WorldHero::WorldHero() = default;
WorldHero::~WorldHero() = default;

IUnitStats* WorldHero::GetUnitStats() const { return _heroStats.get(); }

void WorldHero::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    const auto* heroArgs = dynamic_cast<const HeroInitializationArgs*>(args);
    if (!heroArgs || !heroArgs->hero) throw std::logic_error("WorldHero :: nobody plays it: " + GetObject().GetName());
    _hero = heroArgs->hero;
    // The player's own block is never active, so its fields are still the base values.
    _heroStats = _hero->GetHeroStats().Clone();
    _heroStats->Initialize();
    _heroStats->SetSharedModifierStats(_hero->GetHeroStats());
    WorldUnit::Initialize(instanceId, game, args);
}

void WorldHero::TearDown() {
    WorldUnit::TearDown();
    _hero = nullptr;
    _heroStats.reset();
}
