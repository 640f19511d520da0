/*
 * Slows its target by a modifier on the move speed stat, marked with this effect as its source so
 * that Deapply can find it again.
 */
#include "combat/effects/SlowEffect.h"

#include "battle/effects/IEffectable.h"
#include "progression/stats/UnitStatCollection.h"
#include "progression/stats/UnitStatModifier.h"
#include "progression/stats/UnitStatNames.h"

// The held effect has to be a SlowEffect too, or the cast throws. An equal multiplier doesn't
// replace it.
bool SlowEffect::IsOverride(const IStatusEffect& held) const { return _slowMultiplier > dynamic_cast<const SlowEffect&>(held)._slowMultiplier; }

bool SlowEffect::Apply() {
    UpdateTimer();
    const UnitStatCollection* attributes = GetTarget().GetAttributeCollection();
    _targetAttribute = attributes ? attributes->GetStatByName(UnitStatNames::MoveSpeed) : nullptr;
    if (!_targetAttribute) return false;
    _targetAttribute->AddModifier(std::make_shared<UnitStatModifier>(EStatModifierOperator::PercentMult, _slowMultiplier, this));
    return true;
}

void SlowEffect::Deapply() {
    // Empty if Apply found no stat, and then there is nothing to undo.
    if (_targetAttribute) _targetAttribute->RemoveModifierFrom(this);
}
