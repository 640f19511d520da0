/*
 * Plays the attack animation and keeps the attack going for _launchDelay seconds.
 */
#include "battle/attacks/ShieldAttack.h"

void ShieldAttack::Fields(FieldVisitor& fields) {
    BaseAttack::Fields(fields);
    fields("launchDelay", _launchDelay);
}

Routine ShieldAttack::AttackRoutine() {
    PlayAttackAnimation();
    co_await Seconds(_launchDelay);
}
