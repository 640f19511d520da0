#include "engine/scene/Scene.h"

#include "engine/core/Log.h"
#include "engine/Engine.h"

#include <algorithm>

// Calls one hook; what it throws costs this hook alone.
template <class Hook>
static void Call(Component& component, const char* name, Hook hook) {
    try {
        hook();
    } catch (...) {
        component.LogHookError(name);
    }
}

// ---- levels

Scene::Scene() {
    _levels.push_back(std::make_unique<Level>("survivors"));
    _survivors = _activeLevel = _levels.front().get();
}

Scene::~Scene() = default;

void Scene::DestroyAll() {
    // The last hooks may still make something new, but not forever.
    for (int round = 0; round < 10 && _objectCount > 0; ++round) {
        for (const auto& level : _levels) {
            for (const auto& root : level->_roots) root->Destroy();
        }
        RunDestruction();
    }
}

Scene& Scene::Get() { return Engine::Get().GetScene(); }

Level& Scene::AddLevel(std::string name) { return *_levels.emplace_back(std::make_unique<Level>(std::move(name))); }

Level* Scene::FindLevel(std::string_view name) const {
    for (const auto& level : _levels) {
        if (level->GetName() == name) return level.get();
    }
    return nullptr;
}

void Scene::RemoveLevel(Level& level) {
    const auto found = std::find_if(_levels.begin(), _levels.end(), [&](const auto& one) { return one.get() == &level; });
    if (found == _levels.end() || &level == _survivors) return;
    for (const auto& root : level._roots) root->Destroy();
    level._isEnding = true;
    // Until the frame ends its objects live on in a level that nobody finds any more.
    _endingLevels.push_back(std::move(*found));
    _levels.erase(found);
    if (_activeLevel == &level) _activeLevel = _levels.back().get();
}

void Scene::RemoveAllLevels() {
    while (_levels.size() > 1) RemoveLevel(*_levels.back());
}

// ---- making

SceneObject& Scene::MakeObject(std::string name, SceneObject* parent) {
    auto owned = std::make_unique<SceneObject>(std::move(name));
    SceneObject& object = *owned;
    object._parent = parent;
    object._level = parent ? parent->_level : _activeLevel;
    object.GetSiblings().push_back(std::move(owned));
    if (parent) parent->MarkChanged();
    SetActiveInTree(object);
    ++_objectCount;
    return object;
}

void Scene::Create(Component& component) {
    component._serial = _nextSerial++;
    component._isCreated = true;
    Call(component, "OnCreate", [&] { component.OnCreate(); });
}

SceneObject* Scene::FindByTag(std::string_view tag) const {
    const auto find = [&](const auto& self, const auto& objects) -> SceneObject* {
        for (const auto& object : objects) {
            if (object->GetTag() == tag) return object.get();
            if (SceneObject* found = self(self, object->GetChildren())) return found;
        }
        return nullptr;
    };
    for (const auto& level : _levels) {
        if (SceneObject* found = find(find, level->_roots)) return found;
    }
    return nullptr;
}

// ---- activity

void Scene::SetActiveInTree(SceneObject& object) {
    const bool isActive = object._isActive && !object._isDying && (!object._parent || object._parent->_isActiveInTree);
    if (isActive == object._isActiveInTree) return;
    object._isActiveInTree = isActive;
    if (isActive) ++object._activation;
    for (const auto& child : object._children) SetActiveInTree(*child);
}

static void CollectComponents(const SceneObject& object, bool childrenFirst, std::vector<Component*>& all) {
    if (childrenFirst) {
        for (const auto& child : object.GetChildren()) CollectComponents(*child, childrenFirst, all);
    }
    for (const auto& component : object.GetComponents()) all.push_back(component.get());
    if (!childrenFirst) {
        for (const auto& child : object.GetChildren()) CollectComponents(*child, childrenFirst, all);
    }
}

// Parts are ready before the whole, and the whole lets go before its parts: what a disabled parent gives away
// never notices.
void Scene::ReviewActivity(SceneObject& object, bool isMoved) {
    const bool wasActive = object._isActiveInTree;
    SetActiveInTree(object);
    if (object._isActiveInTree == wasActive) return;
    object.MarkTreeChanged();

    // The list is used as a stack: hooks may change the activity of others meanwhile.
    const size_t first = _reviewed.size();
    CollectComponents(object, object._isActiveInTree, _reviewed);
    const size_t end = _reviewed.size();
    // Where a hook wakes an object up that is just being switched off, the last life ends before the next begins.
    for (size_t i = first; i < end && object._isActiveInTree; ++i) {
        Component& component = *_reviewed[i];
        const uint32_t activation = component._object->_activation;
        if (std::exchange(component._activation, activation) == activation || isMoved) continue;
        component._routines.StopAll();
        if (component._isRunning) Switch(component, false);
    }
    for (size_t i = first; i < end; ++i) {
        Component& component = *_reviewed[i];
        Review(component);
        if (!component._object->_isActiveInTree) component._routines.StopAll();
    }
    _reviewed.resize(first);
}

void Scene::Review(Component& component) {
    const bool isRunning = component._isCreated && component._isEnabled && component._object->_isActiveInTree;
    if (isRunning != component._isRunning) Switch(component, isRunning);
}

