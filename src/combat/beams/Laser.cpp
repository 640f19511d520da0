/*
 * Keeps a beam between the moving muzzle and a living target, after an optional start delay.
 */
#include "combat/beams/Laser.h"

void Laser::Fields(FieldVisitor& fields) {
    BaseLaser::Fields(fields);
    fields("startDelay", _startDelay);
}

void Laser::Activate() {
    BaseLaser::Activate();
    // Forgets the target of the last shot; until SetTarget is called, IsFinished is true.
    _target = nullptr;
    if (_startDelay > 0.0f) StartRoutine(TurnOnLater());
    else TurnOn();
}

Routine Laser::TurnOnLater() {
    co_await Seconds(_startDelay);
    TurnOn();
}

IDamageable* Laser::GetTarget() const {
    IDamageable* target = _target.Get();
    return target && !target->IsDead() ? target : nullptr;
}

void Laser::OnUpdate() {
    // Its unit may walk meanwhile.
    MoveStart();
    // Once the target is dead or gone, the end stays where it was.
    if (const IDamageable* target = GetTarget()) SetEndPoint(target->GetUnit().GetTransform().GetPosition());
}
