/*
 * Checks how work from other threads meets the frames of the main thread, both when it is posted
 * and when a frame has to wait for it.
 */
#include "engine/core/Async.h"
#include "engine/core/Timers.h"
#include "tests/support/EngineTest.h"

#include <chrono>
#include <thread>

using TaskQueueTest = EngineTest;

TEST_F(TaskQueueTest, OtherThreadsAreHeardAtTheBeginningOfAFrame) {
    const std::shared_ptr<TaskQueue> mainThread = TaskQueue::GetCurrent();
    int64_t heard = 0;
    // The join makes sure that the task is posted before the timer's callback returns.
    Timers::Get().Call(0.0, [&] { std::thread([&] { mainThread->Post([&] { heard = Time::GetFrame(); }); }).join(); });
    engine.RunFor(0.1);
    EXPECT_EQ(heard, 2);
}

TEST_F(TaskQueueTest, AVirtualFrameWaitsForWhatIsOnItsWay) {
    std::atomic<bool> hasArrived = false;
    // The hop is made before the thread starts, so the frame can't slip through before the thread
    // gets going.
    std::thread slow([&, hop = std::make_unique<PendingHop>()]() mutable {
        std::this_thread::sleep_for(std::chrono::milliseconds(60));
        hasArrived = true;
        hop.reset();
    });
    engine.RunFrame();
    EXPECT_TRUE(hasArrived);
    slow.join();

    std::atomic<bool> hasUnread = true;
    const HopSource source([&] { return hasUnread.load(); });
    std::thread reader([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(60));
        // Taken before hasUnread is cleared, so that there is no moment in which nothing holds the
        // frame back.
        const PendingHop hop;
        hasUnread = false;
        std::this_thread::sleep_for(std::chrono::milliseconds(60));
        hasArrived = false;
    });
    engine.RunFrame();
    EXPECT_FALSE(hasArrived);
    reader.join();
}
