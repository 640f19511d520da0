/*
 * Lets real time pass before several frames are run in one go, and checks that they divide it
 * among themselves.
 */
#include "engine/Engine.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

TEST(FramesTest, ThoseInARowShareTheTimeThatHasPassed) {
    Engine engine(Clock::EKind::Real);
    engine.RunFrame();
    std::vector<float> lengths;
    engine.SetDrawing([&] { lengths.push_back(Time::RealDelta()); });
    const double start = Time::RealNow();
    std::this_thread::sleep_for(std::chrono::milliseconds(60));
    engine.RunFrames(3);
    ASSERT_EQ(lengths.size(), 3u);
    // 60 milliseconds make 20 for each of three frames, less a little for rounding.
    for (const float length : lengths) EXPECT_GE(length, 0.019f);
    EXPECT_GE(Time::RealNow(), start + 0.06) << "and leave none";
}
