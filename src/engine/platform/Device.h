#pragma once

#include <filesystem>
#include <string>

/// What the game asks of the machine that it runs on, and of itself as a program there.
namespace Device {

enum class EPlatform { Desktop, Android, IOS };

/// Said by the program when it starts.
struct Identity {
    std::string name = "Game";
    std::string version = "0.0.0";
    std::string identifier;
    /// The package that installed the game: a store's. Empty where nobody knows.
    std::string installer;
    EPlatform platform = EPlatform::Desktop;
};
const Identity& GetIdentity();
void SetIdentity(Identity identity);

/// From 0 to 1; negative without a battery.
float GetBatteryLevel();
std::string GetModel();
std::string GetOperatingSystem();
/// The one that the player likes best, by its two letters: "ko". Empty where nobody has said.
std::string GetLanguage();
/// A screen that may sleep does so after a while without touches.
void SetScreenSleepAllowed(bool isAllowed);

/// Hands a web address, a mail address ("mailto:") or a page of a store ("market:") to the program that the player
/// opens them with. Other links are refused.
bool OpenLink(const std::string& link);

/// Where the system wants a program to keep its data. Throws when that can't be reached.
std::filesystem::path GetUsualDataFolder();

}
