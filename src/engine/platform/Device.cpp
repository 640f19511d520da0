/*
 * Asks SDL, uname and files of a Linux system about the machine, and keeps the identity that the
 * program has given. Questions without an answer mostly fall back to a plainer source or to an
 * empty or negative value. SetIdentity has to come before GetUsualDataFolder, which builds the
 * folder from the name.
 */
#include "engine/platform/Device.h"

#include "engine/core/Log.h"
#include "engine/core/SharedState.h"

#include <SDL.h>
#include <sys/utsname.h>

#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <memory>
#include <stdexcept>
#include <string_view>
#include <utility>

namespace Device {

static SharedState<Identity> identity;

const Identity& GetIdentity() { return *identity; }
void SetIdentity(Identity given) { *identity = std::move(given); }

float GetBatteryLevel() {
    int percent = -1;
    SDL_GetPowerInfo(nullptr, &percent);
    // SDL reports -1 when it knows no charge; 57 percent becomes 0.57.
    return percent < 0 ? -1.0f : float(percent) / 100.0f;
}

std::string GetModel() {
    std::string model;
    // A file that can't be opened leaves the model empty, and the machine type from uname, such as
    // x86_64, is given instead.
    std::getline(std::ifstream("/sys/devices/virtual/dmi/id/product_name"), model);
    if (!model.empty()) return model;
    utsname system{};
    uname(&system);
    return system.machine;
}

std::string GetOperatingSystem() {
    constexpr std::string_view Key = "PRETTY_NAME=";
    std::ifstream release("/etc/os-release");
    for (std::string line; std::getline(release, line);) {
        if (!line.starts_with(Key)) continue;
        line.erase(0, Key.size());
        std::erase(line, '"');
        return line;
    }
    return SDL_GetPlatform();
}

std::string GetLanguage() {
    // The list comes with the most preferred language first and is one allocation, freed as a
    // whole after the string was copied.
    const std::unique_ptr<SDL_Locale, void (*)(void*)> preferred(SDL_GetPreferredLocales(), SDL_free);
    return preferred && preferred->language ? preferred->language : "";
}

void SetScreenSleepAllowed(bool isAllowed) {
    if (isAllowed) SDL_EnableScreenSaver();
    else SDL_DisableScreenSaver();
}

bool OpenLink(const std::string& link) {
    static constexpr std::string_view allowed[] = {"https://", "http://", "mailto:", "market:"};
    const auto isAllowed = [&](std::string_view start) { return link.size() > start.size() && SDL_strncasecmp(link.c_str(), start.data(), start.size()) == 0; };
    if (std::none_of(std::begin(allowed), std::end(allowed), isAllowed)) {
        Log::Warning("Device::OpenLink :: refused: " + link);
        return false;
    }
    // Whoever plays without a window finds the link here.
    if (!SDL_WasInit(SDL_INIT_VIDEO)) {
        Log::Info("Device::OpenLink :: " + link);
        return true;
    }
    if (SDL_OpenURL(link.c_str()) == 0) return true;
    Log::Error("Device::OpenLink :: " + link + ": " + SDL_GetError());
    return false;
}

std::filesystem::path GetUsualDataFolder() {
    // SDL makes the folder if need be, and gives null when it can't.
    const std::unique_ptr<char, void (*)(void*)> folder(SDL_GetPrefPath("", identity->name.c_str()), SDL_free);
    if (folder) return folder.get();
    std::filesystem::path here = std::filesystem::current_path() / "data";
    // A home that can't be reached for now has the player's game: he would begin anew here, and take the other one for lost.
    const bool hasHome = std::getenv("HOME") || std::getenv("XDG_DATA_HOME");
    // With a home set, the local folder is taken only if it exists already. With neither variable
    // set it is returned even if nobody has made it yet.
    if (hasHome && !std::filesystem::exists(here)) throw std::runtime_error(std::string("the folder for saves can't be reached: ") + SDL_GetError());
    return here;
}

}
