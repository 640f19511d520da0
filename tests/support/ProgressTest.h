#pragma once

#include "framework/addressables/AddressablesManager.h"
#include "game/VT_UserClient.h"
#include "records/state/GameState.h"
#include "tests/support/EngineTest.h"
#include "tests/support/RecordingUi.h"

class ContentSettings;

/// A player with small content, and what the server has of him. All files below "data/" can be found by their id, and
/// "data/worlds" lists the worlds, if it is there. So do "data/quests", "data/dailyRewards", "data/offline" and "data/bonus"
/// with what these contents have:
///
///     class RelicsTest : public ProgressTest {
///     protected:
///         RelicsTest() {
///             WriteContent("data/relics/bell.json", R"({"class": "Relic", "guid": "00000007-0000-0000-0000-000000000000"})");
///             server.inventory.items[7].amount = 2;
///             Start();
///         }
///     };
///
///     TEST_F(RelicsTest, ...) {
///         GetInventory().Gain(...);
///         StartAgain();           // whatever wasn't reported is gone now
///     }
class ProgressTest : public EngineTest {
protected:
    ProgressTest();
    ~ProgressTest() override;

    /// Opens the content and signs the player in, with what the server has of him.
    void Start();
    /// His changes go up, the program ends, and another one begins.
    void StartAgain();
    /// Brings all changes to the server, as the cloud save does.
    void Save();

    VT_UserClient& GetUser() { return *_user; }
    Inventory& GetInventory() { return _user->GetInventory(); }
    Hero& GetHero() { return _user->GetHero(); }

    /// Runs frames until the task has ended.
    template <class T>
    T Finish(const Task<T>& task) {
        for (int i = 0; i < 1'000 && task.IsRunning(); ++i) engine.RunFrame();
        return task.GetResult();
    }

    NewModels::VT_GameState server;
    /// What the game wants to show.
    RecordingUi ui;

private:
    void SignIn();

    std::vector<const ContentSettings*> _contentSettings;
    std::unique_ptr<VT_UserClient> _user;
};
