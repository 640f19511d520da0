#include "engine/scene/Routine.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/scene/Component.h"

#include <algorithm>
#include <array>
#include <new>
#include <span>
#include <stdexcept>

Routines::Routines() : _outer(std::exchange(_current, this)) {}

Routines::~Routines() {
    for (auto* waits : {&_nextFrame, &_thisFrame, &_nextFixedStep, &_thisFixedStep}) {
        for (RoutineRun* run : waits->Get()) run->Release();
    }
    for (auto* waits : {&_gameTime, &_realTime}) {
        for (const Timed& wait : waits->Get()) wait.run->Release();
    }
    for (const Asking& wait : _asking) wait.run->Release();
    _current = _outer;
}

void Routines::ThrowMissing() { throw std::logic_error("Routines :: there are none"); }

// ---- the life of a run

RoutineRun* Routines::Suspend(Routine::Handle handle) {
    RoutineRun* run = handle.promise().run;
    run->leaf = handle;
    run->AddReference();
    return run;
}

// Takes over the reference of the wait that has ended.
void Routines::Resume(RoutineRun* run) {
    if (run->root) {
        run->isExecuting = true;
        run->leaf.resume();
        run->isExecuting = false;
        if (run->isStopped || run->root.done()) End(run);
    }
    run->Release();
}

void Routines::End(RoutineRun* run) {
    const auto root = Routine::Handle::from_address(run->root.address());
    const bool isDone = root.done();
    if (isDone && root.promise().error) {
        try {
            std::rethrow_exception(root.promise().error);
        } catch (const TaskCancelled&) {
            // It ends with the task that it waited for.
        } catch (...) {
            if (run->owner) run->owner->LogHookError("Routine");
            else Log::CaughtError("Routine");
        }
    }
    run->root = nullptr;
    if (run->previousLink) {
        *run->previousLink = run->next;
        if (run->next) run->next->previousLink = run->previousLink;
        run->previousLink = nullptr;
    }
    root.destroy();
    if (run->ended) run->ended->SetResult();
    while (RoutineRun* waiter = run->firstWaiter) {
        run->firstWaiter = std::exchange(waiter->nextWaiter, nullptr);
        // After an end of its own the waiter goes on in the same step; after a stop, which may come from
        // anywhere, only in the next frame.
        if (isDone) Resume(waiter);
        else Get()._nextFrame.Add(waiter);
    }
    run->Release();
}

void RoutineHandle::Stop() {
    if (!IsRunning()) return;
    if (_run->isExecuting) _run->isStopped = true;
    else Routines::End(_run);
}

Task<> RoutineHandle::GetEnd() const {
    if (!IsRunning()) {
        const TaskSource<> over;
        over.SetResult();
        return over.GetTask();
    }
    if (!_run->ended) _run->ended = std::make_unique<TaskSource<>>();
    return _run->ended->GetTask();
}

RoutineHandle RoutineList::Start(Routine routine, const Component& owner) {
    auto* run = new RoutineRun;
    run->owner = &owner;
    run->root = run->leaf = routine._handle;
    routine._handle.promise().run = run;
    routine._handle = nullptr;
    run->AddReference();
    run->next = _first;
    run->previousLink = &_first;
    if (_first) _first->previousLink = &run->next;
    _first = run;

    RoutineHandle handle(run);
    run->AddReference();
    Routines::Resume(run);
    return handle;
}

void RoutineList::StopAll() {
    // Ending one may end or start others, so the search begins anew after each.
    while (true) {
        RoutineRun* run = _first;
        while (run && run->isExecuting) {
            run->isStopped = true;
            run = run->next;
        }
        if (!run) break;
        Routines::End(run);
    }
}

RoutineList::~RoutineList() {
    StopAll();
    for (RoutineRun* run = _first; run; run = run->next) {
        run->previousLink = nullptr;
        run->owner = nullptr;
    }
}

// ---- awaiting

std::coroutine_handle<> Routine::await_suspend(Handle outer) noexcept {
    promise_type& promise = _handle.promise();
    promise.run = outer.promise().run;
    promise.outer = outer;
    return _handle;
}

std::coroutine_handle<> Routine::FinalWait::await_suspend(Handle handle) const noexcept {
    const promise_type& promise = handle.promise();
    return promise.outer ? promise.outer : std::noop_coroutine();
}

void Seconds::await_suspend(Routine::Handle handle) const {
    Routines& routines = Routines::Get();
    routines.Wait(routines._gameTime, Time::Now(), seconds, handle);
}

void RealSeconds::await_suspend(Routine::Handle handle) const {
    Routines& routines = Routines::Get();
    routines.Wait(routines._realTime, Time::RealNow(), seconds, handle);
}

void NextFrame::await_suspend(Routine::Handle handle) const { Routines::Get()._nextFrame.Add(Routines::Suspend(handle)); }

void NextFixedStep::await_suspend(Routine::Handle handle) const {
    Routines::Get()._nextFixedStep.Add(Routines::Suspend(handle));
}

// These two may be over before they begin; then they don't wait, unless the routine was stopped meanwhile.
bool Until::await_suspend(Routine::Handle handle) {
    if (predicate() && !handle.promise().run->isStopped) return false;
    Routines::Get()._asking.push_back({Routines::Suspend(handle), &predicate});
    return true;
}

bool RoutineEnd::await_suspend(Routine::Handle waiter) {
    if (!handle.IsRunning()) return waiter.promise().run->isStopped;
    RoutineRun** last = &handle._run->firstWaiter;
    while (*last) last = &(*last)->nextWaiter;
    *last = Routines::Suspend(waiter);
    return true;
}

