#include "battle/units/Vanishing.h"

#include "battle/units/IAnimator.h"
#include "battle/units/WorldUnit.h"

#include <utility>

void Vanishing::Begin(WorldUnit& unit) {
    _unit = unit;
    unit.SetVanished(true);
    unit.GetAnimator().SetState(EAnimatorState::Disappear);
}

void Vanishing::End() {
    WorldUnit* unit = std::exchange(_unit, {}).Get();
    // One that is leaving the battle stays as it is.
    if (!unit || !unit->IsRunning()) return;
    unit->SetVanished(false);
    unit->GetAnimator().SetState(EAnimatorState::Appear);
}
