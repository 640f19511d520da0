#pragma once

#include "battle/entities/EntityRef.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"

/// Remembers somebody's health for one life of that unit, as EntityRef does for the unit itself.
class TargetRef {
public:
    TargetRef() = default;
    TargetRef(IDamageable* target) : _damageable(target) {
        if (target) _unit = target->GetUnit();
    }

    IDamageable* Get() const { return _unit ? _damageable : nullptr; }
    explicit operator bool() const { return bool(_unit); }

private:
    EntityRef<WorldUnit> _unit;
    IDamageable* _damageable = nullptr;
};