void Scene::Switch(Component& component, bool isRunning) {
    component._isRunning = isRunning;
    component._object->MarkChanged();
    if (component._isStarted) {
        for (HookList* list : GetHookLists(component.GetClass())) {
            if (!list) continue;
            if (isRunning) list->Add(component);
            else list->Remove(component);
        }
    } else if (isRunning && !component._isWaitingForStart) {
        component._isWaitingForStart = true;
        _waitingForStart.push_back(&component);
    }
    if (isRunning) Call(component, "OnEnable", [&] { component.OnEnable(); });
    else Call(component, "OnDisable", [&] { component.OnDisable(); });
}

const Scene::HookLists& Scene::GetHookLists(const ClassInfo& info) {
    if (info.index >= _hookListsByClass.size()) _hookListsByClass.resize(info.index + 1, HookLists{});
    HookLists& lists = _hookListsByClass[info.index];
    const bool has[] = {info.hasFixedUpdate, info.hasUpdate, info.hasAnimate, info.hasLateUpdate};
    for (int hook = 0; hook < HookList::HookCount; ++hook) {
        if (!has[hook] || lists[hook]) continue;
        lists[hook] = _hookLists[hook].emplace_back(std::make_unique<HookList>(info, static_cast<HookList::EHook>(hook))).get();
    }
    return lists;
}

// ---- the frame

void Scene::RunStarts() {
    // Start hooks may make others, which start right behind them.
    for (size_t i = 0; i < _waitingForStart.size(); ++i) {
        Component* component = _waitingForStart[i].Get();
        if (!component) continue;
        component->_isWaitingForStart = false;
        if (!component->_isRunning) continue;
        component->_isStarted = true;
        for (HookList* list : GetHookLists(component->GetClass())) {
            if (list) list->Add(*component);
        }
        Call(*component, "OnStart", [&] { component->OnStart(); });
    }
    _waitingForStart.clear();
}

void Scene::RunHooks(HookList::EHook hook) {
    auto& lists = _hookLists[hook];
    const size_t count = lists.size();
    for (size_t i = 0; i < count; ++i) lists[i]->Prepare();
    for (size_t i = 0; i < count; ++i) lists[i]->Run();
}

void Scene::RunDestruction() {
    for (size_t i = 0; i < _removed.size(); ++i) {
        if (Component* component = _removed[i].Get()) RemoveNow(*component);
    }
    _removed.clear();
    for (size_t i = 0; i < _destroyed.size(); ++i) {
        if (SceneObject* object = _destroyed[i].Get()) DestroyWithLevel(*object);
    }
    _destroyed.clear();
    // What a hook has moved to the root of a level that ends, or made there, goes along. The last hooks of that may make
    // something again, but not forever.
    for (size_t i = 0; i < _endingLevels.size(); ++i) {
        const auto& roots = _endingLevels[i]->_roots;
        for (int round = 0; !roots.empty(); ++round) {
            for (size_t left = roots.size(); left > 0 && !roots.empty(); --left) {
                if (round < 10) DestroyWithLevel(*roots.back());
                else DestroyNow(*roots.back());
            }
        }
    }
    _endingLevels.clear();
}

// The counterpart of Create. Nothing that hooks do meanwhile can wake it up again.
void Scene::Destroy(Component& component) {
    if (!std::exchange(component._isCreated, false)) return;
    Review(component);
    component._routines.StopAll();
    Call(component, "OnDestroy", [&] { component.OnDestroy(); });
}

void Scene::RemoveNow(Component& component) {
    Destroy(component);
    component._object->MarkChanged();
    auto& components = component._object->_components;
    const auto found = std::find_if(components.begin(), components.end(), [&](const auto& one) { return one.get() == &component; });
    const std::unique_ptr<Component> last = std::move(*found);
    components.erase(found);
}

// Marks what isn't marked yet, and gives the number of objects in the tree.
size_t Scene::MarkDying(SceneObject& object) {
    object._isDying = true;
    size_t count = 1;
    for (const auto& child : object._children) count += MarkDying(*child);
    return count;
}

void Scene::DestroyWithLevel(SceneObject& object) {
    // What the last hooks of the only level make at the root belongs to it, not to those who survive.
    const bool isLast = object._level->_isEnding && _activeLevel == _survivors;
    if (isLast) _activeLevel = object._level;
    DestroyNow(object);
    if (isLast && _activeLevel->_isEnding) _activeLevel = _survivors;
}

void Scene::DestroyNow(SceneObject& object) {
    // Only the object itself is dying as yet: what its disable hooks move out of the tree lives on.
    object._isDying = true;
    ReviewActivity(object);

    // Hooks may still make something below it, which goes along.
    std::vector<Component*> components;
    size_t count = 0;
    do {
        count = MarkDying(object);
        components.clear();
        CollectComponents(object, false, components);
        std::erase_if(components, [](const Component* component) { return !component->_isCreated; });
        for (Component* component : components) Destroy(*component);
    } while (!components.empty());
    _objectCount -= count;

    if (object._parent) object._parent->MarkChanged();
    auto& siblings = object.GetSiblings();
    const size_t index = object.GetSiblingIndex();
    const std::unique_ptr<SceneObject> last = std::move(siblings[index]);
    if (siblings.back() && siblings.back()->_isDestroyed) {
        // One that goes too can fill the gap. Closing it for each of thousands would take long.
        siblings[index] = std::move(siblings.back());
        siblings[index]->_siblingIndex = static_cast<uint32_t>(index);
        siblings.pop_back();
    } else {
        siblings.erase(siblings.begin() + static_cast<ptrdiff_t>(index));
    }
}
