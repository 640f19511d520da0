#pragma once

#include "battle/effects/VFX.h"
#include "battle/entities/EntityRef.h"
#include "battle/units/IUnitModule.h"
#include "battle/units/WorldUnit.h"
#include "engine/scene/Routine.h"

/// Base of all modules: it acts again and again, for the first time one interval after each activation. Subclasses say
/// what they do:
///
///     float Meteors::GetInterval() const      from the settings, or from whatever grows
///     Routine Meteors::ActRoutine()           the next interval begins at its end
///     void Meteors::CleanUp()                 takes away what shall not outlast it
///
/// What it does may end the battle, and with it the unit. The module itself stays until the running stretch is over;
/// after a hit, its routine asks for nothing but its own members.
class UnitModule : public IUnitModule, public std::enable_shared_from_this<UnitModule> {
public:
    void SetUnit(WorldUnit& unit) override { _unit = &unit; }
    /// Does nothing while it runs.
    void Activate() final;
    void Deactivate() final;
    void Destroy() override {}

protected:
    /// Seconds; asked once for each activation.
    virtual float GetInterval() const = 0;
    virtual Routine ActRoutine() { co_return; }
    /// From activation to deactivation, for those with a rhythm of their own.
    virtual Routine MainRoutine();
    /// At each deactivation.
    virtual void CleanUp() {}

    WorldUnit& GetUnit() const { return *_unit; }
    Vec3 GetUnitPosition() const { return _unit->GetTransform().GetPosition(); }

    /// Something for the eye that moves with a unit; none where the player wants no decoration.
    static EntityRef<VFX> ShowOn(WorldUnit& unit, const EntitySpawn& spawn);
    /// It may have ended by itself.
    static void End(EntityRef<VFX>& effect);

private:
    static Routine RunToEnd(std::shared_ptr<UnitModule> self);

    Ref<WorldUnit> _unit;
    RoutineHandle _routine;
};
