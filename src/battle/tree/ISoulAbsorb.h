#pragma once

/// Gathers the soul of the fallen.
class ISoulAbsorb {
public:
    virtual ~ISoulAbsorb() = default;
    /// A share of all that it can hold.
    virtual void AbsorbSoulPct(float share) = 0;
};
