#pragma once

class WorldUnit;

/// One of the components that make a unit. The unit finds them once and leads them all in one order; they don't look
/// for each other but ask the unit. The implementing object is a component on the unit's own object.
class IUnitPart {
public:
    virtual ~IUnitPart() = default;

    /// At each spawn, when the unit's stats are there.
    virtual void Initialize(WorldUnit& unit) = 0;
    /// Skipped when the unit dies: what must always be released is released in Deactivate.
    virtual void Destroy() {}
    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
    /// The unit's object is active again. While it was hidden no routine ran, and those that had begun have ended.
    virtual void OnShown() {}
};
