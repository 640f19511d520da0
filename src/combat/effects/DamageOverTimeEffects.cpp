/*
 * Deals a share of the hit that brought it, again and again, through a damage processor of its
 * own. SetDamageProcessor scales that processor's damage once, Apply starts the clock and Tick
 * strikes when the time has come.
 */
#include "combat/effects/DamageOverTimeEffects.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Math.h"
#include "engine/core/Time.h"

DamageOverTimeEffect::DamageOverTimeEffect(const Settings& settings) : StatusEffect(settings), _damageMultiplier(settings.damageMultiplier) {}
DamageOverTimeEffect::~DamageOverTimeEffect() = default;

void DamageOverTimeEffect::SetDamageProcessor(std::unique_ptr<IDamageProcessor> damageProcessor) {
    _damageProcessor = std::move(damageProcessor);
    // A hit of 200 and a multiplier of 0.25 make 50 for each stroke, before armour and the rest.
    _damageProcessor->SetDamage(ToInt64(double(_damageProcessor->GetDamage()) * _damageMultiplier));
}

int64_t DamageOverTimeEffect::GetDamage() const { return _damageProcessor ? _damageProcessor->GetDamage() : 0; }
// Strictly more, so an equal effect leaves the held one and its clock alone. The cast throws if
// the held effect is of another family.
bool DamageOverTimeEffect::IsOverride(const IStatusEffect& held) const { return GetDamage() > dynamic_cast<const DamageOverTimeEffect&>(held).GetDamage(); }

bool DamageOverTimeEffect::Apply() {
    _nextDamageTime = Time::Now() + INTERVAL;
    UpdateTimer();
    return true;
}

void DamageOverTimeEffect::Tick() {
    if (!Time::IsPast(_nextDamageTime)) return;
    // Counts from now and not from the time that was due, so a late frame moves later strokes
    // back, and missed ones aren't made up.
    _nextDamageTime = Time::Now() + INTERVAL;
    IDamageable* damageable = GetTargetUnit().GetDamageable();
    if (damageable && _damageProcessor) _damageProcessor->ProcessDamage(*damageable);
}
