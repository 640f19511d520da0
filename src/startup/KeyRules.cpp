/*
 * Reads each JSON file of the content as text to find keys that stand twice in one object, which
 * the parsed value no longer shows, and reports files without a class or guid.
 */
#include "startup/KeyRules.h"

#include "engine/assets/Assets.h"
#include "engine/platform/Files.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <set>
#include <sstream>

using Json = nlohmann::json;

static Json CheckKeys(const std::string& file, const std::string& text) {
    // Of each object around the place where it reads, by its depth.
    std::vector<std::set<std::string>> keys;
    // A stream rather than the string, because its position tells the line of a key.
    std::istringstream stream(text);
    const auto look = [&](int depth, Json::parse_event_t event, const Json& key) {
        // Leaving an object drops its set. In {"a":{"x":1},"b":{"x":2}} the end of the first inner
        // object removes the set with x, so the second x is no repeat.
        keys.resize(static_cast<size_t>(depth) + 1);
        if (event == Json::parse_event_t::key && !keys.back().insert(key.get<std::string>()).second) {
            const auto line = 1 + std::count(text.begin(), text.begin() + stream.tellg(), '\n');
            Assets::Get().Report(file, "line " + std::to_string(line), key.dump() + " is there twice, and only the last counts");
        }
        // False would drop the value from the result.
        return true;
    };
    // The last argument turns exceptions off: broken text gives a discarded value.
    return Json::parse(stream, look, false);
}

void CheckKeyRules() {
    for (const auto& entry : Assets::Get().GetEntries()) {
        if (entry->file.extension() != ".json") continue;
        // Comes before the exceptions below, so server files are searched for repeated keys too.
        const Json json = CheckKeys(entry->path, Files::Read(entry->file));
        // What is no JSON has been reported, and the server knows its files by their names.
        if (json.is_discarded() || entry->path.starts_with("server/")) continue;
        if (!json.contains("class")) Assets::Get().Report(entry->path, "class", "is missing: nobody reads the file");
        else if (!json.contains("guid")) Assets::Get().Report(entry->path, "guid", "is missing: saved games know things by it, wherever their files lie");
    }
    // Both files may be absent, and only repeated keys matter in them.
    for (const char* table : {"labels", "layers"}) {
        const std::filesystem::path file = Assets::FindFolder() / (std::string(table) + ".json");
        if (std::filesystem::exists(file)) CheckKeys(table, Files::Read(file));
    }
}
