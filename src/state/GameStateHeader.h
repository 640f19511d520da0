#pragma once

#include <string>

namespace Models {
struct GameState;
}
namespace NewModels {
struct Header;
}

/// Signs the player's state with the version of the program that saves it.
class GameStateHeader {
public:
    static const std::string& GetVersion();
    static std::string GetTimestamp();

    static void Refresh() { UpdateReplica(); }
    static void UpdateReplica();

    static void UpdatePersistentDataNew(NewModels::Header& data);
    /// The old form counts the saves of a run and knows their time.
    static void UpdatePersistentData(Models::GameState& data);
};
