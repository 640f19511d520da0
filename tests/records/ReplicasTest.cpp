/*
 * Follows single field changes, called replicas, from the game to the stored state. AddReplica
 * collects them in a waiting map, RequestReplicaAll moves them to the requested map, WriteReplicas
 * puts that map into a packet, and ReadReplicas with ApplyReplicas changes a VT_GameState on the
 * other side. Requested values stay until an answer covers the upload that carried them, so an
 * upload may repeat earlier ones. Both maps are shared by the whole process, and order within them
 * matters. The last test makes random changes and compares the result with a JSON copy kept
 * alongside.
 */
#include "engine/core/Log.h"
#include "engine/core/SharedState.h"
#include "records/state/GameState.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/state/StateJson.h"
#include "state/GameStateReplicas.h"
#include "tests/support/RandomFields.h"

#include <fmt/ranges.h>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace GameStateFieldPathIds;
using namespace NewModels;

namespace {

// Waiting and requested replicas outlive a test, so without this reset one test would upload what
// another left behind.
class Replicas : public testing::Test {
protected:
    Replicas() { SharedStateBase::ResetAll(); }
};

/// What one upload carries.
Packet Upload() {
    // Requesting comes first, because the packet is written from the requested map and would
    // otherwise lack the newest changes. Nothing is cleared afterwards: until it is acknowledged,
    // the next call sends the same values again.
    GameStateReplicas::RequestReplicaAll();
    Packet packet;
    WriteReplicas(packet, GameStateReplicas::GetRequestedReplicas());
    return packet;
}

std::string Hex(const Packet& packet) { return fmt::format("{:02X}", fmt::join(packet.GetBuffer(), " ")); }

void Apply(Packet packet, VT_GameState& state) {
    const ReplicaMap replicas = ReadReplicas(packet);
    // The count at the front and the replicas behind it must agree, even if a value was left out
    // while writing. Leftover bytes would show that they don't.
    EXPECT_EQ(packet.GetBytesLeft(), 0u);
    ApplyReplicas(replicas, state);
}

}

TEST_F(Replicas, OneChangeAsBytes) {
    struct Case {
        std::function<void()> change;
        const char* bytes;
    };
    // Holds path and value by copy, so the change can be made later, after the reset in the loop.
    const auto add = [](ReplicaFieldPath path, auto value) { return [=] { GameStateReplicas::AddReplica(path, value); }; };
    const auto element = ReplicaFieldPath::Element;
    // A replica is the path id in two bytes, a flag for an element with its four-byte id if set,
    // the name of the value's type with a two-byte length, and the value. F5 01 is path 501, 00
    // means no element, 03 00 49 66 76 is "Ifv" and 0D 00 00 00 is 13. The stats entry has 01 05
    // 00 00 00 instead, element 5 of path 505. An empty dictionary carries no value after its
    // name.
    const Case cases[] = {
        {add(Hero_Level_Step_Id, IntFieldValue(13)), "F5 01 00 03 00 49 66 76 0D 00 00 00"},
        {add(Hero_Level_Exp_Id, LongFieldValue(50)), "F6 01 00 03 00 4C 66 76 32 00 00 00 00 00 00 00"},
        {add(element(Hero_Stats_Stats_Id, 5), Stat{true, 4}), "F9 01 01 05 00 00 00 03 00 53 74 61 01 04 00 00 00"},
        {add(element(Hero_Promos_Promos_Id, 6), Promo{true, true}), "FA 01 01 06 00 00 00 02 00 50 6D 01 01"},
        {add(element(Hero_Promos_AbilityPresets_Presets_2_Slots_Id, 1), AbilityPresetSlot{false, 7, true}), "FF 01 01 01 00 00 00 03 00 41 70 73 01 00 07 00 00 00"},
        {add(element(Inventory_Items_Id, 1), InventoryItem{true, 500, {}, 2, 0, 0}),
         "91 01 01 01 00 00 00 03 00 49 74 6D 01 00 F4 01 00 00 00 00 00 00 02 00 00 00 00 00 00 00 00 00 00 00"},
        {add(element(Hero_EquipmentEquipments_Presets_1_Slots_Id, 2), EquipmentPresetSlot{false, 42}), "03 02 01 02 00 00 00 04 00 45 71 70 73 00 2A 00 00 00"},
        {add(element(Shop_Chests_Id, 3), Chest{{2, 5}, 6}), "66 00 01 03 00 00 00 03 00 43 73 74 02 00 00 00 05 00 00 00 00 00 00 00 06 00 00 00"},
        {add(element(Collections_EnemyCollection_Items_Id, 7), EnemyCollectionItem{3, 1}), "E9 03 01 07 00 00 00 03 00 45 63 69 03 00 00 00 01 00 00 00"},
        {add(Hero_Skills_CastMode_Id, ByteFieldValue(200)), "06 02 00 04 00 42 74 66 76 C8"},
        {add(Ads_Ads_Id, DictionaryFieldValue()), "CB 00 00 04 00 44 63 66 76"},
        {add(Header_Version_Id, StringFieldValue("abc")), "01 00 00 03 00 53 66 76 03 00 61 62 63"},
    };
    for (const Case& one : cases) {
        SharedStateBase::ResetAll();
        one.change();
        // The four bytes in front are the number of replicas, here one.
        EXPECT_EQ(Hex(Upload()), std::string("01 00 00 00 ") + one.bytes);
    }
}

