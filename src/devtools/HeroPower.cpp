/*
 * Runs a HeroPowerTracer on a clone of the hero's stats for as long as the object lives; the clone
 * is initialized, linked to the hero's own stats and activated before the tracer gets it.
 */
#include "devtools/HeroPower.h"

#include "progression/hero/Hero.h"
#include "progression/stats/HeroPowerTracer.h"
#include "progression/stats/HeroStats.h"
#include "state/UserClient.h"

HeroPower::HeroPower(const Hero& hero) : _stats(hero.GetHeroStats().Clone()) {
    _stats->Initialize();
    _stats->SetSharedModifierStats(hero.GetHeroStats());
    _stats->Activate();
    _tracer = std::make_unique<HeroPowerTracer>("", "", *_stats, &hero.GetUser().GetInventory());
    _tracer->Activate();
}

// Members go in reverse order, so the tracer is destroyed while the stats it was given still
// exist.
HeroPower::~HeroPower() = default;
