#include "engine/core/Log.h"

#include <gtest/gtest.h>
#include <unistd.h>

TEST(Log, APipeThatNobodyReadsHoldsUpNothing) {
    int ends[2];
    ASSERT_EQ(pipe(ends), 0);
    const int usual = dup(STDERR_FILENO);
    dup2(ends[1], STDERR_FILENO);
    Log::SetMostPerMinute(10'000);
    alarm(10);
    for (int i = 0; i < 10'000; ++i) Log::Info("Sooner or later it is full.");
    alarm(0);
    Log::SetMostPerMinute(0);
    dup2(usual, STDERR_FILENO);
    for (const int file : {usual, ends[0], ends[1]}) close(file);
}
