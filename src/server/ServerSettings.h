#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <set>
#include <string>

/// What a test may ask the server to do wrong. An id names a kind of packet, whichever way it goes.
struct ServerSwitches {
    /// Answers that can't be read, in place of the welcome.
    enum class EBad { Length, Count, Index, Type };

    /// The result of every welcome, or 0 for none at all.
    std::optional<int> welcome;
    std::map<int16_t, double> delaySeconds;
    std::set<int16_t> muted;
    /// These requests can't be answered as they should.
    std::set<int16_t> failing;
    /// Ends each connection after so many of these.
    std::map<int16_t, int> dropAfter;
    /// Every byte travels by itself.
    bool isBytewise = false;
    std::optional<EBad> bad;

    /// Players on the boards whom nobody plays.
    int seededPlayers = 0;
    /// Somebody answers in the chat.
    bool hasChatBot = false;
};

struct ServerSettings {
    std::filesystem::path dataFolder;
    /// The game's content, whose settings hold for the server too. Found beside the program when it isn't named.
    std::filesystem::path assetsFolder;
    std::string address = "127.0.0.1";
    /// 0 takes any that is free.
    int port = 8080;
    /// Each takes a file, of which a program may have about a thousand.
    int mostLines = 500;
    /// Players may look at the states of others, and load an old one from the file `old-state`.
    bool isForDevelopers = false;
    ServerSwitches switches;
    /// Called on the server's thread when there is no room to keep what the players have done.
    std::function<void()> onDiskFull;
};
