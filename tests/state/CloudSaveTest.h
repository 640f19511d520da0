/*
 * Drives the cloud save client against a test server. Start signs in, loads the state or saves a
 * first one, and hands it to Play, which puts it in `kept` and lets the client read it from there.
 * Changes travel as replicas: SetExp adds one, the kept state follows it, and RunUntilSaved waits
 * until no replica is left. Replicas and gift requests are static state that outlives the client,
 * so RestartClient clears them by hand to stand for a new process.
 */
#pragma once

#include "engine/core/JsonFields.h"
#include "engine/input/Input.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/CloudSaveServiceClient.h"
#include "state/GameStateReplicas.h"
#include "state/GiftRequests.h"
#include "tests/net/NetTest.h"
#include "tests/state/KeptGameState.h"

/// A player whose state is kept as the start-up will do it.
class CloudSaveTest : public NetTest {
protected:
    CloudSaveTest() {
        DataPersistenceManager::SetPersistentDataFolder(GetFolder());
        FromJson(R"({"settings": {"minSaveRequestTime": 5, "requestTimeOutMs": 10000}})", _settingsSo);
        settings.connectionCheckIntervalMs = 1000;
        MakeService();
    }

    /// As if the program had been killed and started again.
    void RestartClient() {
        // The settings of earlier runs stay in _runs until the fixture ends. Behind unique_ptr
        // they keep their address while the vector grows, so a reference to one remains valid.
        _runs.push_back(std::make_unique<NetworkSettings>(settings));
        NetworkManagerClient::InitializeInstance(*_runs.back());
        // The old client's source dereferences `kept`, so no frame may run between here and
        // MakeService, which replaces that client.
        kept.reset();
        GameStateReplicas::ClearReplica();
        GameStateReplicas::GetRequestedReplicas().clear();
        GiftRequests::HandleDisconnected();
        GiftRequests::SetUnsaved({});
        MakeService();
        welcomes.clear();
    }

    void MakeService() {
        cloud = std::make_unique<CloudSaveServiceClient>();
        cloud->Initialize(_settingsSo);
        cloud->Activate();
    }

    /// Until the server has a state, and the game goes on with it.
    void Start() {
        SignInAndConnect();
        GetNetwork().RunConnectionCheck();
        auto loaded = Finish(cloud->LoadGameStateAsync(""));
        // A failed ASSERT returns from Start alone and skips Play, so the caller goes on without a
        // newly kept state.
        ASSERT_TRUE(loaded);
        if (!loaded->Success) {
            const auto saved = Finish(cloud->SaveGameStateAsync(loaded->GameState));
            ASSERT_TRUE(saved && saved->Result == ESaveGameStateResult::Success);
        }
        Play(std::move(loaded->GameState));
    }
    void Play(NewModels::VT_GameState state) {
        // The state has to be kept before the replica is added, because it follows replicas only
        // from its construction on. A loaded count of 4 becomes 5 in it, and that change still has
        // to be uploaded.
        kept.emplace(std::move(state));
        GameStateReplicas::AddReplica(GameStateFieldPathIds::UserStats_ConnectionCount_Id, IntFieldValue(kept->Get().userStats.connectionCount + 1));
        // The source reads `kept` at each call, so the client gets the state of that moment and
        // not the one that was loaded.
        cloud->SetGameStateSource([this] { return kept->Get(); });
    }

    void LoseFocus() {
        engine.GetInput().Push({.kind = EInput::FocusLost});
        engine.RunFrame();
    }
    void CutLine() {
        server->Stop();
        RunUntil([] { return !GetNetwork().IsConnected(); });
    }
    void RunUntilSaved() {
        // A change moves from GetReplicaAll to the requested replicas when it is sent. Looking at
        // one list alone would take a change in the other for saved.
        RunUntil([] { return GameStateReplicas::GetRequestedReplicas().empty() && GameStateReplicas::GetReplicaAll().empty(); });
    }
    static void SetExp(int64_t exp) { GameStateReplicas::AddReplica(GameStateFieldPathIds::Hero_Level_Exp_Id, LongFieldValue(exp)); }
    int64_t GetExp() const { return kept->Get().hero.level.exp; }
    /// It has a folder of its own.
    void PlayOnAnotherDevice(int64_t exp) {
        std::filesystem::create_directory(GetFolder() / "other");
        // The folder changes before the client is made again, so the new one starts without the
        // first device's files and has to get its state from the server. The test stays on this
        // device afterwards.
        DataPersistenceManager::SetPersistentDataFolder(GetFolder() / "other");
        RestartClient();
        Start();
        SetExp(exp);
        RunUntilSaved();
    }
    // If the load doesn't finish, value() throws and the test fails here.
    NewModels::VT_GameState GetStored() { return Finish(cloud->LoadGameStateAsync("")).value().GameState; }

    std::unique_ptr<CloudSaveServiceClient> cloud;
    std::optional<KeptGameState> kept;

private:
    CloudSaveSettingsSo _settingsSo;
    std::vector<std::unique_ptr<NetworkSettings>> _runs;
};
