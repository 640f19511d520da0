/*
 * Feeds input in at two levels and checks what comes out. The first tests push finished events
 * into the engine's input; the others queue events with SDL, as the system would, and so also
 * cover their translation. In both cases a frame has to run before anything is handed out, and a
 * subscribed handler turns each event into a short line for comparison. Handlers may take an
 * event, which keeps it from the game.
 */
#include "engine/input/Input.h"
#include "engine/render/Window.h"
#include "tests/support/EngineTest.h"

#include <SDL2/SDL.h>
#include <fmt/format.h>

#include <cstdlib>
#include <memory>

namespace {

/// Writes down every event in a short form: "PointerDown0", "KeyDown:Enter", "Text:가".
class InputTest : public EngineTest {
protected:
    InputTest() {
        _subscription = engine.GetInput().GetEvent().Add([this](InputEvent& event) {
            if (event.kind == EInput::Resized) return;
            std::string line(EnumName(event.kind));
            // Relies on the order of EInput, where the kinds that have a pointer come first and
            // PointerCancel is the last of them.
            if (event.kind <= EInput::PointerCancel) line += std::to_string(event.pointer);
            if (event.key != EKey::None) line += ":" + std::string(EnumName(event.key));
            if (!event.text.empty()) line += ":" + event.text;
            _log.push_back(line);
        });
    }

    std::vector<std::string> RunFrame() {
        engine.RunFrame();
        return std::exchange(_log, {});
    }

private:
    // Declared before the subscription and so destroyed after it, since the handler writes here.
    std::vector<std::string> _log;
    Subscription _subscription;
};

/// With a window of the system, though none that is shown.
class SystemInputTest : public InputTest {
protected:
    SystemInputTest() {
        // SDL reads this when its video part starts, so it has to be set before the window is
        // made.
        setenv("SDL_VIDEODRIVER", "dummy", 1);
        _window = std::make_unique<Window>("Test", 540, 960, Window::EKind::Visible);
        // Uses up the events that opening the window causes, so each test starts with an empty
        // log.
        RunFrame();
    }

    static void Report(SDL_Event event) { SDL_PushEvent(&event); }
    static void ReportFinger(uint32_t type, int64_t finger, float x, float y) {
        SDL_Event event{};
        event.tfinger = {.type = type, .fingerId = finger, .x = x, .y = y};
        Report(event);
    }
    static void ReportKey(uint32_t type, SDL_Keycode key) {
        SDL_Event event{};
        event.key.type = type;
        event.key.keysym.sym = key;
        Report(event);
    }
    static void ReportText(uint32_t type, const char* text) {
        SDL_Event event{};
        event.type = type;
        // The two kinds of event keep their text in different members, each cut to the room it
        // has.
        if (type == SDL_TEXTINPUT) SDL_strlcpy(event.text.text, text, sizeof event.text.text);
        else SDL_strlcpy(event.edit.text, text, sizeof event.edit.text);
        Report(event);
    }

private:
    std::unique_ptr<Window> _window;
};

using Lines = std::vector<std::string>;

}

TEST_F(InputTest, TheGameGetsWhatTheInterfaceLeaves) {
    Input& input = engine.GetInput();
    // Takes Escape and a wheel turned up by more than 1. F1 and the wheel turned down go on to the
    // game.
    const Subscription interface = input.GetEvent().Add([](InputEvent& event) { event.isTaken = event.key == EKey::Escape || event.scroll.y > 1.0f; });
    input.Push({.kind = EInput::KeyDown, .key = EKey::Escape});
    input.Push({.kind = EInput::KeyDown, .key = EKey::F1});
    input.Push({.kind = EInput::Wheel, .scroll = {0.0f, 2.0f}});
    input.Push({.kind = EInput::Wheel, .scroll = {0.0f, -1.0f}});
    engine.RunFrame();
    EXPECT_FALSE(input.WasPressed(EKey::Escape));
    EXPECT_TRUE(input.WasPressed(EKey::F1));
    EXPECT_FLOAT_EQ(input.GetWheel(), -1.0f);

    // A repeated key counts as held but not as pressed anew. The wheel is back at 0 because it
    // holds the turns of one frame only.
    input.Push({.kind = EInput::KeyDown, .key = EKey::F1, .isRepeat = true});
    engine.RunFrame();
    EXPECT_FALSE(input.WasPressed(EKey::F1));
    EXPECT_TRUE(input.IsHeld(EKey::F1));
    EXPECT_FLOAT_EQ(input.GetWheel(), 0.0f);
}