void Routines::WaitFor(TaskDetail::TaskEnding task, Routine::Handle handle) {
    RoutineRun* run = Suspend(handle);
    const RoutineHandle routine(run);
    run->Release();
    ResumeAfter(std::move(task), routine);
}

Task<> Routines::ResumeAfter(TaskDetail::TaskEnding task, RoutineHandle routine) {
    co_await task;
    routine._run->AddReference();
    Resume(routine._run);
}

void Routines::Wait(Pile<Timed>& waits, double now, double seconds, Routine::Handle handle) {
    RoutineRun* run = Suspend(handle);
    if (!(seconds > Time::Grace)) {
        _nextFrame.Add(run);
        return;
    }
    run->turn = _nextTurn++;
    waits.Add({now + seconds, run});
}

// ---- frames

void Routines::BeginFrame() { std::swap(_thisFrame, _nextFrame); }

static RoutineRun* GetRun(RoutineRun* run) { return run; }
static RoutineRun* GetRun(const auto& wait) { return wait.run; }

// Thousands of routines lie scattered in memory: while one runs, the next are already being fetched.
template <class Wait>
void Routines::ResumeAll(Pile<Wait>& waits) {
    const std::span<Wait> all = waits.Get();
    for (size_t i = 0; i < all.size(); ++i) {
        if (i + 8 < all.size()) __builtin_prefetch(GetRun(all[i + 8]));
        if (i + 4 < all.size()) {
            const auto* frame = static_cast<const char*>(GetRun(all[i + 4])->leaf.address());
            __builtin_prefetch(frame);
            __builtin_prefetch(frame + 64);
        }
        Resume(GetRun(all[i]));
    }
    waits.Clear();
}

void Routines::RunFrame() {
    ResumeAll(_thisFrame);
    RunTimed(_gameTime, Time::Now());
    RunTimed(_realTime, Time::RealNow());

    _asked.swap(_asking);
    for (const Asking& wait : _asked) {
        if (Ask(wait)) Resume(wait.run);
        else _asking.push_back(wait);
    }
    _asked.clear();
}

bool Routines::Ask(const Asking& wait) {
    if (!wait.run->root) return true;
    // The predicate lies in the routine's own frame, and may stop the routine.
    wait.run->isExecuting = true;
    bool isOver = false;
    try {
        isOver = (*wait.predicate)();
    } catch (...) {
        // Whoever waits for something that can't be asked for waits no longer.
        Log::CaughtError("Until");
        wait.run->isStopped = true;
    }
    wait.run->isExecuting = false;
    if (wait.run->isStopped) End(wait.run);
    return isOver || !wait.run->root;
}

void Routines::RunFixedStep() {
    std::swap(_thisFixedStep, _nextFixedStep);
    ResumeAll(_thisFixedStep);
}

void Routines::RunTimed(Pile<Timed>& waits, double now) {
    // Looking at all of them is cheaper than keeping them in order: thousands pass by in a few microseconds.
    size_t kept = 0;
    double latest = 0.0;
    bool isInOrder = true;
    for (const Timed& wait : waits.Get()) {
        if (wait.due > now + Time::Grace) {
            waits.Get()[kept++] = wait;
            continue;
        }
        _due.Add(wait);
        isInOrder = isInOrder && wait.due >= latest;
        latest = wait.due;
    }
    waits.Shorten(kept);
    if (!isInOrder) std::sort(_due.Get().begin(), _due.Get().end());
    ResumeAll(_due);
}

// ---- memory

// Routines come and go all the time; what they stood in is kept by size and used again. It lies side by side, in whole
// lines of memory, so that thousands of them pass by quickly.
static constexpr size_t Line = 64;
static constexpr size_t MostLines = 32;
static constexpr size_t BlocksAtOnce = 64;

// The sanitizer shall see each of them end.
#if __has_feature(address_sanitizer)
static constexpr bool KeepsBlocks = false;
#else
static constexpr bool KeepsBlocks = true;
#endif

static std::array<void*, MostLines> freeBlocks{};

static void KeepBlock(void* memory, size_t lines) { *static_cast<void**>(memory) = std::exchange(freeBlocks[lines], memory); }

static void* TakeBlock(size_t size) {
    const size_t lines = (size + Line - 1) / Line;
    if (!KeepsBlocks || lines >= MostLines) return ::operator new(size);
    if (!freeBlocks[lines]) {
        auto* blocks = static_cast<char*>(::operator new(BlocksAtOnce * lines * Line, std::align_val_t(Line)));
        for (size_t i = BlocksAtOnce; i-- > 0;) KeepBlock(blocks + i * lines * Line, lines);
    }
    void* block = freeBlocks[lines];
    freeBlocks[lines] = *static_cast<void**>(block);
    return block;
}

static void GiveBlock(void* memory, size_t size) {
    const size_t lines = (size + Line - 1) / Line;
    if (!KeepsBlocks || lines >= MostLines) ::operator delete(memory);
    else KeepBlock(memory, lines);
}

void* RoutineRun::operator new(size_t size) { return TakeBlock(size); }
void RoutineRun::operator delete(void* memory, size_t size) { GiveBlock(memory, size); }
void* Routine::promise_type::operator new(size_t size) { return TakeBlock(size); }
void Routine::promise_type::operator delete(void* memory, size_t size) { GiveBlock(memory, size); }
