/*
 * Checks the conversion of saves between the old form, Models::VT_GameState, and the new one,
 * NewModels::VT_GameState. One old save in JSON feeds the tests: it is parsed, converted with a
 * table of ids, and compared as JSON text with a fresh state that has the expected changes laid
 * over it. The same old state also goes through a packet and back. A second test converts new to
 * old to new again, and the last one feeds in damaged text, which has to end in a ReadError.
 */
#include "engine/core/JsonFields.h"
#include "engine/core/Log.h"
#include "records/state/GameState.h"
#include "records/state/Migration.h"
#include "records/state/OldGameState.h"
#include "records/values/PacketFields.h"
#include "tests/support/RandomFields.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using Json = nlohmann::ordered_json;

// The old form finds passes and boosters by position and world groups by name, while the new form
// uses ids. The first list gives ids to passes, the second to boosters, and the map to groups.
// There are two pass ids for the three passes in the save, so the third pass has nowhere to go.
static const MigrationIds ids{{901, 902}, {801}, {{"Mines", 701}, {"Tower", 702}}};

// Several entries are odd on purpose. Event 2 has no type and event 4 an unknown one, so both are
// skipped. Item 22 occurs twice and the later amount, 8, wins; its first entry also has a null
// fAmount. "tower" differs from "Tower" in case and matches no group. A castMode of 258 keeps only
// its low byte, 258 - 256 = 2. Many fields are left out, and those take their defaults.
static constexpr const char* oldSave = R"({
    "auth": {"nickname": "Yorick"},
    "header": {"counter": 4, "version": "0.9", "timestamp": "2023-01-01 00:00:00"},
    "purchases": {"products": [{"id": 11, "isUnlocked": true, "purchasedCount": 2, "lastRefreshTime": "2023-01-02 00:00:00"}],
                  "chests": [{"id": 12, "level": {"step": 3, "exp": 4}, "isRewardAcquiredAtLevelFlags": 6}]},
    "ads": {"removeAds": true, "views": [{"id": 13, "view": 5}]},
    "events": {"eventProgress": [
        {"$type": "Some.Where.DailyEventProgress, Game", "eventId": 1, "type": 1, "lastReceivedDay": 3},
        {"eventId": 2, "lastReceivedDay": 3},
        {"$type": "Some.Where.ShopEventProgress, Game", "eventId": 3, "purchased": [1, 0]},
        {"$type": "System.Diagnostics.Process, System", "eventId": 4}]},
    "inventory": {"items": [{"id": 21, "isUnlocked": true, "amount": 7, "fAmount": {"values": [1, 2]}, "level": 2, "awakening": 1},
                            {"id": 22, "amount": 1, "fAmount": null}, {"id": 22, "amount": 8}]},
    "hero": {"level": {"step": 30, "exp": 31},
             "enhancements": [{"id": 32, "isUnlocked": true, "level": 3, "step": 4}],
             "stats": {"statPoint": 33, "stats": [{"id": 34, "isUnlocked": true, "level": 5}]},
             "promos": {"promos": [{"id": 35, "isUnlocked": true, "isClear": true, "abilitySlot": {"isUnlocked": true, "abilityId": 9}}],
                        "presets": {"activatedPresetIndex": 1, "presets": [
                            {"presetSlots": [{"isEmpty": false, "abilityId": 0}, {"isEmpty": true, "abilityId": 5, "isLocked": true}]}, {}]}},
             "skillEquipments": {"castMode": 258},
             "equipmentEquipments": {"equipmentSlots": [{"equipmentId": 36, "isEmpty": false, "isUnlocked": true}, {}]},
             "costumeEquipments": {"equipmentSlots": [{"equipmentId": 37, "isEmpty": false}],
                                   "presets": {"activatedPresetIndex": 1, "presets": [{}, {"presetSlots": [{"equipmentId": 38, "isEmpty": false}]}]}}},
    "petStatus": {"equipments": {"equipmentSlots": [{"equipmentId": 39, "isEmpty": false}]}},
    "worlds": {"lastProgressWorldId": 40, "worldProgresses": [{"id": 41, "isUnlocked": true}],
               "worldGroupProgresses": [{"groupName": "Tower", "currentEnter": 2}, {"groupName": "tower", "currentEnter": 3}]},
    "stages": {"stageSettings": {"stageMode": 1}, "stageProgresses": [
        {"id": 42, "lastStep": 1, "highestStep": 2, "lastRewardAcquiredStep": 3, "stageRecords": [{"highestRecord": {"values": [4]}}]}]},
    "contents": {"passProgresses": {"passes": [{"passRewards": [{"isPremium": true, "normalRewardReceivedFlags": 1}]}, {}, {}]},
                 "questProgresses": {"guideQuestId": 50, "guideQuestProgress": {"progress": 51}, "quests": [{}, {"isClear": true}]},
                 "boosterProgresses": {"boosters": [{"isUnlocked": true, "isRunning": true, "timer": 1.5}]},
                 "dailyRewardProgresses": {"totalDailyReceivedDay": 52, "lastDailyRewardReceivedDay": 53},
                 "offlineRewardProgresses": {"receivedCount": 54, "lastTracedTime": "2023-01-03 00:00:00", "lastReceivedTime": "2023-01-04 00:00:00"}},
    "tutorialProgress": {"isCompleted": true, "currentStep": 60},
    "enemyCollection": {"items": [{"id": 61, "amount": 62, "level": 63}]},
    "gameSettings": {"musicVolume": 0.5, "fps": 60, "language": "ko"},
    "userStats": {"connectionCount": 70, "heroPower": 71, "deathTreePower": 72, "highestStageStep": 73},
    "deathTree": {"level": {"step": 80, "exp": 81}, "evolution": {"step": 82}, "enhancements": [{"id": 83}],
                  "fruitEquipments": {"presets": {"presets": [{"presetSlots": [{"equipmentId": 84, "isEmpty": false}]}]}}}
})";

