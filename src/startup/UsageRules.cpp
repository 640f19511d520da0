/*
 * Gathers every quoted text from the JSON content into one set of names, then reports the assets
 * and classes whose names aren't in it. The whole set has to be complete before the first
 * comparison, since any file may name any other. A name counts wherever it stands between quotes,
 * be it a key, a value or part of a path, so the check can miss something unused.
 */
#include "startup/UsageRules.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Prefab.h"
#include "engine/Engine.h"
#include "engine/platform/Files.h"
#include "engine/scene/Classes.h"

#include <algorithm>
#include <array>
#include <unordered_set>

/// All texts between quotes, and the names on a path such as "Face/Text/Label".
static void AddQuoted(std::string_view json, std::unordered_set<std::string>& names) {
    for (size_t at = json.find('"'); at != std::string_view::npos; at = json.find('"', at + 1)) {
        const size_t end = json.find('"', at + 1);
        if (end == std::string_view::npos) return;
        const std::string_view quoted = json.substr(at + 1, end - at - 1);
        names.emplace(quoted);
        // For "a/b" this adds "a" up to the slash at 1, then "b" up to the end at 3, and stops
        // when begin is 4. The whole path was added before.
        for (size_t begin = 0; begin < quoted.size() && quoted.find('/') != std::string_view::npos;) {
            const size_t slash = std::min(quoted.find('/', begin), quoted.size());
            names.emplace(quoted.substr(begin, slash - begin));
            begin = slash + 1;
        }
        at = end;
    }
}

/// A button finds these beside its picture.
static std::string_view GetBaseName(std::string_view path) {
    // "ui/ok_pressed" becomes "ui/ok", so naming the normal picture covers its other looks too.
    for (const std::string_view ending : {"_highlighted", "_pressed", "_disabled"}) {
        if (path.ends_with(ending)) return path.substr(0, path.size() - ending.size());
    }
    return path;
}

// Pictures, sounds and prefabs have to be named somewhere. Levels and every other kind of asset
// don't, and are never reported as unused.
static bool HasToBeNamed(const Assets::Entry& entry) {
    // Code plays them.
    static constexpr std::array InterfaceSounds{"audio/back", "audio/refuse"};
    const std::string ending = entry.file.extension().string();
    if (ending == ".svg" || ending == ".png") return true;
    if (ending == ".opus") return std::ranges::find(InterfaceSounds, entry.path) == InterfaceSounds.end();
    const auto* prefab = dynamic_cast<const Prefab*>(Assets::Get().Load(entry));
    return prefab && !prefab->IsLevel();
}

void CheckUsageRules() {
    Assets& assets = Assets::Get();
    // A part of the content, or that of a build for players, which lacks the levels that try things out.
    if (!assets.Find("dev/test")) return;
    std::unordered_set<std::string> names;
    for (const auto& entry : assets.GetEntries()) {
        if (entry->file.extension() == ".json") AddQuoted(Files::Read(entry->file), names);
    }
    for (const auto& entry : assets.GetEntries()) {
        const bool isNamed = names.contains(entry->path) || names.contains(std::string(GetBaseName(entry->path)));
        if (!isNamed && HasToBeNamed(*entry)) assets.Report(entry->path, "", "nothing uses it");
    }
    for (const std::string_view name : Engine::Get().GetClasses().GetNamesInUse()) {
        if (!names.contains(std::string(name))) assets.Report("classes", std::string(name), "no content uses it: its folder should register it as spare");
    }
}
