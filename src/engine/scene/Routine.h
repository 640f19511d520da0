#pragma once

#include "engine/core/Pile.h"
#include "engine/core/Task.h"

#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

class Component;
class Routine;
class Routines;
template <class T>
struct TaskEnd;

/// One started routine with everything that it awaits inside. Shared by its handles and the waits it stands in.
struct RoutineRun {
    std::coroutine_handle<> root;
    std::coroutine_handle<> leaf;
    RoutineRun* next = nullptr;
    RoutineRun** previousLink = nullptr;
    /// Those that wait for its end, each leading to the next.
    RoutineRun* firstWaiter = nullptr;
    RoutineRun* nextWaiter = nullptr;
    /// Of several that wait until the same time, the first goes on first.
    uint64_t turn = 0;
    /// Whose it is, as long as that is there.
    const Component* owner = nullptr;
    /// For the tasks that wait for its end.
    std::unique_ptr<TaskSource<>> ended;
    uint32_t references = 0;
    bool isExecuting = false;
    bool isStopped = false;

    void AddReference() { ++references; }
    void Release() {
        if (--references == 0) delete this;
    }

    static void* operator new(size_t size);
    static void operator delete(void* memory, size_t size);
};

/// Tells about a started routine and can stop it. Stopping is legal from inside: the stretch that runs goes on
/// to its next wait and is dropped there. Awaiting a handle waits for that routine's end; a task can do so too, which
/// lets it wait in game time.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(RoutineRun* run) : _run(run) {
        if (_run) _run->AddReference();
    }
    RoutineHandle(const RoutineHandle& other) : RoutineHandle(other._run) {}
    RoutineHandle(RoutineHandle&& other) noexcept : _run(other._run) { other._run = nullptr; }
    RoutineHandle& operator=(RoutineHandle other) noexcept {
        std::swap(_run, other._run);
        return *this;
    }
    ~RoutineHandle() {
        if (_run) _run->Release();
    }

    bool IsRunning() const { return _run && _run->root && !_run->isStopped; }
    void Stop();
    /// Done once it has ended, however that came.
    Task<> GetEnd() const;

private:
    friend class Routines;
    friend struct RoutineEnd;

    RoutineRun* _run = nullptr;
};

/// The running routines of one component.
class RoutineList {
public:
    RoutineList() = default;
    RoutineList(const RoutineList&) = delete;
    RoutineList& operator=(const RoutineList&) = delete;
    ~RoutineList();

    RoutineHandle Start(Routine routine, const Component& owner);
    void StopAll();

private:
    friend class Routines;

    RoutineRun* _first = nullptr;
};

/// A function that takes time: it runs up to a `co_await`, and the engine goes on with it later.
///
///     Routine ShieldGenerator::Pulse() {
///         while (true) {
///             co_await Seconds(_interval);
///             SpawnShield();
///         }
///     }
///
/// Component::StartRoutine starts it; `co_await Other()` runs another routine inside this one, and
/// `co_await LoadAsync()` gives the task's result. Routines are functions, never lambdas with captures, and take their
/// arguments by value.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    struct FinalWait {
        bool await_ready() const noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle handle) const noexcept;
        void await_resume() const noexcept {}
    };

    struct promise_type {
        RoutineRun* run = nullptr;
        std::coroutine_handle<> outer;
        std::exception_ptr error;

        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() const noexcept { return {}; }
        FinalWait final_suspend() const noexcept { return {}; }
        void return_void() const {}
        void unhandled_exception() { error = std::current_exception(); }

        template <class T>
        TaskEnd<T> await_transform(Task<T> task) const {
            return {std::move(task)};
        }
        template <class Other>
        Other&& await_transform(Other&& other) const {
            return std::forward<Other>(other);
        }

        static void* operator new(size_t size);
        static void operator delete(void* memory, size_t size);
    };

    Routine(Routine&& other) noexcept : _handle(other._handle) { other._handle = nullptr; }
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (_handle) _handle.destroy();
    }

    // Awaited by an outer routine: this one runs inside it, in the same step.
    bool await_ready() const noexcept { return false; }
    std::coroutine_handle<> await_suspend(Handle outer) noexcept;
    void await_resume() const {
        if (_handle.promise().error) std::rethrow_exception(_handle.promise().error);
    }

private:
    friend class RoutineList;

    explicit Routine(Handle handle) : _handle(handle) {}

    Handle _handle;
};

/// Waits of game time. One of 0 or less ends in the next frame.
struct Seconds {
    explicit Seconds(double seconds) : seconds(seconds) {}
    bool await_ready() const noexcept { return false; }
    void await_suspend(Routine::Handle handle) const;
    void await_resume() const noexcept {}

