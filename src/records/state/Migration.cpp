/*
 * Turns a state of the old form into the current one. VT_GameState::From is the entry: it hands
 * the parts of the old state to the overloads of From, which go down to the single records. Most
 * lists become maps: entries that carry an id are keyed by it, slots, presets and quests by their
 * position, and passes, boosters and world groups by the ids in MigrationIds, which has to be
 * filled beforehand. What finds no id there is dropped with a warning. The old state itself isn't
 * changed.
 */
#include "records/state/Migration.h"

#include "engine/core/Log.h"
#include "records/state/GameState.h"
#include "records/state/OldGameState.h"

#include <fmt/format.h>

#include <algorithm>

namespace NewModels {

// Splits each old promo in two: its own progress goes under its id, and the ability slot it
// contained goes under its position. A promo with id 40 at place 2 gives promos[40] and
// abilitySlots[2]. The presets then keep the positions they had.
Promos Promos::From(const Models::Promos& oldPromos) {
    Promos promos;
    for (uint32_t i = 0; i < oldPromos.promos.size(); ++i) {
        const Models::Promo& promo = oldPromos.promos[i];
        promos.promos[promo.id] = {promo.isUnlocked, promo.isClear};
        promos.abilitySlots[i] = {promo.abilitySlot.isUnlocked};
    }
    promos.abilityPresets.activatedPresetId = static_cast<uint32_t>(oldPromos.presets.activatedPresetIndex);
    for (uint32_t i = 0; i < oldPromos.presets.presets.size(); ++i) {
        // Taking the reference already creates the preset, so one without slots is kept as an
        // empty preset and the activated index still finds it.
        AbilityPreset& preset = promos.abilityPresets.presets[i];
        const std::vector<Models::PromoPresetSlot>& slots = oldPromos.presets.presets[i].presetSlots;
        for (uint32_t k = 0; k < slots.size(); ++k) {
            // The old flag for an empty slot isn't reliable.
            preset.slots[k] = {slots[k].abilityId == 0, static_cast<uint32_t>(slots[k].abilityId), slots[k].isLocked};
        }
    }
    return promos;
}

// Takes any slot type with isEmpty and equipmentId. Equipments::From needs that, as it passes both
// the slots of old presets and the old equipment slots themselves.
template <class OldSlot>
static EquipmentPreset MakePreset(const std::vector<OldSlot>& slots) {
    EquipmentPreset preset;
    for (uint32_t i = 0; i < slots.size(); ++i) preset.slots[i] = {slots[i].isEmpty, slots[i].equipmentId};
    return preset;
}

Equipments Equipments::From(const Models::Equipments& oldEquipments) {
    Equipments equipments;
    // Only the lock is taken from the slot here; what it holds goes into a preset below.
    for (uint32_t i = 0; i < oldEquipments.equipmentSlots.size(); ++i) equipments.slots[i] = {oldEquipments.equipmentSlots[i].isUnlocked};
    equipments.presets.activatedPresetId = static_cast<uint32_t>(oldEquipments.presets.activatedPresetIndex);
    const std::vector<Models::EquipmentPreset>& presets = oldEquipments.presets.presets;
    for (uint32_t i = 0; i < presets.size(); ++i) equipments.presets.presets[i] = MakePreset(presets[i].presetSlots);
    // Before there were presets, the slots themselves held what is worn.
    if (presets.empty()) equipments.presets.presets[0] = MakePreset(oldEquipments.equipmentSlots);
    return equipments;
}

// Like the overloads below, this fills records by position in braces, so the order must match the
// order in which the members are declared. If an id occurs twice, the later entry replaces the
// earlier.
static Enhancements From(const std::vector<Models::Enhancement>& oldEnhancements) {
    Enhancements enhancements;
    for (const Models::Enhancement& old : oldEnhancements) enhancements.enhancements[old.id] = {old.isUnlocked, old.level, old.step};
    return enhancements;
}

static Stats From(const Models::Stats& oldStats) {
    Stats stats{oldStats.statPoint, {}};
    for (const Models::Stat& old : oldStats.stats) stats.stats[old.id] = {old.isUnlocked, old.level};
    return stats;
}

static ShopProgress From(const Models::ProductProgresses& oldPurchases) {
    ShopProgress shop;
    for (const Models::ProductProgress& old : oldPurchases.products) shop.products[old.id] = {old.isUnlocked, old.purchasedCount, old.lastRefreshTime};
    for (const Models::Chest& old : oldPurchases.chests) shop.chests[old.id] = {old.level, old.isRewardAcquiredAtLevelFlags};
    return shop;
}

static AdProgresses From(const Models::AdProgresses& oldAds) {
    AdProgresses ads{oldAds.removeAds, oldAds.lastRefreshTime, {}};
    for (const Models::AdView& old : oldAds.views) ads.ads[old.id] = {old.view};
    return ads;
}

static Inventory From(const Models::Inventory& oldInventory) {
    Inventory inventory;
    for (const Models::InventoryItem& old : oldInventory.items) {
        // The last value is the potential, which old items don't supply, so it starts at 0. Both
        // amounts are handed over as they are, and fAmount stays unset for an item that had none.
        inventory.items[old.id] = {old.isUnlocked, old.amount, old.fAmount, old.level, old.awakening, 0};
    }
    return inventory;
}

// Takes the pets as a second argument because the old state keeps them beside the hero, while the
// new one keeps them inside.
static Hero From(const Models::Hero& oldHero, const Models::PetStatus& oldPets) {
    Hero hero;
    hero.level = oldHero.level;
    hero.enhancements = From(oldHero.enhancements);
    hero.stats = From(oldHero.stats);
    hero.promos = Promos::From(oldHero.promos);
    hero.equipmentEquipments = Equipments::From(oldHero.equipmentEquipments);
    // Old skills are Equipments with a cast mode added, so the same object supplies the mode and,
    // passed to Equipments::From, its slots and presets.
    hero.skills = {static_cast<uint8_t>(oldHero.skillEquipments.castMode), Equipments::From(oldHero.skillEquipments)};
    hero.costumeEquipments = Equipments::From(oldHero.costumeEquipments);
    hero.pets.equipments = Equipments::From(oldPets.equipments);
    return hero;
}

static DeathTree From(const Models::DeathTree& oldTree) {
    DeathTree tree;
    tree.level = oldTree.level;
    tree.evolution = oldTree.evolution;
    tree.enhancements = From(oldTree.enhancements);
    tree.stats = From(oldTree.stats);
    tree.promos = Promos::From(oldTree.promos);
    tree.fruitEquipments = Equipments::From(oldTree.fruitEquipments);
    return tree;
}

// Worlds are taken over by id, but old world groups are known by name only. Each name is looked up
// in ids.worldGroups; a group that isn't found there is left out and logged, and the rest goes on.
static WorldProgresses From(const Models::WorldProgresses& oldWorlds, const MigrationIds& ids) {
    WorldProgresses worlds;
    worlds.lastProgressWorldId = oldWorlds.lastProgressWorldId;
    worlds.lastRefreshTime = oldWorlds.lastRefreshTime;
    // Sets the one member in place, so anything else in a world's record keeps its default.
    for (const Models::WorldProgress& old : oldWorlds.worldProgresses) worlds.worlds[old.id].isUnlocked = old.isUnlocked;
    for (const Models::WorldGroupProgress& old : oldWorlds.worldGroupProgresses) {
        const auto group = std::ranges::find(ids.worldGroups, old.groupName, &MigrationIds::WorldGroup::name);
        if (group != ids.worldGroups.end()) worlds.worldGroups[group->id] = {old.currentEnter};
        else Log::Warning(fmt::format("VT_GameState::From :: no world group is called \"{}\"", old.groupName));
    }
    return worlds;
}

static StageProgresses From(const Models::StageProgresses& oldStages) {
    StageProgresses stages;
    stages.settings.stageMode = static_cast<uint8_t>(oldStages.stageSettings.stageMode);
    for (const Models::StageProgress& old : oldStages.stageProgresses) {
        stages.stages[old.id] = {"", old.lastStep, old.highestStep, old.lastRewardAcquiredStep, old.stageRecords};
    }
    return stages;
}

// The old form keeps these in the order of their settings.
template <class Old, class Take>
static void TakeByPosition(std::string_view what, const std::vector<Old>& entries, const std::vector<uint32_t>& ids, Take take) {
    // Stops at the shorter list. With 5 entries and 3 ids, the first 3 are taken and the warning
    // counts 2; with 3 entries and 5 ids, the last two ids just get no entry. Since position is
    // the only link, ids in another order would give progress to the wrong things.
    for (size_t i = 0; i < std::min(entries.size(), ids.size()); ++i) take(ids[i], entries[i]);
    if (entries.size() > ids.size()) Log::Warning(fmt::format("VT_GameState::From :: {} {} are unknown", entries.size() - ids.size(), what));
}

static ContentProgresses From(const Models::ContentProgresses& old, const MigrationIds& ids) {
    ContentProgresses contents;
    // The old form uses the same PassProgress record, so a pass is copied whole. Boosters differ
    // and are put together member by member, with 0 for the one value the old record doesn't have.
    TakeByPosition("passes", old.passProgresses.passes, ids.passes, [&](uint32_t id, const Models::PassProgress& pass) { contents.passes.passes[id] = pass; });
    TakeByPosition("boosters", old.boosterProgresses.boosters, ids.boosters, [&](uint32_t id, const Models::BoosterProgress& booster) {
        contents.boosters.boosters[id] = {booster.isUnlocked, booster.isRunning, 0, booster.timer};
    });

    const Models::QuestProgresses& quests = old.questProgresses;
    contents.quests = {quests.lastRefreshTime, quests.guideQuestId, quests.guideQuestProgress, {}};
    // Daily quests have no id of their own here, so their place in the list becomes the key.
    for (uint32_t i = 0; i < quests.quests.size(); ++i) contents.quests.quests[i] = quests.quests[i];

    const Models::OfflineRewardProgresses& offline = old.offlineRewardProgresses;
    contents.offlineRewards = {offline.hasRewardSimulationTime, offline.rewardSimulationTime, offline.receivedCount, offline.lastReceivedTime, offline.lastTracedTime};

    const Models::DailyRewardProgresses& daily = old.dailyRewardProgresses;
    contents.dailyRewards = {daily.totalDailyReceivedDay, daily.lastDailyRewardReceivedDay, daily.lastDailyRewardReceivedTime, daily.lastFixedDailyRewardReceivedTime};
    return contents;
}

static EventProgresses From(const Models::EventProgresses& oldEvents) {
    EventProgresses events;
    for (const Models::EventProgress& old : oldEvents.eventProgress) {
        // Index 0 means that no kind is set. Such an event has to be skipped before the visit,
        // because events[old.eventId] would create an entry for it.
        if (old.progress.index() == 0) continue;
        // The visit hands over the progress in its actual type, and the assignment picks the same
        // kind in the new record.
        std::visit([&](const auto& progress) { events.events[old.eventId].progress = progress; }, old.progress);
    }
    return events;
}

// Inside a member function the plain name From would find this class's own From and hide the free
// overloads; the using declaration brings those back. They have to stand above this point to be
// found. Some old parts have moved: purchases become the shop, and the pets join the hero.
VT_GameState VT_GameState::From(const Models::VT_GameState& oldState, const MigrationIds& ids) {
    using NewModels::From;
    VT_GameState state;
    state.header.version = oldState.header.version;
    state.shop = From(oldState.purchases);
    state.ads = From(oldState.ads);
    state.events = From(oldState.events);
    state.inventory = From(oldState.inventory);
    state.hero = From(oldState.hero, oldState.petStatus);
    state.worlds = From(oldState.worlds, ids);
    state.stages = From(oldState.stages);
    // The enemy collection was a part of its own in the old state and now lies within the
    // collections.
    for (const Models::EnemyCollectionItem& old : oldState.enemyCollection.items) {
        state.collections.enemyCollection.items[old.id] = {old.amount, old.level};
    }
    state.contents = From(oldState.contents, ids);
    const Models::UserStats& stats = oldState.userStats;
    // The two zeros stand for float values that the old statistics don't have, so these start
    // anew.
    state.userStats = {stats.connectionCount, 0.0f, 0.0f, stats.heroPower, stats.deathTreePower, stats.highestStageStep};
    state.gameSettings = oldState.gameSettings;
    state.tutorials = oldState.tutorialProgress;
    state.deathTree = From(oldState.deathTree);
    return state;
}

}
