#pragma once

#include "engine/core/Event.h"
#include "engine/input/InputEvent.h"

#include <bitset>
#include <memory>
#include <string>
#include <vector>

class SystemInput;

/// What the player does with fingers, mouse and keyboard. The system and the driver feed the one queue; each frame
/// begins by handing what came to the handlers, the interface first, and the game then asks what is left.
class Input {
public:
    Input();
    ~Input();
    Input(const Input&) = delete;
    Input& operator=(const Input&) = delete;

    static Input& Get();

    /// Comes with the next frame. A tap is two of these:
    ///
    ///     Input::Get().Push({.kind = EInput::PointerDown, .position = {270, 480}});
    ///     Input::Get().Push({.kind = EInput::PointerUp, .position = {270, 480}});
    void Push(InputEvent event);
    /// Raised for each event, in the order in which they happened.
    Event<InputEvent&>& GetEvent() { return _event; }
    /// Once a frame, first of all.
    void Run();

    // ---- asked by the game, about this frame

    struct Pointer {
        int id = 0;
        Vec2 position{0.0f};
        bool isDown = false;
        /// In this frame. After a quick tap both are true.
        bool wentDown = false;
        bool wentUp = false;
    };
    /// The mouse, and then the fingers that touch the screen or left it in this frame; over the interface too.
    const std::vector<Pointer>& GetPointers() const { return _pointers; }
    /// What the interface didn't take.
    bool WasPressed(EKey key) const { return _pressed.test(size_t(key)); }
    bool IsHeld(EKey key) const { return _held.test(size_t(key)); }
    float GetWheel() const { return _wheel; }

    // ---- writing

    /// Asks for text. The rectangle, in pixels, is where it is written: a screen keyboard keeps clear of it, and
    /// the choice of syllables opens beside it.
    void StartTextInput(const Rect& place);
    void StopTextInput();

    /// The system's, or, without a window, one of the program's own.
    std::string GetClipboard() const;
    void SetClipboard(const std::string& text);

private:
    using Keys = std::bitset<128>;

    void BeginFrame();
    void Handle(InputEvent& event);
    /// False for what makes no sense, such as the end of a press that was cancelled before.
    bool FollowPointer(const InputEvent& event);
    void EndPresses();

    std::unique_ptr<SystemInput> _system;
    std::vector<InputEvent> _coming;
    std::vector<InputEvent> _events;
    Event<InputEvent&> _event;

    std::vector<Pointer> _pointers{Pointer{}};
    Keys _pressed;
    Keys _held;
    float _wheel = 0.0f;
    Vec2 _windowSize{0.0f};
    std::string _clipboard;
};
