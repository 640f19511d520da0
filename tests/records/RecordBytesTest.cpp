/*
 * Pins the stored byte layout of the new and the old game state, and checks that states survive
 * bytes and JSON. Bytes and FromBytes take a record through a Packet and back, Hex prints its
 * bytes, and FirstChange finds where a branch of the state begins. Stored states depend on these
 * places: a field that moves, grows or changes its default makes one of the numbers here wrong.
 * Other tests cover what is left out of the bytes, records added at the end, and input that is
 * skipped or refused.
 */
#include "engine/core/Log.h"
#include "records/state/GameState.h"
#include "records/state/OldGameState.h"
#include "records/state/StateJson.h"
#include "records/values/LaterFields.h"
#include "records/values/PacketFields.h"
#include "tests/support/RandomFields.h"

#include <fmt/ranges.h>
#include <gtest/gtest.h>

using namespace NewModels;

namespace {

template <Record T>
std::vector<uint8_t> Bytes(const T& record) {
    Packet packet;
    WritePacket(packet, record);
    return packet.GetBuffer();
}

// Also expects that no bytes are left over, so a record that reads less than it wrote is noticed.
// When ReadPacket throws, that check is never reached and the error goes to the caller.
template <Record T>
T FromBytes(std::vector<uint8_t> bytes) {
    Packet packet;
    packet.SetBuffer(std::move(bytes));
    T record;
    ReadPacket(packet, record);
    EXPECT_EQ(packet.GetBytesLeft(), 0u);
    return record;
}

template <Record T>
std::string Hex(const T& record) {
    return fmt::format("{:02X}", fmt::join(Bytes(record), " "));
}

/// Where the bytes of a state begin to differ from a fresh one when these fields are set.
template <Record State>
size_t FirstChange(const char* json) {
    // The fields in the JSON must differ from their defaults, or the result is just the size of
    // the fresh state. Since numbers are little-endian, setting one to 1 changes its first byte,
    // so the result is the start of the field and not its end.
    const std::vector<uint8_t> fresh = Bytes(State());
    const std::vector<uint8_t> changed = Bytes(ReadStateJson<State>(json));
    return static_cast<size_t>(std::ranges::mismatch(fresh, changed).in1 - fresh.begin());
}

}

TEST(StateBytes, AFreshStateIsAllZeroButForTheGuideQuestFlag) {
    // A fresh state isn't all zero in its fields' meaning: the flag at 157 says that a guide quest
    // follows.
    std::vector<uint8_t> expected(318, 0);
    expected[157] = 1;
    EXPECT_EQ(Bytes(VT_GameState()), expected);
    EXPECT_EQ(Bytes(GameState()).size(), 258u);
}

TEST(StateBytes, BranchesStandInTheirPlaces) {
    // Each place is the sum of the default sizes before it. The empty version takes two bytes for
    // its length, so the shop starts at 2. Adding an entry to a map raises its count, which stands
    // before the entries, so the change shows at the start of the map.
    const std::pair<const char*, size_t> cases[] = {
        {R"({"header": {"version": "1"}})", 0},
        {R"({"shop": {"products": {"1": {}}}})", 2},
        {R"({"ads": {"removeAds": true}})", 10},
        {R"({"events": {"events": {"1": {"type": "Daily"}}}})", 17},
        {R"({"inventory": {"items": {"1": {}}}})", 21},
        {R"({"hero": {"level": {"step": 1}}})", 25},
        {R"({"hero": {"skills": {"castMode": 1}}})", 81},
        {R"({"worlds": {"lastProgressWorldId": 1}})", 118},
        {R"({"stages": {"stages": {"1": {}}}})", 136},
        {R"({"collections": {"enemyCollection": {"items": {"1": {}}}}})", 143},
        {R"({"contents": {"passes": {"passes": {"1": {}}}}})", 147},
        {R"({"userStats": {"connectionCount": 1}})", 194},
        {R"({"gameSettings": {"fps": 1}})", 234},
        {R"({"tutorials": {"isCompleted": true}})", 253},
        {R"({"deathTree": {"evolution": {"step": 1}}})", 270},
    };
    for (const auto& [json, place] : cases) EXPECT_EQ(FirstChange<VT_GameState>(json), place) << json;
}

