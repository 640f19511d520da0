/*
 * Counts how often scheduled actions run while the engine's clock is moved on: each midnight,
 * after each interval, or once at a moment or after a time. Tests that depend on the date first
 * set zone and clock through LocalTime, and only then schedule. Repeating ones take a cancel
 * token, after which runs must stand still. Large single frames stand for days going by.
 */
#include "framework/Scheduler.h"
#include "records/values/TimeUtils.h"
#include "tests/framework/LocalTime.h"
#include "tests/support/EngineTest.h"

class SchedulerTest : public EngineTest {
protected:
    int runs = 0;
    Scheduler::Action count = [this] { ++runs; };
    CancelSource cancel;
};

TEST_F(SchedulerTest, MidnightComesOnceADay) {
    const struct {
        const char* zone;
        DateTime evening;
    } cases[] = {
        {"KST-9", DateTime(2024, 5, 5, 23, 59, 59)},
        // The day that follows has 23 hours, or 25.
        {"CET-1CEST,M3.5.0,M10.5.0/3", DateTime(2024, 3, 30, 23, 59, 59)},
        {"CET-1CEST,M3.5.0,M10.5.0/3", DateTime(2024, 10, 26, 23, 59, 59)},
    };
    for (const auto& [zone, evening] : cases) {
        // Begins 10 ms before midnight, so the first second crosses it, while scheduling alone
        // must run nothing.
        const LocalTime time(engine.GetClock(), zone, evening.AddSeconds(0.99));
        runs = 0;
        CancelSource end;
        Scheduler::ScheduleEveryDayAsync(count, end.GetToken());
        EXPECT_EQ(runs, 0);
        engine.RunFor(1.0);
        EXPECT_EQ(runs, 1) << zone;

        while (TimeUtils::Now() < evening.AddDays(1)) engine.RunFrame(1.0);
        EXPECT_EQ(runs, 1) << zone;
        engine.RunFor(2.0);
        EXPECT_EQ(runs, 2) << zone;
        end.Cancel();
        engine.RunFrame(2 * 86'400.0);
        engine.RunFor(1.0);
        EXPECT_EQ(runs, 2) << zone;
    }
}

TEST_F(SchedulerTest, AMachineThatSleptNoticesTheNewDayWithinAMinute) {
    const LocalTime time(engine.GetClock(), "KST-9", DateTime(2024, 5, 5, 22));
    Scheduler::ScheduleEveryDayAsync(count, cancel.GetToken());
    engine.RunFor(1.0);
    // The clock went on, the timers didn't.
    engine.GetClock().SetUnixMilliseconds(Time::GetUnixMilliseconds() + 8 * 3'600'000);
    for (int i = 0; i < 62; ++i) engine.RunFrame(1.0);
    EXPECT_EQ(runs, 1);
}

TEST_F(SchedulerTest, LoopsRunAfterEachInterval) {
    const Task<> loop = Scheduler::ScheduleLoopAsync(1000, count, cancel.GetToken());
    engine.RunFor(0.9);
    // The first run comes after a whole interval, not at the start: none at 0.9 s, one at 1.1 s,
    // three at 3.1 s.
    EXPECT_EQ(runs, 0);
    engine.RunFor(0.2);
    EXPECT_EQ(runs, 1);
    engine.RunFor(2.0);
    EXPECT_EQ(runs, 3);
    cancel.Cancel();
    engine.RunFor(3.0);
    EXPECT_EQ(runs, 3);
    EXPECT_TRUE(loop.IsCancelled());
}

TEST_F(SchedulerTest, NothingRunsAfterTheCancelWheneverThatComes) {
    // Moves the cancel through different points of the 100 ms interval, so that one just before or
    // after a run is met too.
    for (int frames = 4; frames < 12; ++frames) {
        runs = 0;
        const CancelSource end;
        Scheduler::ScheduleLoopAsync(100, count, end.GetToken());
        for (int i = 0; i < frames; ++i) engine.RunFrame();
        end.Cancel();
        const int before = runs;
        engine.RunFor(0.5);
        EXPECT_EQ(runs, before) << frames;
    }
}

TEST_F(SchedulerTest, AnActionThatThrowsEndsItsLoop) {
    const Log::Capture log;
    const auto fail = [this] {
        // One second has time for more than three runs, so the count shows that the loop has
        // ended. The error goes to the log and does not come out of RunFor.
        if (++runs == 3) throw std::runtime_error("the bell is broken");
    };
    Scheduler::ScheduleLoopAsync(100, fail, cancel.GetToken());
    engine.RunFor(1.0);
    EXPECT_EQ(runs, 3);
    EXPECT_TRUE(log.Contains("the bell is broken"));
}

TEST_F(SchedulerTest, OnceAtAMomentOrAfterATime) {
    const LocalTime time(engine.GetClock(), "KST-9", DateTime(2024, 5, 5, 12));
    // Hours, minutes and seconds; with no time to wait, the action runs within the call. The next
    // one waits 90 s: not yet after 89, but after 2 more.
    Scheduler::ScheduleAsync(0.0, 0.0, 0.0, count);
    EXPECT_EQ(runs, 1);
    Scheduler::ScheduleAsync(0.0, 1.0, 30.0, count);
    // Months ahead: more milliseconds than 32 bits hold.
    Scheduler::ScheduleAsync(DateTime(2024, 9, 5, 12), count);
    engine.RunFrame(89.0);
    engine.RunFrame();
    EXPECT_EQ(runs, 1);
    engine.RunFrame(2.0);
    engine.RunFrame();
    EXPECT_EQ(runs, 2);
    engine.RunFrame(122 * 86'400.0);
    engine.RunFrame();
    EXPECT_EQ(runs, 2);
    engine.RunFrame(86'400.0);
    engine.RunFrame();
    EXPECT_EQ(runs, 3);

    // Midnight of that day lies before the clock's time. The error waits in the task until
    // GetResult, and the action does not run.
    EXPECT_THROW(Scheduler::ScheduleAsync(DateTime(2024, 5, 5), count).GetResult(), std::invalid_argument);
    EXPECT_EQ(runs, 3);
}
