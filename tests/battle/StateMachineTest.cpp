/*
 * Checks in which order a state machine leaves, enters and ticks its states, by letting them write
 * into one shared diary.
 */
#include "battle/ai/StateMachine.h"

#include <gtest/gtest.h>

#include <string>

/// Writes down what happens to it.
class WritingState final : public State<std::string> {
public:
    WritingState(std::string& diary, char name) : State(diary), _name(name) {}
    void EnterState() override { _obj += std::string("+") + _name; }
    void ExitState() override { _obj += std::string("-") + _name; }
    void Tick() override { _obj += _name; }

private:
    char _name;
};

TEST(StateMachineTest, LeavesEntersAndTicksInOneFrame) {
    std::string diary;
    int wish = NoTransition;
    StateMachineT<std::string> machine;
    auto& a = machine.AddState<WritingState>(diary, 'a');
    machine.AddState<WritingState>(diary, 'b');
    a.AddStateTransition([&](std::string&) { return wish; });
    // It throws if it is asked after the first transition has already chosen, so the first answer
    // must end the search.
    a.AddStateTransition([&](std::string&) { return wish == NoTransition ? NoTransition : throw "the first one had its way"; });
    const auto expect = [&](const char* expected) {
        EXPECT_EQ(diary, expected);
        diary.clear();
    };
    machine.Activate();
    machine.Tick();
    expect("+aa");
    wish = 0;
    machine.Tick();
    // A state may follow itself, and is then left and entered again.
    expect("-a+aa");
    wish = 7;
    // The failed change writes nothing, and a stays current, as the next expectation shows.
    EXPECT_THROW(machine.Tick(), std::out_of_range);
    wish = 1;
    machine.Tick();
    machine.Tick();
    expect("-a+bbb");
    // Starting again enters the first state without leaving b.
    machine.Activate();
    expect("+a");
}