TEST_F(Replicas, TheLastValueOfAFieldTravelsInItsFirstPlace) {
    for (const int32_t step : {1, 2, 3}) {
        GameStateReplicas::AddReplica(Hero_Level_Step_Id, IntFieldValue(step));
        GameStateReplicas::AddReplica(Tutorials_CurrentStep_Id, IntFieldValue(9));
    }
    Upload();
    // Not acknowledged yet: it goes out again with what came after it.
    GameStateReplicas::AddReplica(Hero_Level_Step_Id, IntFieldValue(4));
    // Eight changes touch two fields, so two replicas travel. The step comes first, as it was
    // changed first, and has its latest value 4, although the tutorial step was set after earlier
    // ones.
    EXPECT_EQ(Hex(Upload()), "02 00 00 00 F5 01 00 03 00 49 66 76 04 00 00 00 EA 4E 00 03 00 49 66 76 09 00 00 00");
    EXPECT_TRUE(GameStateReplicas::GetReplicaAll().empty());

    GameStateReplicas::AddReplica(Ads_Ads_Id, DictionaryFieldValue());
    // Element 0 isn't the map itself: the two paths must stay apart, or this view would overwrite
    // the clearing before it.
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(Ads_Ads_Id, 0), AdProgress{5});
    EXPECT_EQ(GameStateReplicas::GetReplicaAll().size(), 2u);
}

TEST_F(Replicas, ClearingAMapLeavesWhatComesAfter) {
    const auto view = [](uint32_t id, int32_t count) { GameStateReplicas::AddReplica(ReplicaFieldPath::Element(Ads_Ads_Id, id), AdProgress{count}); };
    const auto clear = [] { GameStateReplicas::AddReplica(Ads_Ads_Id, DictionaryFieldValue()); };
    VT_GameState state;
    view(5, 3);
    view(6, 1);
    Upload();
    // Views of 5 and 6 are still requested at this point. If the new view of 5 took over the old
    // one's first place, it would come before the clearing and be wiped by it. So clearing has to
    // drop the earlier elements, and the view must follow it.
    clear();
    view(5, 1);
    Apply(Upload(), state);
    EXPECT_EQ(ToJson(state.ads.ads.At(5)), R"({"view":1})");
    EXPECT_EQ(state.ads.ads.size(), 1u);
    clear();
    Apply(Upload(), state);
    EXPECT_TRUE(state.ads.ads.empty());
}

