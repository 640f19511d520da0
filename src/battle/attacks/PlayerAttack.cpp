/*
 * Asks for a camera shake at the moment of the blow.
 */
#include "battle/attacks/PlayerAttack.h"

#include "battle/cameras/CameraShaker.h"

void PlayerAttack::HandleStruck() { CameraShaker::Shake(); }
