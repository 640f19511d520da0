/*
 * Builds short states from a full one and checks what they show: total power, worn things with
 * their level and potential, and the number of cleared promotions. MakeState fills five kinds of
 * equipment alike, so one set of expectations fits them. The first test also takes the short state
 * through a packet, since it is meant to travel.
 */
#include "records/state/GameState.h"
#include "records/state/ShortGameState.h"
#include "records/values/PacketFields.h"

#include <gtest/gtest.h>

static NewModels::VT_GameState MakeState() {
    NewModels::VT_GameState state;
    state.userStats.highestStageStep = 77;
    state.userStats.heroPower = 1000;
    state.userStats.deathTreePower = 250;
    // The only thing in the inventory. Level 12 and potential 200 are found through its id 5, as
    // the slots below hold nothing but ids.
    state.inventory.items[5] = {true, 1, {}, 12, 0, 200};
    for (NewModels::Equipments* equipments : {&state.hero.equipmentEquipments, &state.hero.skills.equipments, &state.hero.costumeEquipments,
                                              &state.hero.pets.equipments, &state.deathTree.fruitEquipments}) {
        // The slots are put into preset 2, so it must be the activated one for them to show.
        equipments->presets.activatedPresetId = 2;
        // The second thing isn't owned any more, the last has no place in a short state.
        equipments->presets.presets[2].slots[0] = {false, 5};
        equipments->presets.presets[2].slots[1] = {false, 6};
        equipments->presets.presets[2].slots[9] = {false, 5};
    }
    return state;
}

TEST(ShortGameState, ShowsWhatIsWornAndTravels) {
    const auto status = VT_ShortGameState::NewInstance("Yorick", MakeState());
    // Hero power 1000 and death tree power 250 together.
    EXPECT_EQ(status.GetTotalPower(), 1250);
    EXPECT_EQ(status.HeroSts.CostumeId, 5u);

    Packet packet;
    WritePacket(packet, status);
    // 96 bytes in total. A field added to the short state changes this number.
    EXPECT_EQ(packet.GetBuffer().size(), 36u + 24u + 4 * 9u);
    auto received = VT_ShortGameState::NewInstance();
    ReadPacket(packet, received);
    EXPECT_EQ(packet.GetBytesLeft(), 0u);
    EXPECT_EQ(received.HighestStageStep, 77);
    for (const ShortGameState::Slot& slot : {received.HeroSts.Equipments[0], received.HeroSts.Skills[0], received.PetSts.Pets[0], received.DeathTreeSts.Fruits[0]}) {
        EXPECT_FALSE(slot.IsEmpty);
        EXPECT_EQ(slot.Id, 5u);
        EXPECT_EQ(slot.Level, 12);
        EXPECT_EQ(slot.Potential, 200);
    }
    // Slot 1 held item 6, which isn't in the inventory, so it arrives empty instead of with an id
    // that has no level.
    EXPECT_TRUE(received.HeroSts.Equipments[1].IsEmpty);
}

TEST(ShortGameState, ClearedPromotionsCount) {
    NewModels::VT_GameState state = MakeState();
    state.hero.promos.promos = {};
    // Two promotions have both flags set and the third just the first, so the step is 2. It is a
    // count, not the highest id, which would give 7 or 9.
    state.hero.promos.promos[7] = {true, true};
    state.hero.promos.promos[3] = {true, true};
    state.hero.promos.promos[9] = {true, false};
    EXPECT_EQ(VT_ShortGameState::NewInstance("", state).HeroSts.PromoStep, 2);
}
