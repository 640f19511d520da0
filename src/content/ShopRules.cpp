/*
 * Checks that the advertisements, products and passes which files name by id are really declared.
 * CheckShopRules goes over all assets twice: FindKnownOffers collects the ids and reports missing
 * or repeated ones, then CheckOffers looks the references up in the finished sets. One pass
 * wouldn't do, as a booster may name an advertisement from a later file.
 */
#include "content/boosters/BoosterSettings.h"
#include "content/menus/MenuCollectionData.h"
#include "content/notifications/ShopNotificationGenerators.h"
#include "content/pass/PassProgress.h"
#include "content/pass/PassSettings.h"
#include "content/RegisterContent.h"
#include "content/roulette/RouletteSettings.h"
#include "content/shop/AdSettingsSo.h"
#include "content/shop/ShopSettingsSo.h"
#include "engine/assets/Assets.h"
#include "framework/ContentRules.h"
#include "progression/rewards/RewardData.h"

#include <set>

using ContentRules::Require;

/// What files name by its id without it being a file of its own.
struct KnownOffers {
    std::set<uint32_t> ads;
    std::set<uint32_t> products;
    std::set<uint32_t> passes;
};

template <class Data>
static void AddIds(std::set<uint32_t>& ids, const std::vector<Data>& all, const Asset& asset) {
    // The set is shared by all files of a kind, so an id used in two files is found as well. Zero
    // fails before the insert; after that insert tells whether the id is new: of 5 and 5 the
    // second fails. Only short ids are compared.
    for (const Data& data : all) Require(asset, data.GetId() != 0 && ids.insert(data.GetId()).second, data.id.ToFieldText(), "this id is missing or used twice");
}

static KnownOffers FindKnownOffers() {
    KnownOffers known;
    for (const auto& entry : Assets::Get().GetEntries()) {
        const Asset* asset = Assets::Get().Load(*entry);
        if (const auto* ads = dynamic_cast<const AdSettingsSo*>(asset)) AddIds(known.ads, ads->GetAds(), *asset);
        if (const auto* shop = dynamic_cast<const ShopSettingsSo*>(asset)) AddIds(known.products, shop->GetProducts(), *asset);
        if (const auto* passes = dynamic_cast<const PassSettings*>(asset)) AddIds(known.passes, passes->GetPasses(), *asset);
    }
    return known;
}

static void RequireKnown(const Asset& asset, const std::set<uint32_t>& ids, const SerializableGuid& id, std::string_view what) {
    // An empty id names nothing and passes, so a cost without an advertisement is in order.
    Require(asset, id.IsEmpty() || ids.contains(id.GetShortId()), id.ToFieldText(), "there is no such " + std::string(what));
}

static void CheckOffers(const Asset& asset, const KnownOffers& known) {
    // Looks at the id whatever else the cost holds: an advertisement left in a cost that is paid
    // otherwise has to exist too.
    const auto checkCost = [&](const ProductCost& cost) { RequireKnown(asset, known.ads, cost.rewardedAd.rewardedAdId, "advertisement"); };
    if (const auto* shop = dynamic_cast<const ShopSettingsSo*>(&asset)) {
        for (const ProductData& product : shop->GetProducts()) {
            // Each variant of a product has a cost of its own.
            for (const ProductArgs& args : product.args) checkCost(args.cost);
        }
    }
    if (const auto* boosters = dynamic_cast<const BoosterSettings*>(&asset)) {
        for (const BoosterData& booster : boosters->GetBoosters()) checkCost(booster.cost);
    }
    if (const auto* roulette = dynamic_cast<const RouletteSettings*>(&asset)) checkCost(roulette->GetCost());
    if (const auto* passes = dynamic_cast<const PassSettings*>(&asset)) {
        for (const PassData& pass : passes->GetPasses()) {
            // With any other number a step whose rewards were all taken keeps its red dot for ever.
            Require(asset, pass.subStepPerStep == PassProgress::SubStepsOfAllFlags, "subStepPerStep", "should be " + std::to_string(PassProgress::SubStepsOfAllFlags));
            for (const PassReward& reward : pass.passRewards) {
                // A reward can name several products, and each one has to exist.
                for (const SerializableGuid& product : reward.premiumPassProductIds) RequireKnown(asset, known.products, product, "product");
            }
        }
    }
    if (const auto* reward = dynamic_cast<const PremiumPassRewardData*>(&asset)) RequireKnown(asset, known.passes, reward->GetPassId(), "pass");
    if (const auto* menus = dynamic_cast<const MenuCollectionData*>(&asset)) {
        for (const MenuNotificationGenerator* generator : menus->GetMenuNotificationGenerators()) {
            // The cast gives null for other kinds of generators and for an empty slot alike, so
            // both are passed over below.
            const auto* passes = dynamic_cast<const PassMenuNotificationGenerator*>(generator);
            if (!passes) continue;
            for (const SerializableGuid& pass : passes->GetPassIds()) RequireKnown(asset, known.passes, pass, "pass");
        }
    }
}

void CheckShopRules() {
    const KnownOffers known = FindKnownOffers();
    for (const auto& entry : Assets::Get().GetEntries()) {
        // CheckOffers takes a reference, so null has to be kept out here. FindKnownOffers needs no
        // such check, because its casts turn null into null.
        if (const Asset* asset = Assets::Get().Load(*entry)) CheckOffers(*asset, known);
    }
}
