#pragma once

#include "progression/stats/HeroStats.h"

/// A hero who calls up the dead: how many cadavers may lie, how they come, and how long they stay.
class VT_HeroStats final : public HeroStats {
public:
    /// The share of all cadavers that lies when a battle begins.
    float InitialCadaver = 0.0f;
    float MaxCadaver = 0.0f;
    /// The chance that a fallen enemy leaves one.
    float CadaverSummonRate = 0.0f;
    /// Those that come by themselves, each time; a fraction is a chance.
    float CadaverSummonCount = 0.0f;
    /// Seconds.
    float CadaverLifeSpan = 0.0f;

    std::unique_ptr<HeroStats> Clone() const override { return std::make_unique<VT_HeroStats>(CloneFields(*this)); }

    void Fields(FieldVisitor& fields);

protected:
    void AddStats() override;
};
