/*
 * Builds the parts of a running game, runs them in a fixed order each frame and takes them down
 * again. One static pointer makes the engine reachable from everywhere, so there can be only one
 * at a time. A frame goes from time and input through fixed steps, updates, tasks and tweens to
 * drawing, and ends what was destroyed last of all.
 */
#include "engine/Engine.h"

#include "engine/animation/Tweens.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Levels.h"
#include "engine/audio/Audio.h"
#include "engine/core/TaskQueue.h"
#include "engine/core/ThreadPool.h"
#include "engine/core/Timers.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Classes.h"
#include "engine/scene/LayerTable.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Interface.h"

#include <cmath>
#include <stdexcept>

static Engine* currentEngine = nullptr;

// The members are made in the order of their declaration, so _input has to stay declared before
// _interface, which takes it. Their constructors can't reach this engine through Get(), as the
// pointer is set only in the body.
Engine::Engine(Clock::EKind clock)
    : _clock(clock), _tasks(std::make_shared<ManualTaskQueue>()), _pool(ThreadPool::Make(3)), _timers(std::make_unique<Timers>()),
      _tweens(std::make_unique<Tweens>()), _routines(std::make_unique<Routines>()), _classes(std::make_unique<Classes>()),
      _layers(std::make_unique<LayerTable>()), _physics(std::make_unique<Physics>()), _assets(std::make_unique<Assets>()),
      _levels(std::make_unique<Levels>()), _input(std::make_unique<Input>()), _interface(std::make_unique<Interface>(*_input)),
      _audio(std::make_unique<Audio>()), _scene(std::make_unique<Scene>()) {
    if (currentEngine) throw std::logic_error("Engine :: there is one already");
    currentEngine = this;
    TaskQueue::SetCurrent(_tasks);
}

Engine::~Engine() {
    // Objects end first, while the pool, the timers and the assets are still there for them.
    _scene->DestroyAll();
    _pool->Stop();
    // What still waits is cancelled now, and whoever awaits that is told so. It may wait for something else then, or make
    // an object, which is ended too, but not forever.
    for (int round = 0; round < 100; ++round) {
        _scene->DestroyAll();
        // The assignment puts the new Timers in place before the old ones are deleted, so whatever
        // the deletion wakes finds the new ones. The same holds for Levels.
        _timers = std::make_unique<Timers>();
        _levels = std::make_unique<Levels>();
        _assets->DropLoads();
        _tasks->TakeArrived();
        if (!_tasks->Run()) break;
    }
    _tasks->Close();
    _scene->DestroyAll();
    TaskQueue::SetCurrent(nullptr);
    // Scene, assets and routines end while Get() still works. The other members are destroyed
    // after this body, when Get() throws.
    _scene.reset();
    _assets.reset();
    _routines.reset();
    currentEngine = nullptr;
}

Engine& Engine::Get() {
    if (!currentEngine) throw std::logic_error("Engine :: there is none");
    return *currentEngine;
}

bool Engine::Exists() { return currentEngine != nullptr; }

void Engine::RunFrame(double virtualSeconds) {
    // With a virtual clock, pending work is waited for and taken in before time moves on. With a
    // real one nothing is waited for, and what has arrived is taken in just before the tasks run.
    if (_clock.IsVirtual()) {
        PendingWork::WaitForAll(virtualSeconds);
        _tasks->TakeArrived();
    }
    _clock.Advance(virtualSeconds);
    _routines->BeginFrame();
    _input->Run();

    _scene->RunStarts();
    // Runs as often as the clock has steps due, which may differ from frame to frame.
    while (_clock.NextFixedStep()) {
        _scene->RunHooks(HookList::FixedUpdate);
        _physics->RunTriggers();
        _routines->RunFixedStep();
    }
    _clock.EndFixedSteps();
    // What was made during the fixed steps gets its start before its first Update.
    _scene->RunStarts();

    _scene->RunHooks(HookList::Update);
    _routines->RunFrame();
    _assets->RunLoads();
    _levels->Run();
    _timers->Run();
    if (!_clock.IsVirtual()) _tasks->TakeArrived();
    // Tasks that await one another all end in this frame, unless they go on without end.
    for (int round = 0; round < 100 && _tasks->Run(); ++round) {}
    _tweens->Run();
    _scene->RunHooks(HookList::Animate);
    _audio->Run();
    _interface->Arrange();
    _scene->RunHooks(HookList::LateUpdate);
    if (_draw && _pacing.IsDrawn(Time::GetFrame())) _draw();

    _scene->RunDestruction();
    _levels->EndUnloads();
}

void Engine::RunFrames(int count) {
    for (; count > 0 && !_isQuitting; --count) {
        // The clock is told how many frames are left, this one included: 3, 2, 1 for a count of 3.
        _clock.SetFramesDue(count);
        RunFrame();
    }
}

void Engine::RunFor(double seconds) {
    // Rounded, since 1/60 isn't exact and cutting off could lose a frame: 0.5 seconds are 30
    // frames. Unlike RunFrames, this doesn't stop at Quit.
    const int64_t frames = std::llround(seconds / VirtualFrame);
    for (int64_t i = 0; i < frames; ++i) RunFrame();
}

void Engine::RunLastFrame() {
    // Pushed before the frame, so that the input handled in it includes the loss of focus.
    _input->Push({.kind = EInput::FocusLost});
    RunFrame();
    PendingWork::WaitForAll(1.0);
    _onQuit();
}
