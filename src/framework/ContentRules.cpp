/*
 * Looks through levels, labels, ids and pooled entities for content mistakes and reports each to
 * Assets instead of stopping, so one run can show many problems. The level checks work on the load
 * arguments they are given, while CheckIds goes through all asset entries. CheckCommonLevels joins
 * both: it gathers what the levels' labels hold, then looks for data with an id that is left out.
 */
#include "framework/ContentRules.h"

#include "framework/addressables/AddressablesLoadArgs.h"
#include "framework/addressables/Collection.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/entities/WorldEntity.h"

#include <algorithm>
#include <unordered_map>
#include <unordered_set>

namespace ContentRules {

// The condition is worked out by the caller beforehand; the texts are copied only when there is
// something to report.
void Require(const Asset& asset, bool isRight, std::string_view place, std::string_view problem) {
    if (!isRight) Assets::Get().Report(asset.GetPath(), std::string(place), std::string(problem));
}

// Views the one label as a span of length 1, without copying it.
static bool IsLabel(const std::string& label) { return !Assets::Get().FindByLabels(std::span(&label, 1), EMergeMode::First).empty(); }

void CheckLevels(std::string_view file, std::span<const AddressablesLoadArgs> levels) {
    for (const AddressablesLoadArgs& args : levels) {
        const LoadLevelArgs& level = args.loadLevelArgs;
        const auto report = [&](std::string problem) { Assets::Get().Report(std::string(file), level.GetLevelName(), std::move(problem)); };
        if (level.GetMode() != ELevelMode::Additive) report("the level would end all others: its mode should be Additive");
        if (!level.ActivatesOnLoad()) report("nobody activates the level: activateOnLoad should be true");
        // A level may be named by a label or by anything Find accepts; it is missing only if both
        // fail.
        if (!IsLabel(level.GetLevelName()) && !Assets::Get().Find(level.GetLevelName())) report("there is no such level");
        for (const LoadAssetsArgs& group : args.loadAssetsArgsList) {
            for (const std::string& label : group.assetLabelReferences) {
                // Labels are checked one by one, so an unknown one is named even if others in its
                // group match something.
                if (!IsLabel(label)) report("nothing has the label \"" + label + "\"");
            }
        }
    }
}

void CheckCommonLevels(std::string_view file, std::span<const AddressablesLoadArgs> levels) {
    Assets& assets = Assets::Get();
    // For an empty list any_of is false, so having no levels at all is reported too.
    const bool hasActiveLevel = std::any_of(levels.begin(), levels.end(), [](const auto& args) { return args.loadLevelArgs.IsActiveLevel(); });
    if (!hasActiveLevel) assets.Report(std::string(file), "", "none of these levels is the active level, through which sounds and entities are loaded");

    std::unordered_set<const Assets::Entry*> held;
    for (const AddressablesLoadArgs& args : levels) {
        for (const LoadAssetsArgs& group : args.loadAssetsArgsList) {
            // Uses the group's own merge mode, so that an entry counts as held only if loading
            // that group would pick it.
            for (const Assets::Entry* entry : assets.FindByLabels(group.assetLabelReferences, group.mode)) held.insert(entry);
        }
    }
    for (const auto& entry : assets.GetEntries()) {
        // Held entries are skipped before Load is called. Assets without an id, and a null result,
        // fail the cast and are passed over.
        if (held.contains(entry.get()) || !dynamic_cast<const ICollectable*>(assets.Load(*entry))) continue;
        assets.Report(entry->path, "", "can't be found by its id: no level in " + std::string(file) + " has a label for it");
    }
}

void CheckIds() {
    std::unordered_map<uint32_t, const Assets::Entry*> entries;
    for (const auto& entry : Assets::Get().GetEntries()) {
        const auto* data = dynamic_cast<const ICollectable*>(Assets::Get().Load(*entry));
        if (!data) continue;
        if (data->GetId() == 0) Assets::Get().Report(entry->path, "guid", "its first eight digits are all 0");
        // emplace leaves an existing entry in place. If A, B and C share an id, B and C are both
        // reported against A. An id of 0 is entered as well, so a second one is reported twice.
        const auto [other, isNew] = entries.emplace(data->GetId(), entry.get());
        if (!isNew) Assets::Get().Report(entry->path, "guid", "its first eight digits are those of " + other->second->path);
    }
}

void CheckStaysOnClear(std::string_view file, std::string_view place, const EntitySpawn& spawn) {
    // An invalid spawn has nothing to check, and one that uses no pool isn't touched when pools
    // are cleared.
    if (!spawn.IsValid() || !spawn.IsFromPool()) return;
    const auto* entity = Assets::Get().Require(spawn.GetReferenceGo()).GetRoot().GetComponent<WorldEntity>();
    // Both flags are needed. An object without a WorldEntity at its root is reported as well.
    if (entity && entity->GetEntityPoolArgs().isPersistent && entity->GetEntityPoolArgs().dontDestroyOnClear) return;
    Assets::Get().Report(std::string(file), std::string(place), "goes when the pools are cleared: take it from no pool, or from a persistent one with dontDestroyOnClear");
}

}
