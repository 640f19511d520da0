#include "startup/KeyRules.h"

#include "engine/assets/Assets.h"
#include "engine/platform/Files.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <set>

static void CheckKeys(const std::string& file, std::string_view json) {
    // Of all objects around the place where it reads.
    std::vector<std::set<std::string_view>> keys;
    int line = 1;
    for (size_t at = 0; at < json.size(); ++at) {
        if (json[at] == '\n') ++line;
        if (json[at] == '{') keys.emplace_back();
        if (json[at] == '}') {
            if (keys.size() == 1 && keys.front().contains("class") && !keys.front().contains("guid")) {
                Assets::Get().Report(file, "guid", "is missing: saved games know things by it, wherever their files lie");
            }
            keys.pop_back();
        }
        if (json[at] != '"') continue;
        const size_t begin = at + 1;
        for (++at; json[at] != '"'; ++at) {
            if (json[at] == '\\') ++at;
        }
        const std::string_view text = json.substr(begin, at - begin);
        const bool isKey = json[std::min(json.find_first_not_of(" \t\r\n", at + 1), json.size() - 1)] == ':';
        if (!isKey || keys.back().insert(text).second) continue;
        Assets::Get().Report(file, "line " + std::to_string(line), "\"" + std::string(text) + "\" is there twice, and only the last counts");
    }
}

void CheckKeyRules() {
    for (const auto& entry : Assets::Get().GetEntries()) {
        // What is no JSON has been reported.
        if (entry->file.extension() == ".json" && Assets::Get().Load(*entry)) CheckKeys(entry->path, Files::Read(entry->file));
    }
    for (const char* table : {"labels", "layers"}) {
        const std::filesystem::path file = Assets::FindFolder() / (std::string(table) + ".json");
        const std::string text = std::filesystem::exists(file) ? Files::Read(file) : "";
        if (nlohmann::json::accept(text)) CheckKeys(table, text);
    }
}