// What the save above differs in from a fresh state.
static constexpr const char* expectedChanges = R"({
    "header": {"version": "0.9"},
    "shop": {"products": {"11": {"isUnlocked": true, "purchasedCount": 2, "lastRefreshTime": "2023-01-02 00:00:00"}},
             "chests": {"12": {"level": {"step": 3, "exp": 4}, "isLevelRewardAcquiredFlags": 6}}},
    "ads": {"removeAds": true, "ads": {"13": {"view": 5}}},
    "events": {"events": {"1": {"type": "Daily", "lastReceivedDay": 3}, "3": {"type": "Shop", "purchased": [1, 0]}}},
    "inventory": {"items": {"21": {"isUnlocked": true, "amount": 7, "fAmount": {"values": [1, 2]}, "level": 2, "awakening": 1}, "22": {"amount": 8}}},
    "hero": {"level": {"step": 30, "exp": 31},
             "enhancements": {"enhancements": {"32": {"isUnlocked": true, "level": 3, "step": 4}}},
             "stats": {"statPoint": 33, "stats": {"34": {"isUnlocked": true, "level": 5}}},
             "promos": {"promos": {"35": {"isUnlocked": true, "isClear": true}}, "abilitySlots": {"0": {"isUnlocked": true}},
                        "abilityPresets": {"activatedPresetId": 1, "presets": {
                            "0": {"slots": {"0": {}, "1": {"isEmpty": false, "abilityId": 5, "isLocked": true}}}, "1": {}}}},
             "equipmentEquipments": {"slots": {"0": {"isUnlocked": true}, "1": {}},
                                     "presets": {"presets": {"0": {"slots": {"0": {"isEmpty": false, "equipmentId": 36}, "1": {}}}}}},
             "skills": {"castMode": 2, "equipments": {"presets": {"presets": {"0": {}}}}},
             "costumeEquipments": {"slots": {"0": {}}, "presets": {"activatedPresetId": 1, "presets": {
                 "0": {}, "1": {"slots": {"0": {"isEmpty": false, "equipmentId": 38}}}}}},
             "pets": {"equipments": {"slots": {"0": {}}, "presets": {"presets": {"0": {"slots": {"0": {"isEmpty": false, "equipmentId": 39}}}}}}}},
    "worlds": {"lastProgressWorldId": 40, "worlds": {"41": {"isUnlocked": true}}, "worldGroups": {"702": {"currentEnter": 2}}},
    "stages": {"stages": {"42": {"lastStep": 1, "highestStep": 2, "lastRewardAcquiredStep": 3, "stageRecords": [{"highestRecord": {"values": [4]}}]}},
               "settings": {"stageMode": 1}},
    "collections": {"enemyCollection": {"items": {"61": {"amount": 62, "level": 63}}}},
    "contents": {"passes": {"passes": {"901": {"passRewards": [{"isPremium": true, "normalRewardReceivedFlags": 1}]}, "902": {}}},
                 "quests": {"guideQuestId": 50, "guideQuestProgress": {"progress": 51}, "quests": {"0": {}, "1": {"isClear": true}}},
                 "boosters": {"boosters": {"801": {"isUnlocked": true, "isRunning": true, "timer": 1.5}}},
                 "offlineRewards": {"rewardReceivedCount": 54, "lastRewardReceivedTime": "2023-01-04 00:00:00", "lastTracedTime": "2023-01-03 00:00:00"},
                 "dailyRewards": {"totalDailyRewardReceivedDay": 52, "lastDailyRewardReceivedDay": 53}},
    "userStats": {"connectionCount": 70, "heroPower": 71, "deathTreePower": 72, "highestStageStep": 73},
    "gameSettings": {"musicVolume": 0.5, "fps": 60, "language": "ko"},
    "tutorials": {"isCompleted": true, "currentStep": 60},
    "deathTree": {"level": {"step": 80, "exp": 81}, "evolution": {"step": 82}, "enhancements": {"enhancements": {"83": {}}},
                  "fruitEquipments": {"presets": {"presets": {"0": {"slots": {"0": {"isEmpty": false, "equipmentId": 84}}}}}}}
})";

