/*
 * Moves a unit in jumps instead of steps. OnUpdate starts one routine when a destination is set
 * and the interval has passed; the routine hides the unit, waits, places it, shows it, waits again
 * and reports the arrival.
 */
#include "battle/movement/TeleportMovement.h"

#include "battle/units/IAttack.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Time.h"

void TeleportMovement::Fields(FieldVisitor& fields) {
    BaseMovement::Fields(fields);
    fields("teleportStartTime", _teleportStartTime)("teleportFinishTime", _teleportFinishTime)("teleportInterval", _teleportInterval);
}

void TeleportMovement::Initialize(WorldUnit& unit) {
    BaseMovement::Initialize(unit);
    _nextTeleportTime = Time::Now();
}

void TeleportMovement::Deactivate() {
    BaseMovement::Deactivate();
    // A routine stopped halfway never reaches its own End, so the vanishing is ended here as well.
    _teleportRoutine.Stop();
    _vanishing.End();
}

bool TeleportMovement::IsTimeToTeleport() const { return Time::IsDue(_nextTeleportTime); }

bool TeleportMovement::CanTeleport() const { return !IsTeleporting() && HasDestination() && CanMove() && IsTimeToTeleport(); }

void TeleportMovement::OnUpdate() {
    if (IsTeleporting() || MoveByAgent()) return;
    // The destination is passed by value: one set during the wait doesn't redirect this jump.
    if (CanTeleport()) _teleportRoutine = StartRoutine(TeleportRoutine(GetDestination()));
}

Routine TeleportMovement::TeleportRoutine(Vec3 destination) {
    // Counted from the start, not the end: with an interval of 5 and two waits of 0.5, a jump
    // begun at 10 ends at 11 and the next is due at 15.
    _nextTeleportTime = Time::Now() + _teleportInterval;
    // It is allowed again by the attack's own Activate when this ends early.
    if (IAttack* attack = GetUnit().GetAttackable()) attack->SetAttackDisabled(true);
    _vanishing.Begin(GetUnit());
    co_await Seconds(_teleportStartTime);

    GetTransform().SetPosition(destination);
    _vanishing.End();
    co_await Seconds(_teleportFinishTime);

    if (IAttack* attack = GetUnit().GetAttackable()) attack->SetAttackDisabled(false);
    Arrived();
}
