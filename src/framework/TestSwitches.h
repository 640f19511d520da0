#pragma once

#include "engine/core/Fields.h"
#include "engine/core/SharedState.h"

#include <string>

/// Whose state the game is started with.
enum class ESaveLoadTest {
    /// The player's own.
    Default,
    /// The initial one, which takes the place of his own.
    NewData,
    /// That of the player with the test nickname. Nothing of it is saved, and the server must be one for developers.
    LoadServerData,
    /// The same in the form of earlier versions.
    LoadOldServerData,
};

/// What a developer has turned off or on for trying things out. The TestManager of a level brings these; without one, and
/// so for every player, all of them are off.
struct TestSwitches {
    /// Those of now.
    static TestSwitches& Get() {
        static SharedState<TestSwitches> current;
        return *current;
    }

    /// There is a TestManager.
    bool isEnabled = false;

    bool skipTutorial = false;
    bool skipNickname = false;
    /// Nothing is locked.
    bool ignoreLock = false;
    /// Worlds can be entered as often as one likes.
    bool noLimitation = false;
    ESaveLoadTest saveLoadTest = ESaveLoadTest::Default;
    std::string testUserNickname;
    bool connectLocal = false;
    bool connectTestServer = false;
    std::string testServerIpAddr = "127.0.0.1";
    /// As if the player had been away for so many minutes.
    bool simulateOfflineReward = false;
    float minute = 0.0f;

    /// The game is played with the state of somebody else.
    bool IsStateBorrowed() const { return saveLoadTest == ESaveLoadTest::LoadServerData || saveLoadTest == ESaveLoadTest::LoadOldServerData; }

    void Fields(FieldVisitor& fields) {
        fields("skipTutorial", skipTutorial)("skipNickname", skipNickname)("ignoreLock", ignoreLock)("noLimitation", noLimitation);
        fields("saveLoadTest", saveLoadTest)("testUserNickname", testUserNickname);
        fields("connectLocal", connectLocal)("connectTestServer", connectTestServer)("testServerIpAddr", testServerIpAddr);
        fields("simulateOfflineReward", simulateOfflineReward)("minute", minute);
    }
};
