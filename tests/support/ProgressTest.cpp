/*
 * Signs a user in on a small set of content files, with the plain game state `server` in the
 * server's place. Start indexes the files, loads the two levels, sets up the managers and calls
 * SignIn, which loads the user from `server`. Save carries the user's changes back through a
 * packet, so after StartAgain a test sees just what survived that trip. Content that a test adds
 * must be written before Start.
 */
#include "tests/support/ProgressTest.h"

#include "content/ContentManager.h"
#include "content/ContentSettings.h"
#include "engine/core/JsonFields.h"
#include "engine/scene/Classes.h"
#include "net/services/GamerServiceManagerClient.h"
#include "net/services/GamerServiceSettings.h"
#include "progression/hero/PlayerData.h"
#include "stages/worlds/WorldManager.h"
#include "startup/PlayerPieces.h"
#include "startup/RegisterAll.h"
#include "state/GameStateReplicas.h"

ProgressTest::ProgressTest() {
    RegisterAll(engine.GetClasses());
    RegisterAllObjects();
    std::filesystem::copy(Assets::FindFolder() / "layers.json", GetFolder() / "layers.json");
    WriteContent("labels.json", R"({"Managers": ["managers"], "World": ["world"], "Data": ["data/"]})");
    WriteContent("managers.json", R"({"class": "Level", "children": [{"name": "Managers", "components": [
        {"class": "AddressablesManager"},
        {"class": "PoolManager", "settings": {"class": "PoolSettings", "poolGenerators": [{"class": "EntityPoolGenerator"}, {"class": "ObjectPoolGenerator"}]}}]}]})");
    WriteContent("world.json", R"({"class": "Level", "children": [{"name": "World"}]})");
    WriteContent("services.json", R"({"class": "GamerServicesSettingsSo"})");
    WriteContent("data/player.json", R"({"class": "PlayerData"})");
}

ProgressTest::~ProgressTest() {
    // A test that never called Start may have no instance. The user is taken out here because
    // _user is destroyed after this body.
    if (GamerServiceManagerClient::HasInstance()) GamerServiceManagerClient::GetInstance().SetLocalUser(nullptr);
}

void ProgressTest::Start() {
    OpenContent();
    AddressablesManager::LoadEntryLevel("Managers");
    // AddressablesManager is a component of the level just loaded, and a frame runs before its
    // instance is used.
    engine.RunFrame();
    AddressablesLoadArgs world;
    FromJson(R"({"loadLevelArgs": {"key": "World", "mode": "Additive", "activateOnLoad": true, "isActiveLevel": true},
        "loadAssetsArgsList": [{"assetLabelReferences": ["Data"], "mode": "Union"}]})", world);
    Finish(AddressablesManager::GetInstance().LoadLevelsAsync({world}));
    // Only a test that wrote this file gets a world manager. Settings of another class throw
    // std::bad_cast.
    if (const auto* worlds = engine.GetAssets().Find("data/worlds")) WorldManager::InitializeInstance(dynamic_cast<const WorldManagerSettings&>(*engine.GetAssets().Load(*worlds)));
    for (const char* content : {"data/quests", "data/dailyRewards", "data/offline", "data/bonus"}) {
        if (const auto* settings = engine.GetAssets().Find(content)) _contentSettings.push_back(dynamic_cast<const ContentSettings*>(engine.GetAssets().Load(*settings)));
    }
    if (!_contentSettings.empty()) ContentManager::InitializeInstance(_contentSettings);
    GamerServiceManagerClient::InitializeInstance(engine.GetAssets().Require<GamerServicesSettingsSo>("services"));
    SignIn();
}

void ProgressTest::SignIn() {
    _user = std::make_unique<VT_UserClient>(UserSettings{}, engine.GetAssets().Require<PlayerData>("data/player"), AddPlayerPieces);
    // The user is registered before it loads, so code that asks for the local user during loading
    // or activation finds this one.
    GamerServiceManagerClient::GetInstance().SetLocalUser(_user.get());
    _user->LoadPersistentDataNew(server);
    _user->Activate();
}

void ProgressTest::Save() {
    GameStateReplicas::RequestReplicaAll();
    Packet packet;
    // The changes are written and read again instead of being copied, so a field that the packet
    // format loses is missing from `server`.
    WriteReplicas(packet, GameStateReplicas::GetRequestedReplicas());
    // Clearing stands for the server's confirmation; otherwise the next Save would send the same
    // changes again.
    GameStateReplicas::GetRequestedReplicas().clear();
    ApplyReplicas(ReadReplicas(packet), server);
}

void ProgressTest::StartAgain() {
    Save();
    // The manager was given a bare pointer, so it has to let go of the user before reset destroys
    // it.
    GamerServiceManagerClient::GetInstance().SetLocalUser(nullptr);
    _user.reset();
    SignIn();
}
