/*
 * Keeps a unit's current health and turns hits, heals, death and revival into changes of that
 * number, popups, effects and events. A hit goes through TakeHit, which subtracts it, flashes the
 * graphic, calls the virtual Dead when nothing is left, and then shows the number and raises the
 * health event. Maximum health, armor and damage reduction are read from the unit's stats at each
 * call, so only the current health is stored. Initialize has to run first, since hits and deaths
 * reach the unit through the pointer it stores.
 */
#include "battle/health/Damageable.h"

#include "battle/effects/VFX.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/physics/CircleCollider.h"
#include "framework/ui/GameUi.h"
#include "progression/stats/UnitStats.h"
#include "records/values/FlexibleNumber.h"

#include <algorithm>

void Damageable::Fields(FieldVisitor& fields) {
    fields("damageImmune", _damageImmune)("damagePopupOffset", _damagePopupOffset)("showsLosses", _showsLosses)("hitVFXSpawn", _hitVFXSpawn)("maxHitVFXCount", _maxHitVFXCount)(
        "hitVFXSpawnInterval", _hitVFXSpawnInterval)("hitVFXPointRandMin", _hitVFXPointRandMin)("hitVFXPointRandMax", _hitVFXPointRandMax)("deadVFXSpawn", _deadVFXSpawn);
}

void Damageable::Initialize(WorldUnit& unit) {
    _unit = &unit;
    // Null when the stats are of another type; the getters then answer 0 and the unit starts
    // without health. It has to be set before GetMaxHealth is called below.
    _unitStats = dynamic_cast<UnitStats*>(unit.GetUnitStats());
    _currentHitVFXCount = 0;
    _currentHealth = GetMaxHealth();
}

void Damageable::Activate() {
    SetEnabled(true);
    if (_unit && _unit->GetCollider()) _unit->GetCollider()->SetEnabled(true);
}

void Damageable::Deactivate() {
    SetEnabled(false);
    if (_unit && _unit->GetCollider()) _unit->GetCollider()->SetEnabled(false);
}

// ---- what it is asked

int64_t Damageable::GetMaxHealth() const { return _unitStats ? _unitStats->GetTotalHealth() : 0; }
int64_t Damageable::GetArmor() const { return _unitStats ? _unitStats->GetTotalArmor() : 0; }
double Damageable::GetDamageReduction() const { return _unitStats ? _unitStats->GetTotalDamageReduction() : 0.0; }
IEffectable* Damageable::GetEffectable() const { return _unit ? _unit->GetEffectable() : nullptr; }

// The immunities are bit flags and one shared bit is enough, so an argument that combines two
// types counts as immune when either of them is set.
bool Damageable::IsImmune(EDamageType type) const { return (uint16_t(type) & uint16_t(_damageImmune)) != 0; }

float Damageable::GetNormalizedHealth() const {
    const int64_t maxHealth = GetMaxHealth();
    // A maximum of 0 gives 0 instead of a division by zero; 50 of 200 gives 0.25.
    return maxHealth > 0 ? float(double(_currentHealth) / double(maxHealth)) : 0.0f;
}

void Damageable::GetHealthAll(int64_t& health, int64_t& maxHealth, float& normalizedHealth) const {
    health = _currentHealth;
    maxHealth = GetMaxHealth();
    normalizedHealth = GetNormalizedHealth();
}

// ---- hits

void Damageable::TakeHit(int64_t damage, std::optional<double> criticalMultiplier) {
    // A negative amount would add health in the subtraction below. Zero passes, and still flashes,
    // shows its number and raises the event.
    if (damage < 0 || !IsRunning()) return;
    // Who falls may be elsewhere by the time the number is shown.
    const Vec3 place = GetNumberPlace();
    _currentHealth -= damage;
    ShowHit();
    // Dead is virtual, so a derived class can begin a revival here. The version in this class sets
    // the health to 0, so an overshoot such as 30 - 50 = -20 doesn't stay.
    if (IsDead()) Dead();
    ShowNumber(place, damage, criticalMultiplier);
    OnHealthChangedEvent(damage);
}

