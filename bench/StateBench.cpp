/*
 * Measures how fast the generic packet functions turn a large game state into bytes and back, once
 * against JSON and once against field-by-field code. MakeFullState builds the state, GetFullState
 * shares it between the benchmarks, and the Ratio objects at namespace scope register the pairs
 * for main. HandWriter and HandReader walk the state through the Each overloads, which name the
 * fields in byte order. ReadByHand reads bytes made by WritePacket, so a change to the packet
 * layout has to be followed in Each.
 */
#include "bench/Ratio.h"
#include "engine/core/JsonFields.h"
#include "records/state/GameState.h"
#include "records/values/PacketFields.h"

#include <nlohmann/json.hpp>

using namespace NewModels;

// ---- the state of somebody who has played for long

static void FillEquipments(Equipments& equipments) {
    // No preset slot is empty, so all 4 * 8 = 32 of them write their equipmentId as well as the
    // flag.
    for (uint32_t preset = 0; preset < 4; ++preset) {
        for (uint32_t slot = 0; slot < 8; ++slot) {
            equipments.slots[slot].isUnlocked = true;
            equipments.presets.presets[preset].slots[slot] = {false, 1000 + slot};
        }
    }
}

static void FillPromos(Promos& promos) {
    // The promo keys 3,000,000,000 to 3,000,000,009 don't fit an int32_t but do fit the uint32_t
    // keys of the maps.
    for (uint32_t i = 0; i < 10; ++i) {
        promos.promos[3'000'000'000 + i] = {true, true};
        promos.abilitySlots[i].isUnlocked = true;
        for (uint32_t preset = 0; preset < 3; ++preset) promos.abilityPresets.presets[preset].slots[i] = {false, 70 + i, false};
    }
}

static VT_GameState MakeFullState() {
    VT_GameState state;
    const std::string time = "2024-02-29 18:05:09";
    // The product wraps modulo 2^32: i = 0 gives 2,654,435,769 and i = 1 gives 1,013,904,242. An
    // odd factor can't map two indices to one key, so there are 500 separate items, whose keys
    // don't come in rising order.
    for (uint32_t i = 0; i < 500; ++i) state.inventory.items[2'654'435'769u * (i + 1)] = {true, 1234567 + i, {}, 120, 3, 55};
    for (uint32_t i = 0; i < 100; ++i) state.stages.stages[2'246'822'519u * (i + 1)] = {time, 7, 12, 11, {{{{5678, 1234, 3}}}}};
    for (uint32_t i = 0; i < 30; ++i) {
        state.hero.stats.stats[i] = {true, 900};
        state.hero.enhancements.enhancements[i] = {true, 50, 4};
        state.shop.products[i] = {true, 2, time};
        state.collections.enemyCollection.items[i] = {5000, 9};
        state.contents.quests.quests[i] = {true, 100};
    }
    for (Equipments* equipments : {&state.hero.equipmentEquipments, &state.hero.skills.equipments, &state.hero.costumeEquipments,
                                   &state.hero.pets.equipments, &state.deathTree.fruitEquipments}) {
        FillEquipments(*equipments);
    }
    FillPromos(state.hero.promos);
    FillPromos(state.deathTree.promos);
    return state;
}

// The first call builds the state and later calls reuse it. The benchmarks call this before their
// timed loops, so building it isn't measured.
static const VT_GameState& GetFullState() {
    static const VT_GameState state = MakeFullState();
    return state;
}

static void WriteAndReadBytes(benchmark::State& run) {
    const VT_GameState& state = GetFullState();
    for (auto _ : run) {
        // Packet and copy are made anew in each pass, so their allocations belong to the measured
        // time.
        Packet packet;
        WritePacket(packet, state);
        VT_GameState copy;
        ReadPacket(packet, copy);
        benchmark::DoNotOptimize(copy);
    }
}

static void WriteAndReadJson(benchmark::State& run) {
    // ToJson and the first parse run once, outside the timed loop. A pass measures just dump and
    // parse of the library's own document, without moving values into a VT_GameState.
    const nlohmann::json state = nlohmann::json::parse(ToJson(GetFullState()));
    for (auto _ : run) {
        const nlohmann::json copy = nlohmann::json::parse(state.dump());
        benchmark::DoNotOptimize(copy);
    }
}

// The limit is 0.05: where JSON takes 1,000 us, the bytes may take 50 us.
static const Ratio json("state as bytes against JSON", 1.0 / 20, WriteAndReadBytes, WriteAndReadJson);

// ---- the same bytes by hand

namespace {

// Writes values in the order in which they are passed: the comma fold runs from left to right, so
// the argument order in Each is the byte order. Aggregates go through Each, which calls the writer
// again for their fields, until strings and arithmetic values are left. The packet is only
// referred to and has to outlive the writer.
class HandWriter {
public:
    Packet& packet;

    template <class... T>
    void operator()(T&... values) { (Visit(values), ...); }

private:
    void Visit(std::string& text) { packet.Write(text); }
    template <class T>
    void Visit(T& value) {
        // Each is declared further down. The call still finds it at instantiation, by
        // argument-dependent lookup, because HandWriter lives in the same unnamed namespace. A
        // type without an Each fails to compile here.
        if constexpr (std::is_arithmetic_v<T>) packet.Write(value);
        else Each(*this, value);
    }
    template <class T>
    void Visit(OrderedMap<uint32_t, T>& map) {
        // The count goes first as an int32_t, then keys and values in turn; HandReader relies on
        // that order.
        packet.Write(static_cast<int32_t>(map.size()));
        for (auto& [key, value] : map) {
            packet.Write(key);
            Visit(value);
        }
    }
    template <class T>
    void Visit(std::vector<T>& list) {
        packet.Write(static_cast<int32_t>(list.size()));
        for (T& value : list) Visit(value);
    }
};

class HandReader {
public:
    Packet& packet;

    template <class... T>
    void operator()(T&... values) { (Visit(values), ...); }

private:
    // The target's type picks the reading call, so a field that changes its type changes what is
    // taken from the packet. On an exact match these overloads win over the template below, which
    // leaves aggregates to Each.
    void Visit(bool& value) { value = packet.ReadBool(); }
    void Visit(uint8_t& value) { value = packet.ReadByte(); }
    void Visit(int16_t& value) { value = packet.ReadShort(); }
    void Visit(int32_t& value) { value = packet.ReadInt(); }
    void Visit(uint32_t& value) { value = packet.ReadUInt(); }
    void Visit(int64_t& value) { value = packet.ReadLong(); }
    void Visit(float& value) { value = packet.ReadFloat(); }
    void Visit(std::string& text) { text = packet.ReadString(); }
    template <class T>
    void Visit(T& value) { Each(*this, value); }
    template <class T>
    void Visit(OrderedMap<uint32_t, T>& map) {
        for (size_t count = packet.ReadCount(5); count > 0; --count) {
            const uint32_t key = packet.ReadUInt();
            // With a new value for each entry, fields that Each skips, such as the equipmentId of
            // an empty slot, can't keep something from the entry before. If a key comes twice, the
            // later value stays.
            T value;
            Visit(value);
            map[key] = std::move(value);
        }
    }
    template <class T>
    void Visit(std::vector<T>& list) {
        list.resize(packet.ReadCount(1));
        for (T& value : list) Visit(value);
    }
};

// These overloads serve both directions: HandWriter writes from the references, HandReader assigns
// to them, which is why they aren't const. Swapping two fields here swaps their bytes, and the
// reader would then misread what WritePacket made.
template <class IO> void Each(IO& io, NewModels::Level& r) { io(r.step, r.exp); }
template <class IO> void Each(IO& io, Evolution& r) { io(r.step); }
template <class IO> void Each(IO& io, Enhancement& r) { io(r.isUnlocked, r.level, r.step); }
template <class IO> void Each(IO& io, Stat& r) { io(r.isUnlocked, r.level); }
template <class IO> void Each(IO& io, Stats& r) { io(r.statPoint, r.stats); }
template <class IO> void Each(IO& io, Promo& r) { io(r.isUnlocked, r.isClear); }
template <class IO> void Each(IO& io, AbilitySlot& r) { io(r.isUnlocked); }
template <class IO> void Each(IO& io, AbilityPresetSlot& r) {
    // The flags have to travel first: when reading, the condition below looks at the value that
    // has just arrived.
    io(r.isLocked, r.isEmpty);
    if (!r.isEmpty) io(r.abilityId);
}
template <class IO> void Each(IO& io, AbilityPreset& r) { io(r.slots); }
template <class IO> void Each(IO& io, Promos& r) { io(r.promos, r.abilitySlots, r.abilityPresets.activatedPresetId, r.abilityPresets.presets); }
template <class IO> void Each(IO& io, EquipmentSlot& r) { io(r.isUnlocked); }
template <class IO> void Each(IO& io, EquipmentPresetSlot& r) {
    io(r.isEmpty);
    if (!r.isEmpty) io(r.equipmentId);
}
template <class IO> void Each(IO& io, EquipmentPreset& r) { io(r.slots); }
template <class IO> void Each(IO& io, Equipments& r) { io(r.slots, r.presets.activatedPresetId, r.presets.presets); }
template <class IO> void Each(IO& io, Hero& r) {
    io(r.level, r.enhancements.enhancements, r.stats, r.promos, r.equipmentEquipments, r.skills.castMode, r.skills.equipments, r.costumeEquipments, r.pets.equipments);
}
template <class IO> void Each(IO& io, DeathTree& r) { io(r.level, r.evolution, r.enhancements.enhancements, r.stats, r.promos, r.fruitEquipments); }
template <class IO> void Each(IO& io, ProductProgress& r) { io(r.isUnlocked, r.purchasedCount, r.lastRefreshTime); }
template <class IO> void Each(IO& io, Chest& r) { io(r.level, r.isLevelRewardAcquiredFlags); }
template <class IO> void Each(IO& io, AdProgress& r) { io(r.view); }
template <class IO> void Each(IO& io, FlexibleNumber& r) {
    // When writing, the size goes out and resize changes nothing. When reading, io replaces the
    // count and resize makes room for that many. The count is a single byte, unlike the int32_t of
    // other lists, so it can express at most 255 values.
    uint8_t count = static_cast<uint8_t>(r.values.size());
    io(count);
    r.values.resize(count);
    for (int16_t& value : r.values) io(value);
}
template <class IO> void Each(IO& io, InventoryItem& r) {
    // Either fAmount or amount travels, and the flag says which. A reader begins with fAmount
    // unset, receives the flag, and emplace then creates the number to read into.
    bool hasBigAmount = r.fAmount.has_value();
    io(r.isUnlocked, hasBigAmount);
    if (hasBigAmount) io(r.fAmount ? *r.fAmount : r.fAmount.emplace());
    else io(r.amount);
    io(r.level, r.awakening, r.potential);
}
template <class IO> void Each(IO& io, EnemyCollectionItem& r) { io(r.amount, r.level); }
template <class IO> void Each(IO& io, WorldProgress& r) { io(r.isUnlocked, r.isUnlockedFlags); }
template <class IO> void Each(IO& io, WorldGroupProgress& r) { io(r.currentEnter); }
template <class IO> void Each(IO& io, StageRecord& r) { io(r.highestRecord); }
template <class IO> void Each(IO& io, StageProgress& r) { io(r.lastRefreshTime, r.lastStep, r.highestStep, r.lastRewardAcquiredStep, r.stageRecords); }
template <class IO> void Each(IO& io, PassRewardProgress& r) { io(r.isPremium, r.normalRewardReceivedFlags, r.premiumRewardReceivedFlags); }
template <class IO> void Each(IO& io, PassProgress& r) { io(r.passRewards); }
template <class IO> void Each(IO& io, QuestProgress& r) { io(r.isClear, r.progress); }
template <class IO> void Each(IO& io, BoosterProgress& r) { io(r.isUnlocked, r.isRunning, r.runningCount, r.timer); }
template <class IO> void Each(IO& io, ContentProgresses& r) {
    // The flag is written as true, and what a reader receives for it isn't consulted. So
    // guideQuestProgress must already hold an object in both directions.
    bool hasGuideQuest = true;
    io(r.passes.passes, r.quests.lastRefreshTime, r.quests.guideQuestId, hasGuideQuest, *r.quests.guideQuestProgress, r.quests.quests, r.boosters.boosters);
    io(r.offlineRewards.hasRewardSimulationTime, r.offlineRewards.rewardSimulationTime, r.offlineRewards.rewardReceivedCount);
    io(r.offlineRewards.lastRewardReceivedTime, r.offlineRewards.lastTracedTime);
    io(r.dailyRewards.totalDailyRewardReceivedDay, r.dailyRewards.lastDailyRewardReceivedDay);
    io(r.dailyRewards.lastDailyRewardReceivedTime, r.dailyRewards.lastFixedDailyRewardReceivedTime);
}
template <class IO> void Each(IO& io, UserStats& r) {
    io(r.connectionCount, r.totalConnectionMinutes, r.todayConnectionMinutes, r.heroPower, r.deathTreePower, r.highestStageStep);
}
template <class IO> void Each(IO& io, GameSettings& r) {
    io(r.musicVolume, r.soundVolume, r.fps, r.language, r.cameraZoomMode, r.vfxEnabled, r.floatingPopupEnabled);
    io(r.displayAcquiredEnabled, r.cameraShakerEnabled, r.cameraFollowMode, r.autoPowerSaveEnabled);
}
template <class IO> void Each(IO& io, VT_GameState& r) {
    // The player takes part in no event.
    int32_t events = 0;
    // The zero in events has the form of an empty map's count. When reading, it lands in the local
    // and is dropped, so the fields after it stay aligned only while the count is zero.
    io(r.header.version, r.shop.products, r.shop.chests, r.ads.removeAds, r.ads.lastRefreshTime, r.ads.ads, events, r.inventory.items, r.hero);
    io(r.worlds.lastProgressWorldId, r.worlds.lastProgressStageDifficulty, r.worlds.lastRefreshTime, r.worlds.worlds, r.worlds.worldGroups);
    io(r.stages.stages, r.stages.settings.stageMode, r.stages.settings.luckyStageUISkip, r.stages.settings.luckyStageAutoStart);
    io(r.collections.enemyCollection.items, r.contents, r.userStats, r.gameSettings, r.tutorials.isCompleted, r.tutorials.currentStep, r.deathTree);
}

}

static void WriteBytes(benchmark::State& run) {
    const VT_GameState& state = GetFullState();
    for (auto _ : run) {
        Packet packet;
        WritePacket(packet, state);
        benchmark::DoNotOptimize(packet.GetBuffer().data());
    }
}

static void WriteByHand(benchmark::State& run) {
    // The Each overloads need mutable references, so the shared const state can't be passed. The
    // copy is made before the loop and isn't timed.
    VT_GameState state = GetFullState();
    for (auto _ : run) {
        Packet packet;
        HandWriter writer{packet};
        writer(state);
        benchmark::DoNotOptimize(packet.GetBuffer().data());
    }
}

static std::vector<uint8_t> GetBytes() {
    Packet packet;
    WritePacket(packet, GetFullState());
    return packet.GetBuffer();
}

static void ReadBytes(benchmark::State& run) {
    const std::vector<uint8_t> bytes = GetBytes();
    for (auto _ : run) {
        Packet packet;
        // Setting the buffer is inside the timed loop of both readers and so weighs on both sides.
        packet.SetBuffer(bytes);
        VT_GameState state;
        ReadPacket(packet, state);
        benchmark::DoNotOptimize(state);
    }
}

static void ReadByHand(benchmark::State& run) {
    const std::vector<uint8_t> bytes = GetBytes();
    for (auto _ : run) {
        Packet packet;
        packet.SetBuffer(bytes);
        VT_GameState state;
        HandReader reader{packet};
        reader(state);
        // Bytes left over mean that the Each overloads take fewer than WritePacket put in, for
        // example because a new field is missing there. The run is then marked as failed.
        if (packet.GetBytesLeft() > 0) run.SkipWithError("not the same bytes");
        benchmark::DoNotOptimize(state);
    }
}

// The generic code may take up to five times as long: with 20 us by hand, 100 us still pass.
static const Ratio writing("state written against hand-written functions", 5.0, WriteBytes, WriteByHand);
static const Ratio reading("state read against hand-written functions", 5.0, ReadBytes, ReadByHand);
