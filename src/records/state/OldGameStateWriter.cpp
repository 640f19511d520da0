/*
 * Turns a state in the server's form into the old one. VT_GameState::From starts from a default
 * old state and fills it branch by branch; for nested records it calls the static From overloads,
 * which are told apart by the type of their argument. Maps become vectors in two ways: records
 * that carry an id take it along, while slots and presets are looked up by the keys 0, 1, 2 and so
 * on and keep just their place. The worlds and contents also need MigrationIds, for group names
 * and for the order of passes and boosters.
 */
#include "records/state/GameState.h"
#include "records/state/Migration.h"
#include "records/state/OldGameState.h"

#include <algorithm>

// The counterpart of Migration.cpp. What came later than the old form is left out.

namespace Models {

/// Of things that are kept by their id.
template <class Old, class New, class Make>
static void AddAll(std::vector<Old>& list, const OrderedMap<uint32_t, New>& things, Make make) {
    // Gaps between the ids do no harm here, and the list follows the order in which the map is
    // walked.
    for (const auto& [id, thing] : things) list.push_back(make(id, thing));
}

/// Of things that are kept by their position.
template <class Old, class New, class Make>
static void AddInOrder(std::vector<Old>& list, const OrderedMap<uint32_t, New>& things, Make make) {
    // The walk ends at the first key that is not there. With the keys 0, 1 and 3 two entries are
    // written and the one at 3 is left out, since a list without ids could not tell that 2 is
    // missing.
    for (uint32_t i = 0; const New* thing = things.Find(i); ++i) list.push_back(make(*thing));
}

static std::vector<Enhancement> From(const NewModels::Enhancements& enhancements) {
    std::vector<Enhancement> list;
    AddAll(list, enhancements.enhancements, [](uint32_t id, const auto& one) { return Enhancement{id, one.isUnlocked, one.level, one.step}; });
    return list;
}

static Stats From(const NewModels::Stats& stats) {
    Stats old{stats.statPoint, {}};
    AddAll(old.stats, stats.stats, [](uint32_t id, const auto& one) { return Stat{id, one.isUnlocked, one.level}; });
    return old;
}

static Promos From(const NewModels::Promos& promos) {
    Promos old;
    AddAll(old.promos, promos.promos, [&](uint32_t id, const auto& promo) {
        // The promo is pushed only after this function has returned, so the size of the list is
        // the position of the promo at hand. The third promo gets the slot with key 2, whatever
        // its own id is.
        const NewModels::AbilitySlot* slot = promos.abilitySlots.Find(static_cast<uint32_t>(old.promos.size()));
        // A slot that is not found counts as locked. The inner braces set isUnlocked alone;
        // isEmpty and abilityId keep their defaults.
        return Promo{id, promo.isUnlocked, promo.isClear, {slot && slot->isUnlocked}};
    });
    // The id can serve as an index because AddInOrder puts the preset with key n at position n.
    old.presets.activatedPresetIndex = static_cast<int32_t>(promos.abilityPresets.activatedPresetId);
    AddInOrder(old.presets.presets, promos.abilityPresets.presets, [](const auto& preset) {
        PromoPreset oldPreset;
        AddInOrder(oldPreset.presetSlots, preset.slots, [](const auto& slot) { return PromoPresetSlot{slot.isEmpty, static_cast<int32_t>(slot.abilityId), slot.isLocked}; });
        return oldPreset;
    });
    return old;
}

static Equipments From(const NewModels::Equipments& equipments) {
    Equipments old;
    // Just the unlocking is taken from the slot. What is equipped goes into the presets below, by
    // equipmentId.
    AddInOrder(old.equipmentSlots, equipments.slots, [](const auto& slot) { return EquipmentSlot{0, true, slot.isUnlocked}; });
    old.presets.activatedPresetIndex = static_cast<int32_t>(equipments.presets.activatedPresetId);
    AddInOrder(old.presets.presets, equipments.presets.presets, [](const auto& preset) {
        EquipmentPreset oldPreset;
        AddInOrder(oldPreset.presetSlots, preset.slots, [](const auto& slot) { return EquipmentPresetSlot{slot.isEmpty, slot.equipmentId}; });
        return oldPreset;
    });
    return old;
}

static Hero From(const NewModels::Hero& hero) {
    Hero old;
    old.level = hero.level;
    old.enhancements = From(hero.enhancements);
    old.stats = From(hero.stats);
    old.promos = From(hero.promos);
    // The first value in the braces fills the base Equipments, the second castMode.
    old.skillEquipments = {From(hero.skills.equipments), hero.skills.castMode};
    old.equipmentEquipments = From(hero.equipmentEquipments);
    old.costumeEquipments = From(hero.costumeEquipments);
    return old;
}

static DeathTree From(const NewModels::DeathTree& tree) {
    return {tree.level, tree.evolution, From(tree.enhancements), From(tree.stats), From(tree.promos), From(tree.fruitEquipments)};
}

static EventProgresses From(const NewModels::EventProgresses& events) {
    EventProgresses old;
    for (const auto& [id, event] : events.events) {
        // A variant holds one class at a time, so an event is added at most once. An event of
        // another class, such as a special draw, matches neither test and is left out.
        if (const auto* daily = std::get_if<NewModels::DailyEventProgress>(&event.progress)) old.eventProgress.push_back({id, *daily});
        if (const auto* shop = std::get_if<NewModels::ShopEventProgress>(&event.progress)) old.eventProgress.push_back({id, *shop});
    }
    return old;
}

static WorldProgresses From(const NewModels::WorldProgresses& worlds, const MigrationIds& ids) {
    WorldProgresses old{worlds.lastProgressWorldId, worlds.lastRefreshTime, {}, {}};
    AddAll(old.worldProgresses, worlds.worlds, [](uint32_t id, const auto& world) { return WorldProgress{id, world.isUnlocked}; });
    // The old form knows a group by name, the new one by id, so the walk goes over the table that
    // has both. A group without progress gets no entry, and progress whose id is not in the table
    // has no name to be written under.
    for (const MigrationIds::WorldGroup& group : ids.worldGroups) {
        if (const auto* progress = worlds.worldGroups.Find(group.id)) old.worldGroupProgresses.push_back({group.name, progress->currentEnter});
    }
    return old;
}

static ContentProgresses From(const NewModels::ContentProgresses& contents, const MigrationIds& ids) {
    ContentProgresses old;
    // These stand in the order of their settings, so that none may be missing.
    for (const uint32_t id : ids.passes) {
        const PassProgress* pass = contents.passes.passes.Find(id);
        // With the ids 5, 8 and 9 and no progress for 8, three entries are written, the second a
        // default one, so that the pass 9 stays at index 2.
        old.passProgresses.passes.push_back(pass ? *pass : PassProgress());
    }
    for (const uint32_t id : ids.boosters) {
        const NewModels::BoosterProgress* booster = contents.boosters.boosters.Find(id);
        old.boosterProgresses.boosters.push_back(booster ? BoosterProgress{booster->isUnlocked, booster->isRunning, booster->timer} : BoosterProgress());
    }
    const NewModels::QuestProgresses& quests = contents.quests;
    // A state without a guide quest gets a default QuestProgress here. The empty braces at the end
    // are the list that the next line fills.
    old.questProgresses = {quests.lastRefreshTime, quests.guideQuestId, quests.guideQuestProgress.value_or(QuestProgress()), {}};
    AddInOrder(old.questProgresses.quests, quests.quests, [](const auto& quest) { return quest; });

    const NewModels::OfflineRewardProgresses& offline = contents.offlineRewards;
    // The first flag is derived: it is true once lastTracedTime holds any text.
    old.offlineRewardProgresses = {!offline.lastTracedTime.empty(), offline.hasRewardSimulationTime, offline.rewardSimulationTime,
                                   offline.rewardReceivedCount,     offline.lastTracedTime,          offline.lastRewardReceivedTime};
    const NewModels::DailyRewardProgresses& daily = contents.dailyRewards;
    old.dailyRewardProgresses = {daily.totalDailyRewardReceivedDay, daily.lastDailyRewardReceivedDay, daily.lastDailyRewardReceivedTime, daily.lastFixedDailyRewardReceivedTime};
    return old;
}

// Inside this member the name From would find the static member of the class first and hide the
// functions above, hence the using-declaration. The nickname, the save counter and the timestamp
// are not filled and keep their defaults.
VT_GameState VT_GameState::From(const NewModels::VT_GameState& state, const MigrationIds& ids) {
    using Models::From;
    VT_GameState old;
    old.header.version = state.header.version;
    AddAll(old.purchases.products, state.shop.products, [](uint32_t id, const auto& one) { return ProductProgress{id, one.isUnlocked, one.purchasedCount, one.lastRefreshTime}; });
    AddAll(old.purchases.chests, state.shop.chests, [](uint32_t id, const auto& one) { return Chest{id, one.level, one.isLevelRewardAcquiredFlags}; });
    old.ads = {state.ads.removeAds, state.ads.lastRefreshTime, {}};
    AddAll(old.ads.views, state.ads.ads, [](uint32_t id, const auto& one) { return AdView{id, one.view}; });
    old.events = From(state.events);
    AddAll(old.inventory.items, state.inventory.items, [](uint32_t id, const auto& one) {
        InventoryItem item{id, one.isUnlocked, one.amount, {}, one.level, one.awakening};
        // emplace() puts a default number in place, of which values is then filled. Without
        // fAmount the optional stays empty.
        if (one.fAmount) item.fAmount.emplace().values = one.fAmount->values;
        return item;
    });
    old.hero = From(state.hero);
    // The new form keeps the pets under the hero, the old one in a branch of their own.
    old.petStatus.equipments = From(state.hero.pets.equipments);
    old.worlds = From(state.worlds, ids);
    old.stages.stageSettings.stageMode = state.stages.settings.stageMode;
    AddAll(old.stages.stageProgresses, state.stages.stages, [](uint32_t id, const auto& one) {
        return StageProgress{id, one.lastStep, one.highestStep, one.lastRewardAcquiredStep, one.stageRecords};
    });
    AddAll(old.enemyCollection.items, state.collections.enemyCollection.items, [](uint32_t id, const auto& one) { return EnemyCollectionItem{id, one.amount, one.level}; });
    old.contents = From(state.contents, ids);
    // The values go in by position. heroPower and deathTreePower have the same type in UserStats,
    // so the compiler would not notice if they were swapped.
    old.userStats = {state.userStats.connectionCount, state.userStats.heroPower, state.userStats.deathTreePower, state.userStats.highestStageStep};
    old.gameSettings = state.gameSettings;
    old.tutorialProgress = state.tutorials;
    old.deathTree = From(state.deathTree);
    return old;
}

}
