/*
 * Runs a module's routine on its unit between Activate and Deactivate. SetUnit must come first, as
 * the unit starts the routine.
 */
#include "combat/modules/UnitModule.h"

#include "framework/TransformExtension.h"

#include <utility>

void UnitModule::Activate() {
    // The routine holds a shared_ptr to the module, which keeps it alive while running; the module
    // must therefore be owned by one already.
    if (!_routine.IsRunning()) _routine = _unit->StartRoutine(RunToEnd(shared_from_this()));
}

void UnitModule::Deactivate() {
    // Stopped before the clean-up, so that the routine can't go on with what CleanUp takes away.
    _routine.Stop();
    CleanUp();
}

Routine UnitModule::RunToEnd(std::shared_ptr<UnitModule> self) { co_await self->MainRoutine(); }

Routine UnitModule::MainRoutine() {
    const float interval = GetInterval();
    while (true) {
        co_await Seconds(interval);
        // Its time adds to the interval: 2 seconds and an action of 0.5 make a round of 2.5.
        co_await ActRoutine();
    }
}

EntityRef<VFX> UnitModule::ShowOn(WorldUnit& unit, const EntitySpawn& spawn) {
    const Ref<VFX> effect = VFX::Spawn(spawn, &unit.GetObject(), VFX::EKind::Decoration);
    if (!effect) return {};
    // One from a pool stands where it was before.
    TransformExtension::SetParentAndResetPosRot(effect->GetObject(), &unit.GetObject());
    return *effect;
}

void UnitModule::End(EntityRef<VFX>& effect) {
    if (VFX* shown = std::exchange(effect, {}).Get()) shown->Destroy();
}