TEST(StateBytes, BranchesOfTheOldFormStandInTheirPlaces) {
    // The old form keeps lists where the new one keeps maps, hence [{}] instead of {"1": {}}. Its
    // branches come in another order too, so places from one table say nothing about the other.
    const std::pair<const char*, size_t> cases[] = {
        {R"({"header": {"counter": 1}})", 0},
        {R"({"auth": {"nickname": "A"}})", 8},
        {R"({"purchases": {"products": [{}]}})", 10},
        {R"({"ads": {"removeAds": true}})", 18},
        {R"({"inventory": {"items": [{}]}})", 25},
        {R"({"hero": {"level": {"step": 1}}})", 29},
        {R"({"hero": {"skillEquipments": {"castMode": 1}}})", 81},
        {R"({"petStatus": {"equipments": {"equipmentSlots": [{}]}}})", 109},
        {R"({"worlds": {"lastProgressWorldId": 1}})", 121},
        {R"({"stages": {"stageSettings": {"stageMode": 1}}})", 135},
        {R"({"contents": {"boosterProgresses": {"boosters": [{}]}}})", 162},
        {R"({"contents": {"dailyRewardProgresses": {"totalDailyReceivedDay": 1}}})", 166},
        {R"({"contents": {"offlineRewardProgresses": {"hasLastValidTraceData": true}}})", 178},
        {R"({"contents": {"bonusRewardProgresses": {"receivedCount": 1}}})", 190},
        {R"({"tutorialProgress": {"isCompleted": true}})", 196},
        {R"({"enemyCollection": {"items": [{}]}})", 201},
        {R"({"gameSettings": {"fps": 1}})", 213},
        {R"({"userStats": {"connectionCount": 1}})", 232},
        {R"({"events": {"eventProgress": [{"$type": "Some.Where.ShopEventProgress, Game"}]}})", 256},
        {R"({"deathTree": {"evolution": {"step": 1}}})", 272},
    };
    for (const auto& [json, place] : cases) EXPECT_EQ(FirstChange<Models::VT_GameState>(json), place) << json;
    EXPECT_EQ(Bytes(Models::VT_GameState()).size(), 316u);
}

TEST(StateBytes, RecordsWhoseBytesDifferFromTheirList) {
    // A count byte comes first, then two bytes for each part: 5678 is 0x162E and goes out as 2E
    // 16, 1234 is 0x04D2 and goes out as D2 04.
    EXPECT_EQ(Hex(NewModels::FlexibleNumber{{5678, 1234}}), "02 2E 16 D2 04");
    // The third field is written first, then isEmpty, then the id. An empty slot ends after
    // isEmpty, so its id is lost in the bytes.
    EXPECT_EQ(Hex(AbilityPresetSlot{false, 7, true}), "01 00 07 00 00 00");
    EXPECT_EQ(Hex(AbilityPresetSlot()), "00 01");
    EXPECT_EQ(Hex(EquipmentPresetSlot{false, 42}), "00 2A 00 00 00");
    // After the first flag comes one that tells which amount follows: 00 for the eight bytes of
    // amount, 01 for a FlexibleNumber. In the next item the 9 is therefore not written, and the
    // item takes 19 bytes instead of 22.
    EXPECT_EQ(Hex(InventoryItem{true, 500, {}, 2, 0, 0}), "01 00 F4 01 00 00 00 00 00 00 02 00 00 00 00 00 00 00 00 00 00 00");
    EXPECT_EQ(Hex(InventoryItem{false, 9, NewModels::FlexibleNumber{{1, 3}}, 0, 0, 0}), "00 01 02 01 00 03 00 00 00 00 00 00 00 00 00 00 00 00 00");
    EXPECT_EQ(Hex(WorldProgress()), "00 FF FF FF FF");

    EventProgresses events;
    events.events[5].progress = DailyEventProgress{3, ""};
    // A map is a four-byte count and then id and value by turns. An event's value starts with a
    // type byte: 1 for daily, 2 for shop, 3 for special draw. The old form below puts the type
    // before the id.
    EXPECT_EQ(Hex(events), "01 00 00 00 05 00 00 00 01 03 00 00");
    events.events[5].progress = ShopEventProgress{{1, 0}};
    EXPECT_EQ(Hex(events), "01 00 00 00 05 00 00 00 02 02 00 00 00 01 00 00 00 00 00 00 00");
    events.events[5].progress = SpecialDrawEventProgress();
    EXPECT_EQ(Hex(events), "01 00 00 00 05 00 00 00 03 00 00 00 00 00 00 00 00 00 00 01 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00");

    const Models::InventoryItem oldItem{7, true, 9, Models::FlexibleNumber{{{1, 3}}}, 2, 1};
    EXPECT_EQ(Hex(oldItem), "07 00 00 00 01 01 02 01 00 03 00 02 00 00 00 01 00 00 00");
    const Models::EventProgress oldEvent{5, ShopEventProgress{{4}}};
    EXPECT_EQ(Hex(oldEvent), "02 05 00 00 00 01 00 00 00 04 00 00 00");
}

