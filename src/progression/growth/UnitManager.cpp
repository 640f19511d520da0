/*
 * Carries out purchases of growth in a fixed order: find out what is possible, take the price,
 * make the change, then raise the event. Each refusal comes before the change, and payment is the
 * last test, so a refused request costs nothing. Levels of enhancements and resets are paid from
 * the inventory, levels of stats from the unit's own points. Challenges and dice reach their
 * promotions through GetPromos, which the derived manager supplies.
 */
#include "progression/growth/UnitManager.h"

#include "framework/LocalizedTextKey.h"
#include "progression/growth/Enhancement.h"
#include "progression/growth/Enhancements.h"
#include "progression/growth/IStageLoader.h"
#include "progression/growth/PromoAbility.h"
#include "progression/growth/Promos.h"
#include "progression/growth/PromoSettings.h"
#include "progression/growth/Stat.h"
#include "progression/growth/StatSystem.h"
#include "progression/items/Inventory.h"
#include "progression/rewards/LootManager.h"
#include "state/CloudSaveServiceClient.h"
#include "state/UserClient.h"

#include <algorithm>

static TryResult Refuse(std::string_view key) { return TryResult::Refused(std::string(key)); }

/// How many of these levels can be bought; 0 for none at all.
static int32_t GetLevelsToBuy(const GrowthLine* line, int32_t levels) {
    if (!line || !line->IsUnlocked() || line->IsMaxLevel()) return 0;
    // At level 8 of 10, a wish for 5 levels becomes 2, and a negative wish becomes 0.
    return std::clamp(levels, 0, line->GetMaxLevel() - line->GetLevel());
}

TryResult UnitManager::LevelUpEnhancement(UserClient& user, Enhancements& enhancements, uint32_t id, int32_t levels) {
    Enhancement* enhancement = enhancements.GetEnhancement(id);
    levels = GetLevelsToBuy(enhancement, levels);
    // The order matters: a missing enhancement has given 0 levels, so the first test ends the line
    // before the pointer is used. The price is for the reduced count, from the present level on,
    // and has to be worked out before the level is raised.
    if (levels < 1 || !user.GetInventory().Pay(enhancement->GetLevelUpCost(enhancement->GetLevel(), levels))) return Refuse(LocalizedTextKey::Common_NotEnough);
    enhancement->SetLevel(enhancement->GetLevel() + levels, true);
    OnEnhancementLevelUpEvent(*enhancement, levels);
    return TryResult::Done();
}

TryResult UnitManager::LevelUpStat(StatSystem& stats, uint32_t id, int32_t levels) {
    Stat* stat = stats.GetStat(id);
    levels = GetLevelsToBuy(stat, levels);
    // As with enhancements, 0 levels covers a stat that isn't there, and spending comes last
    // because it takes the points at once.
    if (levels < 1 || !stats.GetStatPoint().Spend(stat->GetLevelUpCost(levels))) return Refuse(LocalizedTextKey::Stat_LevelUpFailed);
    stat->SetLevel(stat->GetLevel() + levels, true);
    // Tells the levels really gained, which may be fewer than were asked for.
    OnStatLevelUpEvent(*stat, levels);
    return TryResult::Done();
}

TryResult UnitManager::ResetStats(UserClient& user, StatSystem& stats) {
    // Nobody pays for having nothing back.
    if (stats.GetStatPoint().GetSpendAmount() <= 0) return Refuse("DeathTree_NoSkillPoints");
    // Only the fee is taken here. The points themselves come back in the reset, which must not run
    // unless the fee was paid.
    if (!user.GetInventory().Pay(stats.GetResetCost())) return Refuse(LocalizedTextKey::Stat_PointResetFailed);
    stats.ResetStats();
    OnStatsResetEvent();
    return TryResult::Done();
}

// ---- promotions

const Promo* UnitManager::FindChallenge(UserClient& user, uint32_t promoId) const {
    const Promo* promo = GetPromos(user).GetPromo(promoId);
    return promo && promo->CanBeChallenged() ? promo : nullptr;
}

TryResult UnitManager::CanChallengePromo(UserClient& user, uint32_t promoId) const {
    const Promo* promo = FindChallenge(user, promoId);
    const IStageLoader* stages = IStageLoader::Get();
    // The empty result carries no text, unlike the refusals above. It stands both for a promotion
    // that can't be challenged and for a missing stage loader.
    return promo && stages ? stages->CanLoadStage(user, promo->GetData().worldId, 0, 1) : TryResult();
}

Task<TryResult> UnitManager::ChallengePromoAsync(UserClient& user, uint32_t promoId) {
    // Looked up anew rather than relying on an earlier CanChallengePromo, since the state may have
    // changed between the two calls.
    const Promo* promo = FindChallenge(user, promoId);
    IStageLoader* stages = IStageLoader::Get();
    if (!promo || !stages) co_return TryResult();
    co_return co_await stages->LoadStageAsync(user, promo->GetData().worldId, 0, 1);
}

// ---- dice

bool UnitManager::CanDicePromoAbility(UserClient& user) const { return !GetPromos(user).GetDiceAllowedAbilitySlots().empty(); }

ItemCost UnitManager::GetPromoAbilityCost(UserClient& user) const {
    const Promos& promos = GetPromos(user);
    if (!promos.GetSettings()) return {};
    // The price is looked up by the number of protected slots: with two of them locked in the
    // preset, the entry for 2 applies. Locked promotions don't count.
    return promos.GetSettings()->GetAbilityDiceCostAtLockedSlotCount().GetItemCost(promos.GetLockedPromoPresetSlotCount());
}

TryResult UnitManager::DicePromoAbility(UserClient& user) {
    const Promos& promos = GetPromos(user);
    // Collected once, before payment, so that the slots thrown for are the same ones that were
    // found to be open.
    const std::vector<AbilitySlot*> slots = promos.GetDiceAllowedAbilitySlots();
    if (slots.empty()) return Refuse(LocalizedTextKey::Promo_NoSelectedSlot);
    // Nobody pays for dice that can't show anything.
    const PromoSettings& settings = *promos.GetSettings();
    if (LootManager::GetTotalWeight(settings.GetDiceAbilities()) <= 0.0f) return Refuse(LocalizedTextKey::Promo_NoAbility);
    if (!user.GetInventory().Pay(GetPromoAbilityCost(user))) return Refuse(LocalizedTextKey::Common_NotEnough);

    // Stays 0 if no throw yields an ability with a higher grade.
    int32_t highestGrade = 0;
    for (AbilitySlot* slot : slots) {
        // Each slot gets its own draw, so one payment can bring a different ability to every slot.
        // The selected index is raised by 1 before it is passed on, so the first entry goes in as
        // 1.
        std::shared_ptr<PromoAbility> ability = PromoAbility::NewInstance(settings, LootManager::Select(settings.GetDiceAbilities()) + 1, slot->GetPromo());
        // Without a new ability the slot keeps what it had, and the others are still thrown for.
        if (!ability) continue;
        // Read before the ability is moved into the slot, since the pointer is empty after that.
        highestGrade = std::max(highestGrade, ability->Grade);
        slot->SetAbility(std::move(ability));
    }
    // A throw can't be taken back by ending the program.
    if (CloudSaveServiceClient::HasInstance()) CloudSaveServiceClient::GetInstance().SaveReplica();
    OnPromoAbilityDiceEvent(highestGrade);
    return TryResult::Done();
}
