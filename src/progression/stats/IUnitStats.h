#pragma once

class UnitStatCollection;

/// The stat block of a unit, whatever its kind.
class IUnitStats {
public:
    virtual ~IUnitStats() = default;

    virtual UnitStatCollection& GetStatCollection() = 0;
    /// Only in between do the block's numbers follow its stats.
    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
    virtual void Destroy() = 0;
};
