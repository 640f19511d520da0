/*
 * Checks how routines, tasks and timers wait, go on and end. The coroutines of Worker leave their
 * traces in steps and ticks, and the tests run frames in between to see in which one something
 * happens. Routines end when the object of their component is deactivated or destroyed. Tasks end
 * with a result or by cancellation, which reaches whoever awaits them as TaskCancelled. While the
 * engine runs, a result lets the waiting ones go on in a later frame, not inside SetResult.
 */
#include "engine/core/Async.h"
#include "engine/core/Log.h"
#include "engine/core/Timers.h"
#include "tests/support/EngineTest.h"

#include <thread>

namespace {

class Worker : public Component {
public:
    std::vector<double> ticks;
    RoutineHandle handle;
    int steps = 0;

    Routine Tick(double interval) {
        while (true) {
            co_await Seconds(interval);
            ticks.push_back(Time::Now());
        }
    }
    Routine Inner() {
        ++steps;
        co_await NextFrame();
        ++steps;
    }
    Routine Outer() {
        co_await Inner();
        steps += 10;
        co_await Seconds(0.0);
        steps += 100;
    }
    Routine StopMyself() {
        co_await NextFrame();
        // Stopping from inside doesn't cut off the running code: it goes on to the next co_await
        // and isn't resumed there, so steps ends at 5.
        handle.Stop();
        steps = 5;
        co_await NextFrame();
        steps = 6;
    }
    Routine DestroyOwner() {
        co_await NextFrame();
        // Object and component must outlive Destroy until the routine waits again, as steps and
        // GetObject are still used below.
        GetObject().Destroy();
        steps = 7;
        GetObject().SetActive(false);
        steps = 8;
        co_await NextFrame();
        steps = 9;
    }
    Routine Throw() {
        co_await NextFrame();
        throw std::runtime_error("out of candles");
    }
    Routine Guard(RoutineHandle other) {
        struct Stopper {
            RoutineHandle other;
            // Runs when the coroutine is torn down, so another routine is stopped in the midst of
            // this one's ending.
            ~Stopper() { other.Stop(); }
        };
        const Stopper stopper{std::move(other)};
        co_await Seconds(1000.0);
    }
    Routine Await(RoutineHandle other) {
        co_await other;
        steps = 42;
    }

    Routine Receive(Task<int> task) {
        steps = co_await task;
        // Awaiting the same task again gives its result once more: 4 + 4 = 8.
        steps += co_await task;
    }
    Routine Survive(Task<int> task) {
        try {
            co_await task;
        } catch (const TaskCancelled&) {
            steps = 9;
        }
    }

    Task<int> Count(Task<int> number) { co_return co_await number + 1; }
};

class RoutineTest : public EngineTest {
protected:
    Worker& worker = engine.GetScene().MakeObject("worker").AddComponent<Worker>();
};

Task<int> AddOne(Task<int> number) { co_return co_await number + 1; }

Task<int> CountWhenOver(RoutineHandle routine) {
    co_await routine;
    co_return 7;
}

Task<int> TryThreeTimes() {
    int tries = 0;
    while (tries < 3) {
        // Swallows a cancellation and waits anew, so one isn't enough; the third ends the loop.
        try {
            co_await Delay(60.0);
        } catch (const TaskCancelled&) {
            ++tries;
        }
    }
    co_return tries;
}

}

TEST_F(RoutineTest, WaitsFollowGameTime) {
    worker.StartRoutine(worker.Tick(0.1));
    engine.RunFor(1.0);
    ASSERT_EQ(worker.ticks.size(), 10u);
    EXPECT_NEAR(worker.ticks.back(), 1.0, 1e-6);
    Time::SetScale(0.0f);
    engine.RunFor(1.0);
    EXPECT_EQ(worker.ticks.size(), 10u);
    Time::SetScale(2.0f);
    engine.RunFor(1.0);
    // One second at double speed is two seconds of game time, so about 20 ticks join the first 10.
    EXPECT_NEAR(double(worker.ticks.size()), 30.0, 1.0);
}

TEST_F(RoutineTest, AnInnerRoutineEndsIntoTheOuterOneInTheSameStep) {
    worker.StartRoutine(worker.Outer());
    // Starting runs Inner at once up to its wait. The next frame brings steps to 2 and, as Inner
    // ends, Outer adds 10 right away; Seconds(0.0) still waits for another frame.
    EXPECT_EQ(worker.steps, 1);
    engine.RunFrame();
    EXPECT_EQ(worker.steps, 12);
    engine.RunFrame();
    EXPECT_EQ(worker.steps, 112);
}

