/*
 * Queues requests to load, activate and unload levels, and carries them out at fixed points of the
 * frame. Load and Activate only add to lists; Run then works through the loads by priority and the
 * activations after them. Unload takes the level out of the scene at once, but its task ends in
 * EndUnloads. A load with _content is loaded, and one with _level is active too.
 */
#include "engine/assets/Levels.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Prefab.h"
#include "engine/core/Log.h"
#include "engine/Engine.h"
#include "engine/scene/Scene.h"

#include <algorithm>

Levels::~Levels() {
    // Ends the tasks of those who still wait for a load that Run will no longer reach.
    for (const auto& load : _loading) load->_done.Cancel();
}

Levels& Levels::Get() { return Engine::Get().GetLevels(); }

std::shared_ptr<LevelLoad> Levels::Load(std::string label, ELevelMode mode, bool activatesOnLoad, int priority) {
    auto load = std::make_shared<LevelLoad>();
    load->_name = std::move(label);
    load->_mode = mode;
    load->_activatesOnLoad = activatesOnLoad;
    load->_priority = priority;
    _loading.push_back(load);
    return load;
}

void Levels::Activate(std::shared_ptr<LevelLoad> load, std::function<void()> onActivated) {
    _activating.push_back({std::move(load), std::move(onActivated)});
}

// The pointer is taken by value, because erasing it from the lists could otherwise destroy the
// load in the middle of this method.
Task<> Levels::Unload(std::shared_ptr<LevelLoad> load) {
    std::erase(_loaded, load);
    std::erase(_loading, load);
    if (load->_level) Scene::Get().RemoveLevel(*load->_level);
    load->_level = nullptr;
    // Without content, an activation that is still queued for this load makes no level in Run.
    load->_content = nullptr;
    // Nothing happens to a load that is done.
    load->_done.Cancel();
    const TaskSource<> source;
    _unloading.push_back(source);
    return source.GetTask();
}

bool Levels::Unload(std::string_view name) {
    for (const std::shared_ptr<LevelLoad>& load : _loaded) {
        if (load->_name != name) continue;
        // Passes a copy, since `load` refers to an element of the very list that is erased from.
        // The loop can't go on after that, hence the return.
        Unload(std::shared_ptr(load));
        return true;
    }
    // Levels that were added to the scene by other means are found here.
    Level* level = Scene::Get().FindLevel(name);
    if (level) Scene::Get().RemoveLevel(*level);
    return level != nullptr;
}

void Levels::EndUnloads() {
    // The list is emptied first, so an Unload called by someone who waited lands in the next
    // round.
    for (const TaskSource<>& source : std::exchange(_unloading, {})) source.SetResult();
}

void Levels::Run() {
    // A Load called from a hook goes into the fresh list and waits for the next Run.
    auto loading = std::exchange(_loading, {});
    // Stable, so loads of equal priority keep the order in which they were asked for.
    std::stable_sort(loading.begin(), loading.end(), [](const auto& a, const auto& b) { return a->_priority > b->_priority; });
    for (const auto& load : loading) {
        // A hook of another one may have unloaded it.
        if (load->IsDone()) continue;
        // Its own hooks may unload it by name.
        _loaded.push_back(load);
        try {
            Finish(*load);
            load->_done.SetResult();
        } catch (...) {
            // A failed load leaves the list and hands its exception to its task; the other loads
            // still run.
            std::erase(_loaded, load);
            load->_done.Fail(std::current_exception());
        }
    }
    // Comes after the loads, so a level that is loaded and activated in the same frame is ready
    // here. A load that a hook has just started isn't done yet and gets the flag instead.
    for (const Activation& activation : std::exchange(_activating, {})) {
        try {
            // Unloaded, or still on its way: then it becomes active once it is loaded.
            if (!activation.load->IsDone()) activation.load->_activatesOnLoad = true;
            else if (activation.load->_content) MakeActive(*activation.load);
            if (activation.onActivated) activation.onActivated();
        } catch (...) {
            Log::CaughtError("Levels::Activate");
        }
    }
}

void Levels::Finish(LevelLoad& load) {
    Assets& assets = Assets::Get();
    const std::string labels[] = {load._name};
    // The first level among the entries wins; prefabs that are no levels are passed over.
    for (const Assets::Entry* entry : assets.FindByLabels(labels, EMergeMode::First)) {
        const auto* prefab = dynamic_cast<const Prefab*>(assets.Load(*entry));
        if (prefab && prefab->IsLevel()) load._content = prefab;
        if (load._content) break;
    }
    // A level that no label names goes by its path.
    if (!load._content) load._content = &assets.Require<Prefab>(load._name);
    if (load._activatesOnLoad) MakeActive(load);
}

void Levels::MakeActive(LevelLoad& load) {
    // A second activation must not make the objects twice.
    if (load._level) return;
    Scene& scene = Scene::Get();
    if (load._mode == ELevelMode::Single) {
        // Those that have yet to become active stay.
        std::erase_if(_loaded, [](const auto& other) { return std::exchange(other->_level, nullptr) != nullptr; });
        scene.RemoveAllLevels();
    }
    load._level = &scene.AddLevel(load._name);
    // Set before the objects are made, so what their hooks instantiate without a parent goes into
    // the new level.
    if (load._mode == ELevelMode::Single) scene.SetActiveLevel(*load._level);
    InstantiateLevel(*load._content, *load._level);
}
