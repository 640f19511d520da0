/*
 * Checks that updating one old state three times in a run counts its header from 1 to 3 and stamps
 * it with the device's version and a timestamp.
 */
#include "state/GameStateHeader.h"

#include "engine/core/SharedState.h"
#include "engine/platform/Device.h"
#include "records/state/OldGameState.h"

#include <gtest/gtest.h>

TEST(GameStateHeader, CountsTheOldSavesOfOneRun) {
    SharedStateBase::ResetAll();
    Device::SetIdentity({.version = "1.2.3"});
    Models::GameState state;
    for (uint32_t count = 1; count <= 3; ++count) {
        GameStateHeader::UpdatePersistentData(state);
        EXPECT_EQ(state.header.counter, count);
    }
    EXPECT_EQ(state.header.version, "1.2.3");
    // Only the length, 19 characters, is compared, since the time differs from run to run.
    EXPECT_EQ(state.header.timestamp.size(), std::string("2024-02-29 18:05:09").size());
}