    double seconds;
};

/// Waits of real time: they also end while game time stands still.
struct RealSeconds {
    explicit RealSeconds(double seconds) : seconds(seconds) {}
    bool await_ready() const noexcept { return false; }
    void await_suspend(Routine::Handle handle) const;
    void await_resume() const noexcept {}

    double seconds;
};

struct NextFrame {
    bool await_ready() const noexcept { return false; }
    void await_suspend(Routine::Handle handle) const;
    void await_resume() const noexcept {}
};

struct NextFixedStep {
    bool await_ready() const noexcept { return false; }
    void await_suspend(Routine::Handle handle) const;
    void await_resume() const noexcept {}
};

/// Waits until the predicate holds, asked at once and then once a frame.
struct Until {
    explicit Until(std::function<bool()> predicate) : predicate(std::move(predicate)) {}
    bool await_ready() const noexcept { return false; }
    bool await_suspend(Routine::Handle handle);
    void await_resume() const noexcept {}

    std::function<bool()> predicate;
};

/// Awaiting a routine that was started on its own waits for its end.
struct RoutineEnd {
    RoutineHandle handle;
    bool await_ready() const noexcept { return false; }
    bool await_suspend(Routine::Handle waiter);
    template <class Promise>
    bool await_suspend(std::coroutine_handle<Promise> task) {
        return handle.GetEnd().GetEnding().await_suspend(task);
    }
    void await_resume() const noexcept {}
};
inline RoutineEnd operator co_await(RoutineHandle handle) { return RoutineEnd{std::move(handle)}; }

/// Awaiting a task waits for its end and gives its result; throws its error, or TaskCancelled.
template <class T>
struct TaskEnd {
    Task<T> task;
    bool await_ready() const noexcept { return false; }
    bool await_suspend(Routine::Handle waiter) const;
    T await_resume() const { return task.GetResult(); }
};

/// Resumes what waits. Owned by the engine.
class Routines {
public:
    Routines();
    ~Routines();
    Routines(const Routines&) = delete;
    Routines& operator=(const Routines&) = delete;

    /// Throws when there are none.
    static Routines& Get() {
        if (!_current) ThrowMissing();
        return *_current;
    }

    /// Opens a frame: what begins to wait for the next frame from here on waits for the one after this.
    void BeginFrame();
    /// Once a frame: those that wait for the next frame, for a predicate, or for a time that has come.
    void RunFrame();
    void RunFixedStep();

private:
    friend struct Seconds;
    friend struct RealSeconds;
    friend struct NextFrame;
    friend struct NextFixedStep;
    friend struct Until;
    friend struct RoutineEnd;
    template <class T>
    friend struct TaskEnd;
    friend class RoutineHandle;
    friend class RoutineList;

    struct Timed {
        double due;
        RoutineRun* run;
        bool operator<(const Timed& other) const { return due != other.due ? due < other.due : run->turn < other.run->turn; }
    };
    struct Asking {
        RoutineRun* run;
        const std::function<bool()>* predicate;
    };

    [[noreturn]] static void ThrowMissing();
    static RoutineRun* Suspend(Routine::Handle handle);
    static void Resume(RoutineRun* run);
    static void End(RoutineRun* run);
    static void WaitFor(TaskDetail::TaskEnding task, Routine::Handle handle);
    static Task<> ResumeAfter(TaskDetail::TaskEnding task, RoutineHandle routine);
    /// Whether this wait is over.
    static bool Ask(const Asking& wait);
    void Wait(Pile<Timed>& waits, double now, double seconds, Routine::Handle handle);
    template <class Wait>
    static void ResumeAll(Pile<Wait>& waits);
    void RunTimed(Pile<Timed>& waits, double now);

    static inline Routines* _current = nullptr;

    Pile<RoutineRun*> _nextFrame;
    Pile<RoutineRun*> _thisFrame;
    Pile<RoutineRun*> _nextFixedStep;
    Pile<RoutineRun*> _thisFixedStep;
    std::vector<Asking> _asking;
    std::vector<Asking> _asked;
    Pile<Timed> _gameTime;
    Pile<Timed> _realTime;
    Pile<Timed> _due;
    uint64_t _nextTurn = 0;
    Routines* _outer;
};

template <class T>
bool TaskEnd<T>::await_suspend(Routine::Handle waiter) const {
    // A routine that was stopped meanwhile is dropped here.
    if (!task.IsRunning()) return waiter.promise().run->isStopped;
    Routines::WaitFor(task.GetEnding(), waiter);
    return true;
}
