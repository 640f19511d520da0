/*
 * Checks that logging doesn't block while standard error is a full pipe, and that what arrives
 * later consists of whole lines.
 */
#include "engine/core/Log.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <array>
#include <future>
#include <string>

static std::string ReadToItsEnd(int file) {
    std::string text;
    std::array<char, 65536> bytes;
    for (ssize_t count; (count = read(file, bytes.data(), bytes.size())) > 0;) text.append(bytes.data(), static_cast<size_t>(count));
    close(file);
    return text;
}

TEST(Log, APipeThatNobodyReadsHoldsUpNothing) {
    int ends[2];
    ASSERT_EQ(pipe(ends), 0);
    const int usual = dup(STDERR_FILENO);
    dup2(ends[1], STDERR_FILENO);
    close(ends[1]);
    Log::SetMostPerMinute(10'000);
    // Ends the process if the loop gets stuck: ten million bytes are far more than a pipe holds.
    alarm(10);
    const std::string line(1'000, 'a');
    for (int i = 0; i < 10'000; ++i) Log::Info(line);
    alarm(0);
    // Then somebody does.
    std::future<std::string> read = std::async(std::launch::async, ReadToItsEnd, ends[0]);
    Log::SetMostPerMinute(0);
    // Closes the last writing end, without which the reader would never see the end.
    dup2(usual, STDERR_FILENO);
    close(usual);
    const std::string text = read.get();
    EXPECT_GT(text.size(), 500'000u);
    EXPECT_EQ(text.size() % (line.size() + 1), 0u) << "lines stay whole";
}