TEST_F(Replicas, AValueThatCannotBeWrittenDoesNotHoldUpTheOthers) {
    Log::Capture log;
    // At 40,000 bytes the text is too long to be written. It is logged by the name of its field
    // and taken out of the requested map, which leaves the step alone there; if it stayed, it
    // would fail again with each upload.
    GameStateReplicas::AddReplica(Header_Version_Id, StringFieldValue(std::string(40000, 'x')));
    GameStateReplicas::AddReplica(Hero_Level_Step_Id, IntFieldValue(13));
    VT_GameState state;
    Apply(Upload(), state);
    EXPECT_EQ(state.hero.level.step, 13);
    EXPECT_TRUE(log.Contains("header.version"));
    EXPECT_EQ(GameStateReplicas::GetRequestedReplicas().size(), 1u);
}

TEST_F(Replicas, ATextThatCouldNotBeStoredIsRefused) {
    // Half the length of the text above, but made of FF, a byte that never occurs in UTF-8.
    GameStateReplicas::AddReplica(Header_Version_Id, StringFieldValue(std::string(20000, '\xFF')));
    VT_GameState state;
    EXPECT_THROW(Apply(Upload(), state), ReadError);
}

TEST_F(Replicas, WhatHasNoPlaceSpoilsNothing) {
    Log::Capture log;
    struct Case {
        ReplicaFieldPath path;
        // A function rather than a value, because each case needs two of them and a unique_ptr
        // can't be copied.
        std::function<std::unique_ptr<IReplicaFieldValue>()> make;
    };
    const auto value = [](auto record) { return [=] { return std::make_unique<FieldValue<decltype(record)>>(record); }; };
    // In order: a path that doesn't exist, a number for a text, a single stat for the whole map, a
    // promo among the stats, an element of a plain number, and an empty map for the inventory.
    const Case cases[] = {
        {600, value(int32_t{1})},
        {Header_Version_Id, value(int32_t{1})},
        {Hero_Stats_Stats_Id, value(Stat())},
        {ReplicaFieldPath::Element(Hero_Stats_Stats_Id, 1), value(Promo())},
        {ReplicaFieldPath::Element(Hero_Level_Exp_Id, 1), value(int64_t{1})},
        {Inventory_Items_Id, value(EmptyMap())},
    };
    for (const Case& bad : cases) {
        SharedStateBase::ResetAll();
        GameStateReplicas::AddReplica(Hero_Level_Step_Id, IntFieldValue(13));
        GameStateReplicas::AddReplica(ReplicaFieldPath::Element(Hero_Promos_AbilityPresets_Presets_0_Slots_Id, 1), AbilityPresetSlot());
        // It isn't even sent.
        GameStateReplicas::AddReplica(bad.path, bad.make());
        EXPECT_EQ(GameStateReplicas::GetReplicaAll().size(), 2u);

        // From somebody who sends it all the same nothing is taken.
        GameStateReplicas::GetReplicaAll()[bad.path] = bad.make();
        VT_GameState state;
        EXPECT_THROW(Apply(Upload(), state), ReadError);
        // The step and the slot stand before the bad replica and are valid, yet they must not be
        // taken either: an upload is applied whole or not at all.
        EXPECT_TRUE(SameFields(state, VT_GameState()));
    }
}

