#include "engine/core/Log.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdlib>
#include <string>
#include <utility>

using Ends = std::pair<int, int>;

static Ends OpenPipe() {
    int ends[2];
    return pipe(ends) == 0 ? Ends(ends[0], ends[1]) : Ends(-1, -1);
}

static Ends OpenTerminal() {
    const int screen = posix_openpt(O_RDWR | O_NOCTTY);
    grantpt(screen);
    unlockpt(screen);
    return {screen, open(ptsname(screen), O_RDWR | O_NOCTTY)};
}

TEST(Log, WhatNobodyReadsHoldsUpNothing) {
    for (const auto& [reader, writer] : {OpenPipe(), OpenTerminal()}) {
        const int usual = dup(STDERR_FILENO);
        dup2(writer, STDERR_FILENO);
        Log::SetMostPerMinute(10'000);
        alarm(10);
        for (int i = 0; i < 10'000; ++i) Log::Info("Sooner or later it is full.");
        const std::string answer(1'000'000, 'a');
        const size_t written = Log::WriteWhatFits(writer, answer);
        alarm(0);
        EXPECT_LT(written, answer.size());
        Log::SetMostPerMinute(0);
        dup2(usual, STDERR_FILENO);
        for (const int file : {usual, reader, writer}) close(file);
    }
}
