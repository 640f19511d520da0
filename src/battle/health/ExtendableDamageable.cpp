/*
 * Adds shields, invincibility and a limited number of revivals to the plain health. A hit passes
 * the shields one after another before the base class subtracts it, and when nothing is left, Dead
 * either hands over to the base class or starts a routine. That routine fells the unit, waits,
 * shows it rising, and then restores its health and switches its parts on again. _isReviving is
 * set for this whole time and keeps a second death from starting another revival.
 */
#include "battle/health/ExtendableDamageable.h"

#include "battle/effects/IEffectable.h"
#include "battle/units/IAnimator.h"
#include "battle/units/IAttack.h"
#include "battle/units/IMovement.h"
#include "battle/units/IShield.h"
#include "battle/units/IUnitController.h"
#include "battle/units/TargetRef.h"
#include "battle/units/WorldUnit.h"
#include "framework/TransformExtension.h"

#include <algorithm>

void ExtendableDamageable::Fields(FieldVisitor& fields) {
    Damageable::Fields(fields);
    fields("canRevive", _canRevive)("maxRevive", _maxRevive)("deadDelay", _deadDelay)("revivalDelay", _revivalDelay)("isInvincible", _isInvincible)(
        "isShieldable", _isShieldable)("shieldPoint", _shieldPoint);
}

void ExtendableDamageable::Initialize(WorldUnit& unit) {
    _reviveCount = 0;
    _isReviving = false;
    _shields.clear();
    Damageable::Initialize(unit);
}

// ---- shields and hits

void ExtendableDamageable::AddShield(IShield& shield) {
    if (!_isShieldable) return;
    WorldGameEntity& entity = shield.GetEntity();
    TransformExtension::SetParentAndResetPosRot(entity.GetObject(), _shieldPoint ? _shieldPoint.Get() : &GetObject());
    _shields.push_back({&shield, entity.OnDespawnedEvent.Add([this, &shield](WorldGameEntity&) { RemoveShield(shield); })});
}

void ExtendableDamageable::RemoveShield(IShield& shield) {
    const auto worn = std::find_if(_shields.begin(), _shields.end(), [&](const WornShield& worn) { return worn.shield == &shield; });
    if (worn != _shields.end()) _shields.erase(worn);
}

int64_t ExtendableDamageable::Defend(int64_t damage) const {
    // A shield that breaks under this hit leaves the list.
    std::vector<Ref<IShield>> shields;
    for (const WornShield& worn : _shields) shields.push_back(worn.shield);
    for (const Ref<IShield>& shield : shields) {
        // Each shield gets what the one before it let through, and at least 1 remains: if the
        // first turns 100 into 30 and the second stops all 30, the result is 1.
        if (shield) damage = std::max<int64_t>(shield->Defend(damage), 1);
    }
    return damage;
}

void ExtendableDamageable::TakeHit(int64_t damage, std::optional<double> criticalMultiplier) {
    OnDamageTakenEvent(damage);
    if (!_isInvincible) {
        // Shields are asked only about a hit that the base class will accept, so a negative one,
        // or one on a disabled unit, doesn't reach them.
        Damageable::TakeHit(damage < 0 || !IsRunning() ? damage : Defend(damage), criticalMultiplier);
        return;
    }
    ShowHit();
    ShowNumber(GetNumberPlace(), damage, criticalMultiplier);
    OnHealthChangedEvent(damage);
}

// ---- death and return

void ExtendableDamageable::Dead() {
    if (_isReviving) return;
    // Fall raises the count, so with _maxRevive at 2 the first two deaths lead to a revival and
    // the third is final.
    if (!_canRevive || _reviveCount >= _maxRevive) {
        Damageable::Dead();
        return;
    }
    if (!IsRunning()) return;
    // Set before the routine starts: Fall raises the death event, and a listener that calls Dead
    // again must find the flag.
    _isReviving = true;
    _revival = StartRoutine(ReviveRoutine());
}

void ExtendableDamageable::OnShown() {
    // The revival was begun, but its routine no longer runs. Only the rising is started again,
    // without _deadDelay; otherwise _isReviving would stay set and Dead would go on returning
    // early.
    if (!_isReviving || _revival.IsRunning()) return;
    // A figure that was hidden stands.
    GetUnit().GetAnimator().SetState(EAnimatorState::Dead);
    _revival = StartRoutine(RiseRoutine());
}

std::vector<IUnitPart*> ExtendableDamageable::GetFallenParts() {
    const WorldUnit& unit = GetUnit();
    std::vector<IUnitPart*> parts{this, unit.GetMovement(), unit.GetAttackable(), unit.GetEffectable(), unit.GetUnitController()};
    // Parts that the unit doesn't have are null; without them callers can use each entry
    // unchecked.
    std::erase(parts, nullptr);
    return parts;
}

/// Whoever fell meanwhile raises no event any more that an attack would hear.
static IDamageable* GetStanding(const TargetRef& target) {
    const auto* component = dynamic_cast<const Component*>(target.Get());
    return component && component->IsRunning() ? target.Get() : nullptr;
}

void ExtendableDamageable::Fall() {
    // Also for one that was executed with some health left.
    _currentHealth = 0;
    OnDeadChangedEvent(*this);

    const IAttack* attack = GetUnit().GetAttackable();
    // Noted before the attack is deactivated, for RiseRoutine to give back.
    _lastTarget = attack ? attack->GetTarget() : nullptr;
    // This health is one of the parts, so the base class refuses hits and heals until RiseRoutine
    // activates it again.
    for (IUnitPart* part : GetFallenParts()) part->Deactivate();
    ++_reviveCount;
    GetUnit().GetAnimator().SetState(EAnimatorState::Dead);
}

Routine ExtendableDamageable::ReviveRoutine() {
    Fall();
    co_await Seconds(_deadDelay);
    co_await RiseRoutine();
}

Routine ExtendableDamageable::RiseRoutine() {
    WorldUnit& unit = GetUnit();
    unit.GetAnimator().SetState(EAnimatorState::Revival);
    co_await Seconds(_revivalDelay);
    // It was sent away meanwhile, and is fading.
    if (unit.IsDespawned()) co_return;

    // Restored before the parts wake and the event is raised, as IsDead would otherwise still see
    // a health of 0.
    _currentHealth = GetMaxHealth();
    _isReviving = false;
    for (IUnitPart* part : GetFallenParts()) part->Activate();
    if (IAttack* attack = unit.GetAttackable()) attack->SetTarget(GetStanding(_lastTarget));
    OnDeadChangedEvent(*this);
}
