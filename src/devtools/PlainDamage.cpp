/*
 * Deals a stored amount, refreshed from the dealer's total attack damage, to targets that have not
 * despawned.
 */
#include "devtools/PlainDamage.h"

#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "progression/stats/UnitStats.h"

PlainDamage::PlainDamage(WorldUnit& dealer) : _dealer(&dealer), _dealerInstanceId(dealer.GetInstanceId()) {}

void PlainDamage::UpdateValues() {
    // Without a dealer, or with stats of another type, the last amount stays.
    if (const auto* stats = _dealer ? dynamic_cast<const UnitStats*>(_dealer->GetUnitStats()) : nullptr) _damage = stats->GetTotalAttackDamage();
}

void PlainDamage::ProcessDamage(IDamageable& target) {
    if (!target.GetUnit().IsDespawned()) target.TakeDamage(_damage);
}
