#pragma once

#include "battle/units/IUnitPart.h"
#include "engine/scene/LayerTable.h"

class Collider;

/// The eyes of a unit: it finds targets and gives them to the unit's attack.
class IScanner : public IUnitPart {
public:
    virtual void SetScanMask(LayerMask mask) = 0;
    /// Now; none when nobody is in sight.
    virtual Collider* Scan() = 0;
};
