#include "progression/stats/HeroPowerTracer.h"

#include "engine/core/Math.h"
#include "progression/stats/HeroStats.h"

SharedState<int64_t> HeroPowerTracer::HeroPower;
SharedState<Event<int64_t>> HeroPowerTracer::OnPowerChangedEvent;

HeroPowerTracer::HeroPowerTracer(std::string powerUpText, std::string powerDownText, HeroStats& stats)
    : PowerTracer(std::move(powerUpText), std::move(powerDownText)), _stats(stats) {
    SetCurrentPower(*HeroPower);
}

void HeroPowerTracer::Activate() {
    PowerTracer::Activate();
    Watch(_stats.OnTotalAttackDamageChangedEvent);
    Watch(_stats.OnTotalPetAttackDamageChangedEvent);
    Watch(_stats.OnTotalSkillAttackDamageChangedEvent);
}

int64_t HeroPowerTracer::ComputePower() const {
    const int64_t helpers = SaturatingAdd(_stats.GetTotalPetAttackDamage(), _stats.GetTotalSkillAttackDamage());
    return SaturatingAdd(_stats.GetTotalAttackDamage(), SaturatingMultiply(5, helpers));
}

void HeroPowerTracer::HandlePowerChanged(int64_t power) {
    *HeroPower = power;
    (*OnPowerChangedEvent)(power);
}
