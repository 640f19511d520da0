/*
 * Condenses the hero's attack, skill and pet totals and the levels of his skills into one power
 * number. Activate counts the levels and lets the base class compute; from then on a changed total
 * or a levelled item computes it again. Each new number goes into a static shared state, from
 * which the next tracer starts, and out through a shared event.
 */
#include "progression/stats/HeroPowerTracer.h"

#include "engine/core/Math.h"
#include "progression/items/Collections.h"
#include "progression/items/Inventory.h"
#include "progression/items/ItemProcessorClient.h"
#include "progression/skills/ItemSkill.h"
#include "progression/stats/HeroStats.h"

SharedState<int64_t> HeroPowerTracer::HeroPower;
SharedState<Event<int64_t>> HeroPowerTracer::OnPowerChangedEvent;

HeroPowerTracer::HeroPowerTracer(std::string powerUpText, std::string powerDownText, HeroStats& stats, const Inventory* inventory)
    : PowerTracer(std::move(powerUpText), std::move(powerDownText)), _stats(stats), _inventory(inventory) {
    // Starting from the last known power means that UpdatePower sees no change, and raises no
    // event, when a new battle yields the same number.
    SetCurrentPower(*HeroPower);
}

void HeroPowerTracer::Activate() {
    // Has to precede the base call, which computes the power at once from _skillLevels.
    CountSkillLevels();
    PowerTracer::Activate();
    _skillsLevelled = ItemProcessorClient::OnItemLevelUpEvent->Add([this](const std::vector<Item*>&) {
        CountSkillLevels();
        UpdatePower();
    });
    Watch(_stats.OnTotalAttackDamageChangedEvent);
    Watch(_stats.OnTotalPetAttackDamageChangedEvent);
    Watch(_stats.OnTotalSkillAttackDamageChangedEvent);
}

void HeroPowerTracer::Deactivate() {
    PowerTracer::Deactivate();
    _skillsLevelled.Reset();
}

/// Of all that he owns: who puts on a new one is no weaker.
void HeroPowerTracer::CountSkillLevels() {
    // Counted from zero each time, because the method runs again after each level up. Without an
    // inventory it stays zero.
    _skillLevels = 0;
    if (!_inventory) return;
    for (const IInventoryItem* item : _inventory->GetItemAllFrom(Collections::GetInstance().SkillCollection.GetAll())) {
        if (const auto* skill = dynamic_cast<const ItemSkill*>(item)) _skillLevels += skill->GetLevel();
    }
}

// Attack + 5 * (pet + skill) + skill * levels / 100. With attack 1000, pet 100, skill 200 and 30
// levels that is 1000 + 1500 + 60 = 2560. The division drops the fraction: skill 9 with 10 levels
// adds 90 / 100 = 0.
int64_t HeroPowerTracer::ComputePower() const {
    const int64_t helpers = SaturatingAdd(_stats.GetTotalPetAttackDamage(), _stats.GetTotalSkillAttackDamage());
    // A level makes a skill a hundredth stronger.
    const int64_t levels = SaturatingMultiply(_stats.GetTotalSkillAttackDamage(), _skillLevels) / 100;
    return SaturatingAdd(SaturatingAdd(_stats.GetTotalAttackDamage(), SaturatingMultiply(5, helpers)), levels);
}

void HeroPowerTracer::HandlePowerChanged(int64_t power) {
    *HeroPower = power;
    (*OnPowerChangedEvent)(power);
}
