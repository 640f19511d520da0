#pragma once

#include "engine/core/Event.h"
#include "engine/core/Time.h"
#include "engine/platform/FramePacing.h"

#include <atomic>
#include <functional>
#include <memory>

class Assets;
class Audio;
class Classes;
class LayerTable;
class Input;
class Interface;
class Levels;
class ManualTaskQueue;
class Physics;
class Routines;
class Scene;
class ThreadPool;
class Timers;
class Tweens;

/// Everything that one running game stands on, and the order of a frame. The program makes one; so does each
/// test, which thereby starts in an empty house.
class Engine {
public:
    explicit Engine(Clock::EKind clock);
    ~Engine();
    Engine(const Engine&) = delete;
    Engine& operator=(const Engine&) = delete;

    /// Throws when there is none.
    static Engine& Get();
    static bool Exists();

    Clock& GetClock() { return _clock; }
    Assets& GetAssets() { return *_assets; }
    Audio& GetAudio() { return *_audio; }
    Classes& GetClasses() { return *_classes; }
    FramePacing& GetPacing() { return _pacing; }
    LayerTable& GetLayers() { return *_layers; }
    Input& GetInput() { return *_input; }
    Interface& GetInterface() { return *_interface; }
    Levels& GetLevels() { return *_levels; }
    Physics& GetPhysics() { return *_physics; }
    Scene& GetScene() { return *_scene; }
    ThreadPool& GetPool() { return *_pool; }
    Timers& GetTimers() { return *_timers; }
    Tweens& GetTweens() { return *_tweens; }

    /// What draws a frame; it is called for those that are drawn.
    void SetDrawing(std::function<void()> draw) { _draw = std::move(draw); }

    /// One frame, from the passing of time to the end of what was destroyed.
    void RunFrame(double virtualSeconds = VirtualFrame);
    /// So many in a row, over which a real clock spreads the time that has passed.
    void RunFrames(int count);
    /// Runs frames of the virtual clock for so many seconds.
    void RunFor(double seconds);

    /// Asks the game to end; it does so after the running frame. May be called from any thread.
    void Quit() { _isQuitting = true; }
    bool IsQuitting() const { return _isQuitting; }
    /// The last frame of a game that was asked to end. It begins with the loss of the window's focus, at which all
    /// that is unsaved is sent, and leaves a second for that.
    void RunLastFrame();
    /// Raised after that: connections can be closed.
    Event<>& GetQuitEvent() { return _onQuit; }

    static constexpr double VirtualFrame = 1.0 / 60.0;

private:
    Clock _clock;
    FramePacing _pacing;
    std::function<void()> _draw;
    std::atomic<bool> _isQuitting = false;
    Event<> _onQuit;
    std::shared_ptr<ManualTaskQueue> _tasks;
    std::shared_ptr<ThreadPool> _pool;
    std::unique_ptr<Timers> _timers;
    std::unique_ptr<Tweens> _tweens;
    std::unique_ptr<Routines> _routines;
    std::unique_ptr<Classes> _classes;
    std::unique_ptr<LayerTable> _layers;
    std::unique_ptr<Physics> _physics;
    std::unique_ptr<Assets> _assets;
    std::unique_ptr<Levels> _levels;
    std::unique_ptr<Input> _input;
    std::unique_ptr<Interface> _interface;
    std::unique_ptr<Audio> _audio;
    std::unique_ptr<Scene> _scene;
};