TEST_F(RoutineTest, StoppingDestroyingAndThrowingFromInsideAreSafe) {
    worker.handle = worker.StartRoutine(worker.StopMyself());
    engine.RunFor(0.1);
    EXPECT_EQ(worker.steps, 5);
    EXPECT_FALSE(worker.handle.IsRunning());

    const Log::Capture log;
    const RoutineHandle throwing = worker.StartRoutine(worker.Throw());
    worker.StartRoutine(worker.Await(throwing));
    engine.RunFor(0.1);
    EXPECT_TRUE(log.Contains("Worker::Routine :: out of candles (worker)"));
    // A routine that ends by an exception still counts as ended, so the one awaiting it goes on.
    EXPECT_EQ(worker.steps, 42);

    const Ref<Worker> ref = &worker;
    worker.StartRoutine(worker.DestroyOwner());
    engine.RunFrame();
    EXPECT_FALSE(ref);
    engine.RunFor(0.1);
}

TEST_F(RoutineTest, ARoutineMayStopAnotherWhileItEndsItself) {
    for (const bool isGuardFirst : {true, false}) {
        const RoutineHandle ticking = worker.StartRoutine(worker.Tick(0.1));
        // A chain: the outer guard stops the inner one, which stops the ticking. It is set off
        // once by Stop and once by deactivation, which ends all three while they stop one another.
        RoutineHandle outer = worker.StartRoutine(worker.Guard(worker.StartRoutine(worker.Guard(ticking))));
        if (isGuardFirst) outer.Stop();
        else worker.GetObject().SetActive(false);
        EXPECT_FALSE(ticking.IsRunning());
        worker.GetObject().SetActive(true);
    }
    engine.RunFor(0.5);
    EXPECT_TRUE(worker.ticks.empty());
}

TEST_F(RoutineTest, DeactivationEndsRoutinesAndDisablingDoesNot) {
    worker.StartRoutine(worker.Tick(0.1));
    worker.SetEnabled(false);
    engine.RunFor(0.25);
    EXPECT_EQ(worker.ticks.size(), 2u);
    worker.GetObject().SetActive(false);
    worker.GetObject().SetActive(true);
    engine.RunFor(0.5);
    EXPECT_EQ(worker.ticks.size(), 2u);
}

TEST_F(RoutineTest, AMomentIsDueInTheFrameThatReachesIt) {
    int due = 0;
    double next = 0.5;
    for (int frame = 0; frame < 3600; ++frame) {
        engine.RunFrame();
        EXPECT_EQ(Time::IsPast(next), Time::IsDue(next) && Time::Now() > next + 0.01);
        if (!Time::IsDue(next)) continue;
        ++due;
        next = Time::Now() + 0.5;
    }
    // 3600 frames are 60 seconds, which hold 120 moments half a second apart, 30 frames each. If
    // rounding made them count one frame late, 31 frames each would give 116.
    EXPECT_EQ(due, 120);
}

TEST_F(RoutineTest, SharedStateBeginsAnewWhereItBegan) {
    static SharedState<double> multiplier{1.5};
    *multiplier = 3.0;
    SharedStateBase::ResetAll();
    EXPECT_EQ(*multiplier, 1.5);
}

TEST_F(RoutineTest, TasksGoOnLaterOnTheirOwnThread) {
    const TaskSource<int> source;
    const Task<int> sum = AddOne(AddOne(source.GetTask()));
    std::thread([&] { source.SetResult(40); }).join();
    EXPECT_FALSE(source.SetResult(1));
    EXPECT_TRUE(sum.IsRunning());
    // Both AddOne steps run in this one frame: 40 + 1 + 1 = 42.
    engine.RunFrame();
    ASSERT_TRUE(sum.IsDone());
    EXPECT_EQ(sum.GetResult(), 42);

    // A frame waits for the pool, so that it matters neither how busy a machine is nor how quick.
    for (const int milliseconds : {0, 50}) {
        const Task<int> pool = AddOne(RunOnPool([&] {
            std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds));
            return 1;
        }));
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        // Whether the work is over after the 10 milliseconds or not, its result must show in the
        // second frame, so for the 50 a frame has to wait.
        engine.RunFrame();
        EXPECT_TRUE(pool.IsRunning());
        engine.RunFrame();
        EXPECT_TRUE(pool.IsDone());
    }
}

