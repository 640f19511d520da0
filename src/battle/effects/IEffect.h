#pragma once

#include "battle/entities/EntityRef.h"

class IEffectable;
class WorldUnit;

/// Something that is done to a unit besides damage. The caster comes first, then the target, then Apply.
class IEffect {
public:
    virtual ~IEffect() = default;

    /// It may be gone by the time that the effect works.
    virtual void SetCaster(EntityRef<WorldUnit> caster) = 0;
    virtual void SetTarget(IEffectable& target) = 0;
    /// False when it didn't take hold.
    virtual bool Apply() = 0;
    virtual void Deapply() = 0;
};
