#pragma once

#include "records/state/ContentRecords.h"
#include "records/state/EventRecords.h"
#include "records/state/HeroRecords.h"
#include "records/state/InventoryRecords.h"
#include "records/state/ShopRecords.h"
#include "records/state/StageRecords.h"
#include "records/state/UserRecords.h"

namespace Models {
struct VT_GameState;
}
struct MigrationIds;

/// All that is kept of a player, as the server stores it and the client sends and receives it. Things are kept
/// by the numeric ids of their data; slots, presets and daily quests by their position.
namespace NewModels {

struct Header {
    /// Of the program that saved last.
    std::string version;

    void Fields(FieldVisitor& fields) { fields("version", version); }
};

struct GameState {
    Header header;
    ShopProgress shop;
    AdProgresses ads;
    EventProgresses events;
    Inventory inventory;
    Hero hero;
    WorldProgresses worlds;
    StageProgresses stages;
    Collections collections;
    ContentProgresses contents;
    UserStats userStats;
    GameSettings gameSettings;
    TutorialProgress tutorials;

    void Fields(FieldVisitor& fields) {
        fields("header", header)("shop", shop)("ads", ads)("events", events)("inventory", inventory)("hero", hero);
        fields("worlds", worlds)("stages", stages)("collections", collections)("contents", contents);
        fields("userStats", userStats)("gameSettings", gameSettings)("tutorials", tutorials);
    }
};

/// With what only this game has. Stored states are these bytes, without names: new records stand behind, see LaterFields.h.
struct VT_GameState : GameState {
    DeathTree deathTree;

    /// The state of a player who has one in the old form only.
    static VT_GameState From(const Models::VT_GameState& oldState, const MigrationIds& ids);
    /// From JSON text; see ReadStateJson.
    static VT_GameState FromJson(std::string_view text);

    void Fields(FieldVisitor& fields) {
        GameState::Fields(fields);
        fields("deathTree", deathTree);
    }
};

}