TEST_F(InputTest, APressThatTheSystemTakesAwayEndsOnce) {
    Input& input = engine.GetInput();
    input.Push({.kind = EInput::PointerDown, .position = {10.0f, 20.0f}});
    input.Push({.kind = EInput::FocusLost});
    input.Push({.kind = EInput::PointerUp});
    // Losing the focus cancels the press first, so the release that follows has nothing left to
    // end and isn't reported.
    EXPECT_EQ(RunFrame(), (Lines{"PointerDown0", "PointerCancel0", "FocusLost"}));
    EXPECT_FALSE(input.GetPointers()[0].isDown);
    // The press began and ended within one frame, and both stay visible until the next.
    EXPECT_TRUE(input.GetPointers()[0].wentDown && input.GetPointers()[0].wentUp);
}

TEST_F(InputTest, ClosingTheWindowEndsTheGameUnlessSomebodyTakesIt) {
    // Takes whatever comes, as a question about leaving would, until it is reset below.
    Subscription question = engine.GetInput().GetEvent().Add([](InputEvent& event) { event.isTaken = true; });
    engine.GetInput().Push({.kind = EInput::Closed});
    engine.RunFrame();
    EXPECT_FALSE(engine.IsQuitting());
    question.Reset();
    engine.GetInput().Push({.kind = EInput::Closed});
    engine.RunFrame();
    EXPECT_TRUE(engine.IsQuitting());
}

TEST_F(SystemInputTest, FingersAndMouseTakeOnePath) {
    SDL_Event button{};
    button.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 7, .y = 8};
    Report(button);
    ReportFinger(SDL_FINGERDOWN, 77, 0.5f, 0.25f);
    ReportFinger(SDL_FINGERDOWN, 0, 0.1f, 0.1f);
    ReportFinger(SDL_FINGERMOTION, 0, 0.2f, 0.2f);
    ReportFinger(SDL_FINGERMOTION, 0, 0.3f, 0.3f);
    ReportFinger(SDL_FINGERUP, 77, 0.5f, 0.25f);
    // The mouse is pointer 0, and fingers get the lowest free number from 1 on, whatever the
    // system calls them, even 0. The two movements of one finger within a frame become one.
    EXPECT_EQ(RunFrame(), (Lines{"PointerDown0", "PointerDown1", "PointerDown2", "PointerMove2", "PointerUp1"}));

    const std::vector<Input::Pointer>& pointers = engine.GetInput().GetPointers();
    ASSERT_EQ(pointers.size(), 3u);
    EXPECT_EQ(pointers[0].position, Vec2(7.0f, 8.0f));
    // Fingers come as fractions of the window, here of 540 by 960: half the width is 270 and a
    // quarter of the height 240.
    EXPECT_EQ(pointers[1].position, Vec2(270.0f, 240.0f));
    // The last position counts: 0.3 * 540 = 162.
    EXPECT_NEAR(pointers[2].position.x, 162.0f, 0.01f);

    // The first finger's number is free again.
    ReportFinger(SDL_FINGERDOWN, 78, 0.5f, 0.5f);
    // Finger 77 was lifted and freed number 1, while number 2 is still down.
    EXPECT_EQ(RunFrame(), Lines{"PointerDown1"});
}

TEST_F(SystemInputTest, KeysWaitForTheSyllableThatTheyEnd) {
    ReportText(SDL_TEXTEDITING, "하");
    ReportKey(SDL_KEYDOWN, SDLK_BACKSPACE);
    EXPECT_EQ(RunFrame(), Lines{"Composition:하"}) << "deletes a letter of the syllable, not of the text";

    ReportKey(SDL_KEYDOWN, SDLK_RETURN);
    ReportText(SDL_TEXTINPUT, "하");
    ReportText(SDL_TEXTEDITING, "");
    // Enter came first but is handed out last. Otherwise whoever acts on it would see the text
    // without its final syllable.
    EXPECT_EQ(RunFrame(), (Lines{"Text:하", "Composition", "KeyDown:Enter"}));

    // The back key of a phone arrives as Escape, so the game has one key to handle for both.
    ReportKey(SDL_KEYDOWN, SDLK_AC_BACK);
    EXPECT_EQ(RunFrame(), Lines{"KeyDown:Escape"});
}

TEST_F(SystemInputTest, TextCanBeCopied) {
    engine.GetInput().SetClipboard("무덤 1");
    EXPECT_EQ(engine.GetInput().GetClipboard(), "무덤 1");
}
