/*
 * Builds the list of factors that raise rewards, keyed by reward id and stage tag. Generate stores
 * functions and not numbers, so a multiplier is read when the factor is called and follows the
 * stats of that moment.
 */
#include "game/VT_RewardStatsGenerator.h"

#include "battle/units/IPlayerGo.h"
#include "engine/core/Fields.h"
#include "game/field/WorldDeathTree.h"
#include "game/stats/DeathTreeStats.h"
#include "progression/hero/Hero.h"
#include "progression/stats/HeroStats.h"
#include "state/UserClient.h"

void VT_RewardStatsGenerator::Fields(FieldVisitor& fields) {
    RewardStatsGenerator::Fields(fields);
    fields("deathTreeExpId", _deathTreeExpId)("ticketCurrencyIds", _ticketCurrencyIds);
}

RewardStats VT_RewardStatsGenerator::Generate(Hero& hero) const {
    // Whoever fights when a reward is paid. Between two battles nothing is multiplied.
    const auto heroFactor = [&user = hero.GetUser()](double (HeroStats::*total)() const) {
        // Holds the user by reference, so he must outlive the returned stats. Without a player
        // object the factor is 1.0, which leaves the amount as it is.
        return [&user, total] { return user.GetPlayerGo() ? (user.GetPlayerGo()->GetHeroStats().*total)() : 1.0; };
    };
    const auto treeFactor = [](auto total) {
        return [total]() -> double {
            // The tree is looked up anew at each call, and its stats are touched only once they
            // exist. std::invoke takes a member function as well as a plain field.
            const auto* tree = dynamic_cast<const WorldDeathTree*>(IDeathTree::Get().Get());
            return tree && tree->GetUnitStats() ? std::invoke(total, tree->GetDeathTreeStats()) : 1.0;
        };
    };
    const auto add = [](RewardStats& stats, uint32_t id, std::string_view tag, std::function<double()> factor) { stats.Add(id, {std::string(tag), std::move(factor)}); };

    RewardStats stats;
    add(stats, GetGoldId(), RewardTags::AllStage, heroFactor(&HeroStats::GetTotalGoldAcquireMultiplier));
    add(stats, GetHeroExpId(), RewardTags::AllStage, heroFactor(&HeroStats::GetTotalExpAcquireMultiplier));
    add(stats, _deathTreeExpId, RewardTags::AllStage, treeFactor(&DeathTreeStats::GetTotalExpAcquireMultiplier));
    // Gold thus gets two entries: the hero's under AllStage and the tree's under NormalStage.
    for (const uint32_t id : {GetGoldId(), GetHeroExpId(), _deathTreeExpId}) add(stats, id, RewardTags::NormalStage, treeFactor(&DeathTreeStats::StageGoldExpAcquireMultiplier));
    for (const uint32_t id : _ticketCurrencyIds) add(stats, id, RewardTags::TicketStage, treeFactor(&DeathTreeStats::TicketCurrencyAcquireMultiplier));
    return stats;
}