TEST_F(Replicas, AnAnswerCoversWhatItsUploadCarried) {
    // HandleUploaded marks what is requested now as sent. Each acknowledgement then answers the
    // oldest upload still open.
    const auto upload = [] {
        GameStateReplicas::RequestReplicaAll();
        GameStateReplicas::HandleUploaded();
    };
    const auto getWaiting = [] {
        std::vector<int16_t> paths;
        for (const auto& [path, value] : GameStateReplicas::GetRequestedReplicas()) paths.push_back(path.PathId);
        return paths;
    };
    const auto change = [](int16_t path) { GameStateReplicas::AddReplica(path, IntFieldValue(1)); };
    using Paths = std::vector<int16_t>;

    change(Hero_Level_Step_Id);
    change(Tutorials_CurrentStep_Id);
    upload();
    change(Tutorials_CurrentStep_Id);
    change(UserStats_ConnectionCount_Id);
    upload();
    // This answers the first upload. The step is done, but the tutorial step went out again with a
    // newer value in the second one, so it keeps waiting along with the connection count.
    GameStateReplicas::HandleAcknowledged();
    EXPECT_EQ(getWaiting(), (Paths{Tutorials_CurrentStep_Id, UserStats_ConnectionCount_Id}));

    // A whole save moves a newer value there, which no upload has carried yet.
    change(Tutorials_CurrentStep_Id);
    // Requested without HandleUploaded, so the answer that follows belongs to the second upload.
    // It settles the connection count and not the newer tutorial step.
    GameStateReplicas::RequestReplicaAll();
    GameStateReplicas::HandleAcknowledged();
    EXPECT_EQ(getWaiting(), Paths{Tutorials_CurrentStep_Id});

    // On a new line the server's first answer is to its first upload.
    upload();
    // Forgets the uploads of the old connection. The answer right after it therefore covers
    // nothing, and the value waits until it has been sent and answered anew.
    GameStateReplicas::HandleConnected();
    GameStateReplicas::HandleAcknowledged();
    EXPECT_EQ(getWaiting(), Paths{Tutorials_CurrentStep_Id});
    upload();
    GameStateReplicas::HandleAcknowledged();
    EXPECT_EQ(getWaiting(), Paths{});
}

namespace {

using Json = nlohmann::ordered_json;

/// Makes random changes: each is recorded as the game does it, and put into the state's JSON where the name of its
/// path leads.
class Player {
public:
    explicit Player(uint32_t seed) : _random(seed) {}

    Json state = Json::parse(ToJson(VT_GameState()));

    void Change() {
        const FieldPath& path = GetAll()[_random() % GetAll().size()];
        const std::string_view name = path.name;
        // Without a dot rfind gives npos, and adding 1 wraps to 0, so the whole name is taken.
        const std::string_view last = name.substr(name.rfind('.') + 1);
        const auto contains = [&](std::string_view part) { return name.find(part) != std::string_view::npos; };

        // Order matters: the path of an ability slot holds "presets" as well as "abilityPresets",
        // and "inventory.items" also ends in "items". The narrower test must come first, or a
        // record of the wrong type is sent.
        if (last == "slots" && contains("abilityPresets")) Element<AbilityPresetSlot>(path);
        else if (last == "slots" && contains("presets")) Element<EquipmentPresetSlot>(path);
        else if (last == "slots") Element<EquipmentSlot>(path);
        else if (last == "products") Element<ProductProgress>(path);
        else if (last == "chests") Element<Chest>(path);
        else if (last == "ads") _random() % 8 ? Element<AdProgress>(path) : ClearAds();
        else if (name == "inventory.items") Element<InventoryItem>(path);
        else if (last == "items") Element<EnemyCollectionItem>(path);
        else if (last == "enhancements") Element<Enhancement>(path);
        else if (last == "stats") Element<Stat>(path);
        else if (last == "promos") Element<Promo>(path);
        else if (last == "abilitySlots") Element<AbilitySlot>(path);
        else if (last == "worlds") Element<WorldProgress>(path);
        else if (last == "worldGroups") Element<WorldGroupProgress>(path);
        else if (last == "stages") Element<StageProgress>(path);
        else if (last == "passes") Element<PassProgress>(path);
        else if (last == "quests") Element<QuestProgress>(path);
        else if (last == "boosters") Element<BoosterProgress>(path);
        else if (last == "events") Event(path);
        else if (last == "guideQuestProgress") GuideQuest(path);
        else Scalar(path);
    }

private:
    Json& At(std::string_view name) {
        Json* json = &state;
        // Goes down one key for each part of the name. For "ads.ads" the parts end at 3 and 7,
        // then at becomes 8 and the loop stops. The [] operator adds keys that aren't there yet,
        // such as a preset that was never changed.
        for (size_t at = 0; at <= name.size();) {
            const size_t end = std::min(name.find('.', at), name.size());
            json = &(*json)[std::string(name.substr(at, end - at))];
            at = end + 1;
        }
        return *json;
    }

