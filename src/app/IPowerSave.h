#pragma once

/// The switch of the power save, for the screen that lies over the game meanwhile.
class IPowerSave {
public:
    virtual ~IPowerSave() = default;

    /// Nobody sees the game, or nobody will in a moment.
    virtual bool IsOn() const { return false; }
    /// The player is back.
    virtual void Deactivate() = 0;

    /// None before the program has one.
    static IPowerSave* Get();
    static void Use(IPowerSave* powerSave);
};
