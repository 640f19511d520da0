#pragma once

#include "engine/core/Math.h"

#include <cstdint>
#include <string>

/// The keys that the game can name. The back key of a phone is Escape.
enum class EKey : int8_t {
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Escape, Enter, Tab, Space, Backspace, Delete, Insert,
    Left, Right, Up, Down, Home, End, PageUp, PageDown,
};

enum class EInput {
    /// A finger, or the left mouse button. A mouse also moves without being pressed.
    PointerDown,
    PointerMove,
    PointerUp,
    /// The system took the pointer away: its press ends without a click.
    PointerCancel,
    Wheel,

    KeyDown,
    KeyUp,
    /// Written text.
    Text,
    /// The syllable that is still being put together, shown at the caret in place of the one before. Empty when it
    /// is finished, which Text then brings, or given up.
    Composition,

    /// The window got or lost the attention of the system.
    FocusGained,
    FocusLost,
    /// A phone puts the program aside, and comes back to it.
    Suspended,
    Resumed,
    /// The window has another size; also told in the first frame.
    Resized,
    /// The player closes the window. The program ends unless somebody takes this.
    Closed,
};

/// One thing that the player or the system did. Which members count depends on its kind.
struct InputEvent {
    EInput kind;
    /// 0 is the mouse, 1 the first finger.
    int pointer = 0;
    /// Pixels from the upper left corner of the window.
    Vec2 position{0.0f};
    /// Steps of the wheel, to the right and away from the player.
    Vec2 scroll{0.0f};
    EKey key = EKey::None;
    bool isRepeat = false;
    bool hasShift = false;
    /// The key for commands: Control, or its like on other keyboards.
    bool hasControl = false;
    std::string text;
    /// Set by whoever uses the event up.
    bool isTaken = false;
};
