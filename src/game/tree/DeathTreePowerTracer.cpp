/*
 * Reckons the tree's power from its stats and shares the latest value, with an event, through
 * statics.
 */
#include "game/tree/DeathTreePowerTracer.h"

#include "engine/core/Math.h"
#include "game/stats/DeathTreeStats.h"

SharedState<int64_t> DeathTreePowerTracer::DeathTreePower;
SharedState<Event<int64_t>> DeathTreePowerTracer::OnPowerChangedEvent;

DeathTreePowerTracer::DeathTreePowerTracer(std::string powerUpText, std::string powerDownText, DeathTreeStats& stats)
    : PowerTracer(std::move(powerUpText), std::move(powerDownText)), _stats(stats) {
    // Starts from the power that was last reported, by whichever tracer.
    SetCurrentPower(*DeathTreePower);
}

// These are the three totals that ComputePower reads; a new term there needs its Watch here.
void DeathTreePowerTracer::Activate() {
    PowerTracer::Activate();
    Watch(_stats.OnTotalHealthChangedEvent);
    Watch(_stats.OnTotalArmorChangedEvent);
    Watch(_stats.OnTotalFruitAttackDamageChangedEvent);
}

// Health 1000, armor 20 and fruit damage 30 make 1000 + 5 * 50 = 1250. Sums too large stop at the
// limit instead of wrapping round.
int64_t DeathTreePowerTracer::ComputePower() const {
    return SaturatingAdd(_stats.GetTotalHealth(), SaturatingMultiply(5, SaturatingAdd(_stats.GetTotalArmor(), _stats.GetTotalFruitAttackDamage())));
}

void DeathTreePowerTracer::HandlePowerChanged(int64_t power) {
    *DeathTreePower = power;
    (*OnPowerChangedEvent)(power);
}
