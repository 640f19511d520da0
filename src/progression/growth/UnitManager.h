#pragma once

#include "engine/core/Event.h"
#include "engine/core/Task.h"
#include "framework/ui/TryResult.h"
#include "progression/items/ItemCostPreset.h"

class Enhancement;
class Enhancements;
class Promo;
class Promos;
class Stat;
class StatSystem;
class UnitManagerSettings;
class UserClient;

/// Carries out what the player asks for to let a unit grow: it tests, takes the price, does it, and tells of it. Nothing
/// changes where it refuses.
///
///     const TryResult result = HeroManager::GetInstance().LevelUpStat(hero.GetStatSystem(), id, option.level);
class UnitManager {
public:
    /// With how many levels were gained.
    Event<Enhancement&, int32_t> OnEnhancementLevelUpEvent;
    Event<Stat&, int32_t> OnStatLevelUpEvent;
    Event<> OnStatsResetEvent;
    /// With the highest grade that was rolled.
    Event<int32_t> OnPromoAbilityDiceEvent;

    virtual ~UnitManager() = default;

    /// What this kind of unit offers, for screens.
    virtual const UnitManagerSettings& GetUnitSettings() const = 0;
    /// Those of the unit that it manages.
    virtual Promos& GetPromos(UserClient& user) const = 0;

    /// Buys so many levels, or as many as there are left.
    TryResult LevelUpEnhancement(UserClient& user, Enhancements& enhancements, uint32_t id, int32_t levels);
    TryResult LevelUpStat(StatSystem& stats, uint32_t id, int32_t levels);
    TryResult ResetStats(UserClient& user, StatSystem& stats);

    // ---- promotions
    /// Refuses without a text where there is nothing to fight for.
    TryResult CanChallengePromo(UserClient& user, uint32_t promoId) const;
    /// Leads into the promotion's stage. Who wins there clears it.
    Task<TryResult> ChallengePromoAsync(UserClient& user, uint32_t promoId);

    // ---- dice
    bool CanDicePromoAbility(UserClient& user) const;
    /// What the next throw costs: more with each slot that the player protects.
    ItemCost GetPromoAbilityCost(UserClient& user) const;
    /// One throw for all slots that aren't protected.
    TryResult DicePromoAbility(UserClient& user);

private:
    /// None for a promotion that is locked, cleared, or unknown.
    const Promo* FindChallenge(UserClient& user, uint32_t promoId) const;
};
