/*
 * Changes an event's handlers while it is being raised, by adding, removing, throwing and even
 * destroying the event, and reads from a string of letters who was called.
 */
#include "engine/core/Event.h"

#include <gtest/gtest.h>

#include <memory>
#include <string>

TEST(Event, HandlersMayChangeWhoIsCalled) {
    auto event = std::make_unique<Event<int>>();
    std::string calls;
    Subscription second;
    Subscription late;
    const Subscription first = event->Add([&](int round) {
        calls += 'a';
        if (round == 2) second.Reset();
        if (round == 1) late = event->Add([&](int) { calls += 'd'; });
    });
    second = event->Add([&](int) { calls += 'b'; });
    // It throws in every round, yet the "d" after it in the second shows that later handlers still
    // get their turn.
    const Subscription failing = event->Add([&](int) {
        calls += 'c';
        throw std::runtime_error("a handler fails");
    });
    const Log::Capture log;

    (*event)(1);
    EXPECT_EQ(std::exchange(calls, ""), "abc") << "what is added meanwhile is called from the next time on";
    (*event)(2);
    EXPECT_EQ(std::exchange(calls, ""), "acd") << "what is removed meanwhile isn't called any more";

    // Whoever raises the event may be gone before the last has heard of it.
    late = event->Add([&](int round) {
        calls += 'e';
        if (round == 3) event = nullptr;
    });
    // Added after the handler that destroys the event, and still called.
    const Subscription last = event->Add([&](int) { calls += 'f'; });
    (*event)(3);
    EXPECT_EQ(calls, "acef");
}