TEST_F(RoutineTest, ARoutineAwaitsATaskAndGetsItsResult) {
    const TaskSource<int> source;
    worker.StartRoutine(worker.Receive(source.GetTask()));
    source.SetResult(4);
    EXPECT_EQ(worker.steps, 0);
    engine.RunFrame();
    EXPECT_EQ(worker.steps, 8);

    const Log::Capture log;
    const TaskSource<int> cancelled;
    worker.StartRoutine(worker.Survive(cancelled.GetTask()));
    const RoutineHandle ended = worker.StartRoutine(worker.Receive(cancelled.GetTask()));
    cancelled.Cancel();
    engine.RunFrame();
    EXPECT_EQ(worker.steps, 9);
    EXPECT_FALSE(ended.IsRunning());
    EXPECT_TRUE(log.GetMessages().empty());

    const Task<int> over = CountWhenOver(worker.StartRoutine(worker.Inner()));
    EXPECT_TRUE(over.IsRunning());
    engine.RunFor(0.05);
    EXPECT_EQ(over.GetResult(), 7);
    // A mark: had Receive gone on with the late result, steps would be 1 + 1 = 2.
    worker.steps = 9;

    const TaskSource<int> late;
    worker.StartRoutine(worker.Receive(late.GetTask()));
    worker.GetObject().SetActive(false);
    late.SetResult(1);
    engine.RunFrame();
    EXPECT_EQ(worker.steps, 9);
}

TEST_F(RoutineTest, ATaskEndsWithItsObject) {
    const TaskSource<int> source;
    const Task<int> waiting = AddOne(worker.Count(source.GetTask()));
    worker.GetObject().Destroy();
    engine.RunFrame();
    engine.RunFrame();
    // The source hasn't answered yet. The cancellation comes from the destroyed worker, to which
    // Count belongs, and passes on to AddOne.
    EXPECT_TRUE(waiting.IsCancelled()) << "whatever the inner wait does";
    source.SetResult(1);
    engine.RunFor(0.1);
}

TEST(Tasks, EndWithTheEngine) {
    const TaskSource<int> unanswered;
    // Declared outside the block, so that the tasks can still be asked when the engine is gone.
    Task<int> waiting;
    Task<int> stubborn;
    Task<int> busy;
    {
        Engine engine(Clock::EKind::Virtual);
        waiting = AddOne(unanswered.GetTask());
        stubborn = TryThreeTimes();
        busy = AddOne(RunOnPool([] { return 1; }));
    }
    EXPECT_TRUE(stubborn.IsDone());
    EXPECT_FALSE(busy.IsRunning());
    // An answer that comes too late finds nobody.
    EXPECT_TRUE(waiting.IsRunning());
    unanswered.SetResult(1);
    EXPECT_TRUE(waiting.IsCancelled());
}

TEST_F(RoutineTest, DelaysAreCancelledByTheirToken) {
    const CancelSource cancel;
    const Task<> shortDelay = Delay(0.1, cancel.GetToken());
    const Task<> longDelay = Delay(10.0, cancel.GetToken());
    const Task<> endless = Delay(1000.0);
    cancel.CancelAfter(1.0);
    // Delay and CancelAfter don't follow the scale of game time: they go on at 0, where Seconds
    // stands still.
    Time::SetScale(0.0f);
    engine.RunFor(1.1);
    EXPECT_TRUE(shortDelay.IsDone());
    EXPECT_TRUE(longDelay.IsCancelled());
    EXPECT_TRUE(endless.IsRunning());
}

TEST_F(RoutineTest, ACancelSourceThatDiesCancels) {
    Task<> delay;
    std::optional<CancelSource> copy;
    {
        const CancelSource cancel;
        copy = cancel;
        delay = Delay(10.0, cancel.GetToken());
    }
    engine.RunFrame();
    EXPECT_TRUE(delay.IsRunning());
    // This was the last copy; the death of the source it was copied from had cancelled nothing.
    copy.reset();
    engine.RunFrame();
    EXPECT_TRUE(delay.IsCancelled());
}

TEST_F(RoutineTest, ATimerThatIsAlwaysLateHoldsNobodyUp) {
    int calls = 0;
    std::function<void()> again = [&] {
        ++calls;
        Timers::Get().Call(-1.0, again);
    };
    again();
    const Task<> delay = Delay(0.05);
    engine.RunFor(0.1);
    // One call by hand and one in each of the six frames. A timer that is late already when it is
    // set waits for the next frame; otherwise the first frame would never end.
    EXPECT_EQ(calls, 7);
    EXPECT_TRUE(delay.IsDone());
}