    template <class T>
    void Element(const FieldPath& path) {
        // Just twenty ids, so that elements are often overwritten and not merely added.
        const uint32_t id = _random() % 20;
        // Without what the bytes leave out, such as the id of an empty slot.
        Packet packet;
        WritePacket(packet, MakeRandom<T>(_random));
        T record;
        ReadPacket(packet, record);
        GameStateReplicas::AddReplica(ReplicaFieldPath::Element(path.id, id), record);
        At(path.name)[std::to_string(id)] = Json::parse(ToJson(record));
    }

    void ClearAds() {
        GameStateReplicas::AddReplica(Ads_Ads_Id, DictionaryFieldValue());
        state["ads"]["ads"] = Json::object();
    }

    void Event(const FieldPath& path) {
        const uint32_t id = _random() % 20;
        const EventProgress event = MakeRandom<EventProgress>(_random);
        // The event is sent as the record of its own kind, whose type name tells the kinds apart,
        // while the JSON copy gets the whole event with its "type".
        std::visit([&](auto progress) {
            if constexpr (Record<decltype(progress)>) GameStateReplicas::AddReplica(ReplicaFieldPath::Element(path.id, id), progress);
        }, event.progress);
        At(path.name)[std::to_string(id)] = Json::parse(ToJson(event));
    }

    void GuideQuest(const FieldPath& path) {
        const auto quest = MakeRandom<std::optional<QuestProgress>>(_random);
        // Absence has to be sent too, as a null value; sending nothing would leave the earlier
        // quest in the stored state.
        if (quest) GameStateReplicas::AddReplica(path.id, *quest);
        else GameStateReplicas::AddReplica(path.id, NullFieldValue());
        At(path.name) = quest ? Json::parse(ToJson(*quest)) : Json();
    }

    void Scalar(const FieldPath& path) {
        // The kind of value comes from what the JSON copy holds now, so the copy must start out
        // with the default fields.
        Json& field = At(path.name);
        if (field.is_string()) Set<std::string>(path, field);
        else if (field.is_boolean()) Set<bool>(path, field);
        else if (field.is_number_float()) Set<float>(path, field);
        // Numbers may be sent wider than they are stored.
        else if (_random() % 2) Set<uint8_t>(path, field);
        else Set<int64_t>(path, field, 0x7F);
    }

    template <class T>
    void Set(const FieldPath& path, Json& field, int64_t mask = -1) {
        T value = MakeRandom<T>(_random);
        if constexpr (std::is_same_v<T, int64_t>) value &= mask;
        GameStateReplicas::AddReplica(path.id, FieldValue<T>(value));
        field = value;
    }

    std::mt19937 _random;
};

}

TEST_F(Replicas, TenThousandChangesReachTheStoredState) {
    Player player(1);
    VT_GameState stored;
    for (int i = 1; i <= 10000; ++i) {
        player.Change();
        // Sixteen changes share an upload, so fields are often changed twice within one. 10,000
        // divides by 16 into 625 uploads, and thus the last change is sent as well.
        if (i % 16) continue;
        Apply(Upload(), stored);
        // Takes the place of an acknowledgement; without it each upload would carry all earlier
        // changes again.
        GameStateReplicas::GetRequestedReplicas().clear();
    }
    EXPECT_TRUE(SameFields(stored, VT_GameState::FromJson(player.state.dump())));
}
