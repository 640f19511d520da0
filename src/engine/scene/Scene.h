#pragma once

#include "engine/scene/HookList.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// One loaded part of the scene: its objects come and go with it.
class Level {
public:
    explicit Level(std::string name) : _name(std::move(name)) {}

    const std::string& GetName() const { return _name; }
    const std::vector<std::unique_ptr<SceneObject>>& GetRoots() const { return _roots; }

private:
    friend class Scene;
    friend class SceneObject;

    std::string _name;
    std::vector<std::unique_ptr<SceneObject>> _roots;
    bool _isEnding = false;
};

/// All living objects, and the order in which their hooks run.
class Scene {
public:
    Scene();
    ~Scene();
    Scene(const Scene&) = delete;
    Scene& operator=(const Scene&) = delete;

    static Scene& Get();

    // ---- levels
    Level& AddLevel(std::string name);
    Level* FindLevel(std::string_view name) const;
    /// Where objects without a parent are made.
    Level& GetActiveLevel() const { return *_activeLevel; }
    void SetActiveLevel(Level& level) { _activeLevel = &level; }
    /// Destroys its objects at the end of the frame, then the level itself.
    void RemoveLevel(Level& level);
    /// All but what survives levels.
    void RemoveAllLevels();
    const std::vector<std::unique_ptr<Level>>& GetLevels() const { return _levels; }

    // ---- objects
    SceneObject& MakeObject(std::string name, SceneObject* parent = nullptr);
    /// The first in the loaded levels, inactive ones too.
    template <class T>
    T* FindFirst() const;
    SceneObject* FindByTag(std::string_view tag) const;

    // ---- the frame, in the order of its calls
    void RunStarts();
    void RunHooks(HookList::EHook hook);
    void RunDestruction();
    /// The end of the game, hooks included.
    void DestroyAll();

    size_t GetObjectCount() const { return _objectCount; }

private:
    friend class Component;
    friend class CopyPlan;
    friend class SceneObject;

    /// Brings the running state of all components in this tree up to date, and calls their hooks.
    void ReviewActivity(SceneObject& object, bool isMoved = false);
    static void SetActiveInTree(SceneObject& object);
    void Review(Component& component);
    void Switch(Component& component, bool isRunning);
    void Create(Component& component);
    void Destroy(Component& component);
    using HookLists = std::array<HookList*, HookList::HookCount>;
    const HookLists& GetHookLists(const ClassInfo& info);
    static size_t MarkDying(SceneObject& object);
    void DestroyNow(SceneObject& object);
    /// The same for one of a level that may be ending.
    void DestroyWithLevel(SceneObject& object);
    void RemoveNow(Component& component);

    std::vector<std::unique_ptr<Level>> _levels;
    std::vector<std::unique_ptr<Level>> _endingLevels;
    Level* _survivors;
    Level* _activeLevel;
    std::vector<std::unique_ptr<HookList>> _hookLists[HookList::HookCount];
    std::vector<HookLists> _hookListsByClass;
    std::vector<Component*> _reviewed;
    std::vector<Ref<Component>> _waitingForStart;
    std::vector<Ref<SceneObject>> _destroyed;
    std::vector<Ref<Component>> _removed;
    uint64_t _nextSerial = 1;
    size_t _objectCount = 0;
};

template <class T>
T* Scene::FindFirst() const {
    for (const auto& level : _levels) {
        for (const auto& root : level->GetRoots()) {
            if (T* found = root->GetComponentBelow<T>()) return found;
        }
    }
    return nullptr;
}
