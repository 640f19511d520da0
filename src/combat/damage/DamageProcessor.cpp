#include "combat/damage/DamageProcessor.h"

#include "battle/effects/IEffectProcessor.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Math.h"
#include "framework/Chance.h"

DamageProcessor::DamageProcessor(WorldUnit& dealer) : _dealer(&dealer), _dealerInstanceId(dealer.GetInstanceId()) {}

std::unique_ptr<IDamageProcessor> DamageProcessor::Clone(bool includeEffectProcessor) const {
    std::unique_ptr<DamageProcessor> clone = Copy();
    if (!includeEffectProcessor) clone->_effectProcessor.reset();
    return clone;
}

IUnitStats* DamageProcessor::GetDealerStats() const {
    return _dealer && _dealer->GetInstanceId() == _dealerInstanceId ? _dealer->GetUnitStats() : nullptr;
}

void DamageProcessor::ProcessDamage(IDamageable& target) {
    // A hit may end the battle, and with it whoever owns this, and all who were still to be hit.
    const auto self = weak_from_this().lock();
    const auto effectProcessor = _effectProcessor;
    if (target.GetUnit().IsDespawned()) return;

    if (!target.IsEmpty()) Hit(target);
    if (effectProcessor) effectProcessor->ProcessEffect(target.GetEffectable(), *this);
}

void DamageProcessor::Hit(IDamageable& target) {
    if (target.IsImmune(GetDamageType())) {
        _finalDamage = MIN_DAMAGE;
        target.TakeDamage(MIN_DAMAGE);
        return;
    }

    int64_t damage = _damage;
    const bool isCritical = HasCritical() && GameUtils::IsRandomTrigger(_criticalRate);
    if (isCritical) damage = ToInt64(_criticalMultiplier * double(damage));
    const int64_t armor = target.GetArmor() - _armorPenetration;
    if (armor >= 1) damage -= armor;
    // What armour has brought down to almost nothing, no multiplier raises again.
    if (damage > 1) {
        damage = ToInt64(GetTotalDamageMultiplier(target) * double(damage));
        const double reduction = target.GetDamageReduction();
        // The way over 100 rounds the last digits of a sum away: 126.50000000000001 would cut a hit of 200 to 199.
        if (reduction > 100.0) damage = ToInt64(100.0 / ((reduction + 100.0) - 100.0) * double(damage));
    }

    _finalDamage = std::max(damage, MIN_DAMAGE);
    if (isCritical) target.TakeDamage(_finalDamage, _criticalMultiplier);
    else target.TakeDamage(_finalDamage);
}
