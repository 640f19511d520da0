/*
 * Names the three sets of growth settings that a kind of unit uses, read from data as references
 * to other assets.
 */
#pragma once

#include "engine/assets/Asset.h"
#include "progression/growth/EnhancementSettings.h"
#include "progression/growth/PromoSettings.h"
#include "progression/growth/StatSettings.h"

/// What those who manage the growth of a unit work with.
class UnitManagerSettings : public Asset {
public:
    // Null as long as the data names none, as with the two below, so callers have to test for it.
    const EnhancementSettings* GetEnhancements() const { return _enhancements; }
    const StatSettings* GetStats() const { return _stats; }
    const PromoSettings* GetPromos() const { return _promos; }

    void Fields(FieldVisitor& fields) override { fields("enhancements", _enhancements)("stats", _stats)("promos", _promos); }

private:
    const EnhancementSettings* _enhancements = nullptr;
    const StatSettings* _stats = nullptr;
    const PromoSettings* _promos = nullptr;
};

// Adds nothing to the base, nor does the one below; being separate types keeps the two kinds of
// settings apart.
class HeroManagerSettings final : public UnitManagerSettings {};
class DeathTreeManagerSettings final : public UnitManagerSettings {};