// Equipment ids move out of the slots and into presets. Without old presets, the equipped id lands
// in preset 0, as 36 and 39 do, and the slot keeps only its unlocking. With old presets those win,
// so costume 37 gives way to 38. An ability slot's emptiness follows its id and not its old flag:
// id 0 becomes an empty slot although it was marked filled, and id 5 a filled one although it was
// marked empty.
TEST(Migration, AnOldSaveBecomesANewState) {
    // Has to exist before the conversion, because skipped entries are reported only in the log
    // while From runs.
    Log::Capture log;
    const auto oldState = Models::VT_GameState::FromJsonObject(oldSave);
    NewModels::VT_GameState expected;
    // Reading lays the listed fields over a default state, so the text names only what differs. A
    // field that the conversion should leave alone but changes still shows up in the comparison.
    FromJson(expectedChanges, expected);
    EXPECT_EQ(ToJson(NewModels::VT_GameState::From(oldState, ids), 1), ToJson(expected, 1));
    // Whatever is dropped has to leave a trace: both events, the unmatched group name, and the one
    // pass beyond the two ids.
    for (const char* skipped : {"event 2", "event 4", "\"tower\"", "1 passes"}) EXPECT_TRUE(log.Contains(skipped)) << skipped;

    // The old server's copy says the same.
    Packet packet;
    // The packet carries no field names, so writer and reader have to agree on the order and width
    // of each field. The copy starts from defaults, so a field lost on the way would differ in the
    // final comparison.
    WritePacket(packet, oldState);
    Models::VT_GameState copy;
    ReadPacket(packet, copy);
    // The bytes hold one amount of an item, the text both.
    copy.inventory.items[0].amount = 7;
    // A leftover byte would mean that the reader takes less than the writer puts in, even if the
    // fields read so far look right.
    EXPECT_EQ(packet.GetBytesLeft(), 0u);
    EXPECT_EQ(ToJson(copy), ToJson(oldState));
}

TEST(Migration, AStateThatIsWrittenInTheOldFormComesBack) {
    // Starts from a converted state and not from the old text, because the skipped events, the
    // doubled item and the unmatched group are already gone here and cannot come back.
    const auto state = NewModels::VT_GameState::From(Models::VT_GameState::FromJsonObject(oldSave), ids);
    // The same ids are needed in this direction, to turn pass and booster ids back into positions
    // and group ids into names.
    const std::string text = ToJson(Models::VT_GameState::From(state, ids));
    // Compares new with new. Going through text in between also checks that what the old form
    // writes can be read by its own parser.
    EXPECT_EQ(ToJson(NewModels::VT_GameState::From(Models::VT_GameState::FromJsonObject(text), ids), 1), ToJson(state, 1));
}

TEST(Migration, ACutOffSaveIsRefused) {
    const std::string_view text = oldSave;
    // Begins with empty text and stays shorter than the whole, so the closing brace is missing
    // each time. Steps of 7 keep the number of parses down while the cuts still fall inside names,
    // numbers and strings.
    for (size_t length = 0; length < text.size(); length += 7) {
        // The cut view has no terminator at its end: the rest of the save follows in memory. A
        // parser that ran on past the view's length would find a complete save and not throw.
        EXPECT_THROW(Models::VT_GameState::FromJsonObject(text.substr(0, length)), ReadError) << length;
    }
    // Well-formed JSON with text where an object belongs has to end in the same ReadError, so a
    // caller has one kind of failure to handle.
    EXPECT_THROW(Models::VT_GameState::FromJsonObject(R"({"hero": {}, "inventory": "none"})"), ReadError);
}
