/*
 * Damages stored states, JSON texts and uploads at random and checks that each is either refused
 * with ReadError or leads to something that can be stored. The templates make a random record,
 * write it, damage the result and read it again. Seeds are fixed, so runs repeat. Any other
 * exception fails the test.
 */
#include "engine/core/JsonFields.h"
#include "engine/core/Log.h"
#include "records/state/GameState.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/state/OldGameState.h"
#include "records/state/ShortGameState.h"
#include "records/values/PacketFields.h"
#include "state/GameStateReplicas.h"
#include "tests/support/Damage.h"
#include "tests/support/RandomFields.h"

#include <gtest/gtest.h>

namespace {

constexpr int Rounds = 4000;

Packet ToPacket(std::vector<uint8_t> bytes) {
    Packet packet;
    packet.SetBuffer(std::move(bytes));
    return packet;
}

/// Damaged bytes are refused or give a record that can be stored again.
template <Record T>
void FuzzBytes() {
    std::mt19937 random(1);
    Log::Capture log;
    int accepted = 0;
    for (int i = 0; i < Rounds; ++i) {
        Packet whole;
        WritePacket(whole, MakeRandom<T>(random));
        Packet damaged = ToPacket(Damage(whole.GetBuffer(), random));
        T record;
        // Just the first read may throw. What it accepts must be written and read again without
        // error, or a state could be stored that never loads.
        try {
            ReadPacket(damaged, record);
        } catch (const ReadError&) {
            continue;
        }
        ++accepted;
        Packet stored;
        WritePacket(stored, record);
        T again;
        ReadPacket(stored, again);
        ASSERT_EQ(stored.GetBytesLeft(), 0u);
        // Compares with the accepted record and not the random one, since damage may well have
        // changed values.
        ASSERT_EQ(ToJson(again), ToJson(record)) << i;
    }
    // With 4000 rounds more than 40 must be accepted and at least one refused. Otherwise the
    // damage is too strong or too weak, and one of the two paths goes untested.
    EXPECT_GT(accepted, Rounds / 100);
    EXPECT_LT(accepted, Rounds);
}

/// Damaged texts are refused or give a state that can be stored.
template <Record T>
void FuzzJson(T (*read)(std::string_view)) {
    std::mt19937 random(1);
    Log::Capture log;
    for (int i = 0; i < Rounds / 4; ++i) {
        const std::string text = Damage(ToJson(MakeRandom<T>(random)), random);
        try {
            Packet stored;
            WritePacket(stored, read(text));
            T again;
            ReadPacket(stored, again);
        } catch (const ReadError&) {
        }
    }
}

}

TEST(StateFuzz, Bytes) { FuzzBytes<NewModels::VT_GameState>(); }
TEST(StateFuzz, BytesOfTheOldForm) { FuzzBytes<Models::VT_GameState>(); }
TEST(StateFuzz, BytesOfTheShortState) { FuzzBytes<VT_ShortGameState>(); }
TEST(StateFuzz, Json) { FuzzJson(NewModels::VT_GameState::FromJson); }
TEST(StateFuzz, JsonOfTheOldForm) { FuzzJson(Models::VT_GameState::FromJsonObject); }

TEST(StateFuzz, Uploads) {
    std::mt19937 random(1);
    // Lives through all 16,000 rounds, so that what damaged uploads change adds up.
    NewModels::VT_GameState state;
    for (int i = 0; i < Rounds * 4; ++i) {
        ReplicaMap replicas;
        for (int k = 0; k < 4; ++k) {
            const auto path = ReplicaFieldPath::Element(GameStateFieldPathIds::Inventory_Items_Id, random() % 100);
            replicas[path] = std::make_unique<FieldValue<NewModels::InventoryItem>>(MakeRandom<NewModels::InventoryItem>(random));
            // The same path each time: one replica remains, with the value 3, beside up to four
            // items.
            replicas[GameStateFieldPathIds::Hero_Level_Step_Id] = std::make_unique<IntFieldValue>(k);
        }
        Packet whole;
        WriteReplicas(whole, replicas);
        Packet damaged = ToPacket(Damage(whole.GetBuffer(), random));
        try {
            ApplyReplicas(ReadReplicas(damaged), state);
        } catch (const ReadError&) {
        }
    }
    // Outside any try: whatever the uploads made of the state, it must still be written and read
    // back.
    Packet stored;
    WritePacket(stored, state);
    ReadPacket(stored, state);
}
