/*
 * Checks the order in which Pieces calls its parts. Each Witness writes its calls to one shared
 * log, which is compared as a whole: loading follows the order of adding, activation leaves the
 * piece named in ActivateLast to the end, and destruction runs backwards.
 */
#include "state/Pieces.h"

#include <gtest/gtest.h>

#include <string>
#include <tuple>

namespace {

/// Writes down what happens to it.
template <char Name>
struct Witness {
    std::string& log;

    explicit Witness(std::string& log) : log(log) {}
    ~Witness() { Write("gone"); }
    void LoadPersistentDataNew(int data) { Write("loaded " + std::to_string(data)); }
    void Activate() { Write("active"); }
    // Stores the character code of the letter, so a piece that is bound to the wrong field shows
    // up in the state.
    void UpdatePersistentDataNew(int& data) const { data = Name; }

    void Write(const std::string& what) const { log += std::string(1, Name) + " " + what + ", "; }
};

struct State {
    int a = 1;
    int b = 2;
    int c = 3;
};

}

TEST(PiecesTest, EachHasItsTurn) {
    std::string log;
    State state;
    {
        // The pieces live in an inner scope so that their destructors have written to the log
        // before it is compared.
        Pieces<State> pieces;
        pieces.Add<Witness<'a'>>(&State::a, log);
        // A field may also be given by a function. It must return a reference, or the update would
        // write to a copy.
        pieces.Add<Witness<'b'>>([](auto& state) -> auto& { return state.b; }, log);
        pieces.Add<Witness<'c'>>(&State::c, log);
        pieces.ActivateLast<Witness<'a'>>();
        pieces.LoadPersistentDataNew(state);
        pieces.Activate();
        pieces.Get<Witness<'b'>>().Write("found");
        EXPECT_THROW(pieces.Get<Witness<'d'>>(), std::logic_error);
        EXPECT_THROW(pieces.ActivateLast<Witness<'d'>>(), std::logic_error);
        pieces.UpdatePersistentDataNew(state);
    }
    EXPECT_EQ(log, "a loaded 1, b loaded 2, c loaded 3, b active, c active, a active, b found, c gone, b gone, a gone, ");
    EXPECT_EQ(std::tuple(state.a, state.b, state.c), std::tuple('a', 'b', 'c'));
}
