#pragma once

#include "engine/core/Task.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Level;
class Prefab;

enum class ELevelMode {
    /// Takes the place of all levels that are there.
    Single,
    Additive,
};

/// One load of a level, shared by all who follow it.
class LevelLoad {
public:
    /// The label by which it was loaded; the level has the same name.
    const std::string& GetName() const { return _name; }
    bool IsDone() const { return !_done.GetTask().IsRunning(); }
    /// From 0 to 1.
    float GetProgress() const { return IsDone() ? 1.0f : 0.0f; }
    /// Fails when there is no such level.
    Task<> GetTask() const { return _done.GetTask(); }
    /// None before it is active and after it was unloaded.
    Level* GetLevel() const { return _level; }

private:
    friend class Levels;

    std::string _name;
    ELevelMode _mode = ELevelMode::Single;
    bool _activatesOnLoad = true;
    int _priority = 0;
    const Prefab* _content = nullptr;
    Level* _level = nullptr;
    TaskSource<> _done;
};

/// Loads levels by label: the files of class "Level", whose objects become a part of the scene. The game has a door of
/// its own, which brings a level's assets too.
class Levels {
public:
    Levels() = default;
    /// Loads that are under way are cancelled.
    ~Levels();
    Levels(const Levels&) = delete;
    Levels& operator=(const Levels&) = delete;

    static Levels& Get();

    /// Ends after the call; of several the one with the higher priority comes first. The level becomes active
    /// once it is loaded, or when Activate is called.
    std::shared_ptr<LevelLoad> Load(std::string label, ELevelMode mode, bool activatesOnLoad = true, int priority = 100);
    /// Makes its objects, in the next frame. `onActivated` is also called for a level that is active already.
    void Activate(std::shared_ptr<LevelLoad> load, std::function<void()> onActivated = {});
    /// Only starts it: the level's hooks run until the frame ends. Done when its objects are gone.
    Task<> Unload(std::shared_ptr<LevelLoad> load);
    /// The same by name, however it was loaded. False when there is none.
    bool Unload(std::string_view name);

    /// Once a frame.
    void Run();
    /// After the objects that were destroyed in this frame have gone.
    void EndUnloads();

private:
    struct Activation {
        std::shared_ptr<LevelLoad> load;
        std::function<void()> onActivated;
    };

    void Finish(LevelLoad& load);
    void MakeActive(LevelLoad& load);

    std::vector<std::shared_ptr<LevelLoad>> _loading;
    std::vector<std::shared_ptr<LevelLoad>> _loaded;
    std::vector<Activation> _activating;
    std::vector<TaskSource<>> _unloading;
};