void Damageable::TakeDamage(const FlexibleNumber& damage, double criticalMultiplier) {
    if (!IsRunning()) return;
    const Vec3 place = GetNumberPlace();
    ShowHit();
    if (IsDead()) Dead();
    int64_t shown = 0;
    // The values are digits in base 10000 with the lowest first, so they are read from the back:
    // {2345, 1} gives 1, then 1 * 10000 + 2345 = 12345. A total beyond int64_t stops at the limit
    // instead of wrapping around.
    for (auto element = damage.values.rbegin(); element != damage.values.rend(); ++element) shown = SaturatingAdd(SaturatingMultiply(shown, 10000), *element);
    ShowNumber(place, shown, criticalMultiplier);
    OnNewHealthChangedEvent(damage);
}

void Damageable::ShowHit() {
    if (IGraphic* graphic = GetUnit().GetGraphic()) graphic->Flash(FLASH_DURATION);
    SpawnHitEffect();
}

void Damageable::SpawnHitEffect() {
    if (!_hitVFXSpawn.IsValid()) return;
    // The wait counts from the last effect that spawned, because a skipped hit returns before the
    // time is stored. With 3 and 0.5 s, a fourth hit 0.2 s after the third shows nothing, and one
    // after 0.6 s begins a new row.
    if (_currentHitVFXCount >= _maxHitVFXCount) {
        if (!Time::IsPast(_lastHitVFXSpawnTime + _hitVFXSpawnInterval)) return;
        _currentHitVFXCount = 0;
    }
    _lastHitVFXSpawnTime = Time::Now();
    const float x = Random::Range(_hitVFXPointRandMin.x, _hitVFXPointRandMax.x);
    const float y = Random::Range(_hitVFXPointRandMin.y, _hitVFXPointRandMax.y);
    VFX::SpawnAsync(_hitVFXSpawn, GetUnit().GetTransform().GetPosition() + Vec3(x, y, 0.0f));
    ++_currentHitVFXCount;
}

Vec3 Damageable::GetNumberPlace() const { return GetUnit().GetTransform().GetPosition() + _damagePopupOffset; }

void Damageable::ShowNumber(Vec3 place, int64_t damage, std::optional<double> criticalMultiplier) const {
    // This comes first, so a critical hit on such a unit is shown as a plain loss, without its
    // multiplier.
    if (_showsLosses) GameUi::Get().ShowFloatingPopup(GameUi::EFloatingPopup::Loss, place, damage);
    else if (criticalMultiplier) GameUi::Get().ShowFloatingPopup(GameUi::EFloatingPopup::CriticalDamage, place, damage, *criticalMultiplier);
    else GameUi::Get().ShowFloatingPopup(GameUi::EFloatingPopup::Damage, place, damage);
}

// ---- healing, death and return

void Damageable::Heal(int64_t amount, bool display) {
    if (!IsRunning()) return;
    // No more than the missing health is given: at 80 of 100, an amount of 50 heals 20. At full
    // health or for a negative amount nothing happens, and no event is raised.
    const int64_t healed = std::min(GetMaxHealth() - _currentHealth, amount);
    if (healed <= 0) return;
    if (display) GameUi::Get().ShowFloatingPopup(GameUi::EFloatingPopup::Heal, GetNumberPlace(), healed);
    _currentHealth += healed;
    OnHealthChangedEvent(healed);
}

void Damageable::SetHealthToMax(bool triggerEvent) {
    _currentHealth = GetMaxHealth();
    if (triggerEvent) OnHealthChangedEvent(0);
}

void Damageable::Dead() {
    if (!IsRunning()) return;
    // Cleared before the despawn and the event, so that whoever they call finds a health of 0,
    // also when a unit was killed with some left.
    _currentHealth = 0;
    VFX::SpawnAsync(_deadVFXSpawn, GetUnit().GetTransform().GetPosition());
    GetUnit().Despawn(false);
    OnDeadChangedEvent(*this);
}

void Damageable::Revive() {
    // Death and return raise the same OnDeadChangedEvent, and a listener tells them apart by
    // asking IsDead. So the health has to be restored before the events.
    _currentHealth = GetMaxHealth();
    OnHealthChangedEvent(_currentHealth);
    OnDeadChangedEvent(*this);
}