TEST(StateBytes, StatesSurviveBytesAndJson) {
    std::mt19937 random(1);
    for (int i = 0; i < 200; ++i) {
        auto state = MakeRandom<VT_GameState>(random);
        // JSON keeps every field, so this comparison has to come before the state is trimmed to
        // what the bytes can hold.
        ASSERT_TRUE(SameFields(VT_GameState::FromJson(ToJson(state)), state));

        // What the bytes leave out.
        for (auto& [id, item] : state.inventory.items) {
            if (item.fAmount) item.amount = 0;
        }
        const auto emptyAbilities = [](Promos& promos) {
            for (auto& [id, preset] : promos.abilityPresets.presets) {
                for (auto& [index, slot] : preset.slots) {
                    if (slot.isEmpty) slot.abilityId = 0;
                }
            }
        };
        const auto emptyEquipments = [](Equipments& equipments) {
            for (auto& [id, preset] : equipments.presets.presets) {
                for (auto& [index, slot] : preset.slots) {
                    if (slot.isEmpty) slot.equipmentId = 0;
                }
            }
        };
        emptyAbilities(state.hero.promos);
        emptyAbilities(state.deathTree.promos);
        for (Equipments* equipments : {&state.hero.equipmentEquipments, &state.hero.skills.equipments, &state.hero.costumeEquipments,
                                       &state.hero.pets.equipments, &state.deathTree.fruitEquipments}) {
            emptyEquipments(*equipments);
        }
        // An absent guide quest comes back from the bytes as a default one, so the state gets one
        // before the comparison.
        if (!state.contents.quests.guideQuestProgress) state.contents.quests.guideQuestProgress.emplace();
        ASSERT_EQ(ToJson(FromBytes<VT_GameState>(Bytes(state))), ToJson(state));
    }
}

TEST(StateBytes, ARecordThatComesLaterIsNewToStoredStates) {
    struct Relics {
        int32_t found = 7;
        void Fields(FieldVisitor& fields) { fields("found", found); }
    };
    struct LaterState : VT_GameState {
        Relics relics;
        void Fields(FieldVisitor& fields) {
            VT_GameState::Fields(fields);
            // New records belong at the very end, behind GoesOn: bytes that stop there leave the
            // default of 7 in place.
            if (GoesOn(fields)) fields("relics", relics);
        }
    };
    std::mt19937 random(2);
    auto state = MakeRandom<LaterState>(random);
    EXPECT_EQ(FromBytes<LaterState>(Bytes(state)).relics.found, state.relics.found);

    // The explicit type writes the fields of VT_GameState alone, as a state stored before relics
    // existed.
    const std::vector<uint8_t> stored = Bytes<VT_GameState>(state);
    const auto later = FromBytes<LaterState>(stored);
    EXPECT_EQ(later.relics.found, 7);
    EXPECT_EQ(ToJson<VT_GameState>(later), ToJson(FromBytes<VT_GameState>(stored)));
    // One byte less cuts into the older fields. Ending early is allowed just at the border where
    // the new record would begin.
    EXPECT_THROW(FromBytes<LaterState>({stored.begin(), stored.end() - 1}), ReadError);
}

TEST(StateBytes, ManyShortAmountsFitTheirCount) {
    // An item with a short big amount takes fewer bytes than an empty one.
    Inventory inventory;
    // With a single part the item takes 17 bytes, an empty one 22. A limit on the count worked out
    // from the size of an empty item would refuse these 500.
    for (uint32_t id = 0; id < 500; ++id) inventory.items[id].fAmount = NewModels::FlexibleNumber{{1}};
    EXPECT_EQ(FromBytes<Inventory>(Bytes(inventory)).items.size(), 500u);
}

TEST(StateBytes, AnEventOfAnUnknownTypeFailsTheRead) {
    for (const uint8_t type : {0, 4, 255}) {
        Packet packet;
        packet.Write(int32_t(1));
        packet.Write(uint32_t(5));
        packet.Write(type);
        // Forty bytes follow the type, so that the unknown type is what fails and not a lack of
        // bytes.
        packet.Write(std::vector<uint8_t>(40));
        EventProgresses events;
        EXPECT_THROW(ReadPacket(packet, events), ReadError);
    }
}

TEST(StateJson, WhatCannotBeReadIsSkippedAndTheRestLoaded) {
    Log::Capture log;
    // The loss stays as small as it can. Item 5 loses its level but keeps its amount, while "five"
    // is no id and "gone" is no item, so those entries are dropped whole, as is the event of type
    // "Moon". Each of these leaves its place in the log.
    const VT_GameState state = VT_GameState::FromJson(R"({
        "inventory": {"items": {"5": {"amount": 12, "level": "high"}, "five": {"amount": 1}, "6": "gone", "7": {"amount": 3}}},
        "events": {"events": {"1": {"type": "Moon"}, "2": {"type": "Daily", "lastReceivedDay": 4}}},
        "hero": {"level": {"step": 9}}
    })");
    EXPECT_EQ(ToJson(state.events), R"({"events":{"2":{"type":"Daily","lastReceivedDay":4,"lastReceivedTime":""}}})");
    ASSERT_EQ(state.inventory.items.size(), 2u);
    EXPECT_EQ(state.inventory.items.At(5).amount, 12);
    EXPECT_EQ(state.inventory.items.At(7).amount, 3);
    EXPECT_EQ(state.hero.level.step, 9);
    for (const char* place : {"items/5/level", "items/five", "items/6", "event 1"}) EXPECT_TRUE(log.Contains(place)) << place;

    // Here nothing smaller can be skipped: the text is empty, isn't an object, breaks off, or has
    // a number where a whole branch belongs.
    for (const char* damaged : {"", "[]", R"({"hero": {"level": )", R"({"hero": 5})"}) EXPECT_THROW(VT_GameState::FromJson(damaged), ReadError) << damaged;
}
