/*
 * Translates SDL's events into the engine's own and pushes them to Input. Pump empties SDL's queue
 * through Take, which hands fingers and keys to methods of their own because these need state:
 * fingers get small numbers that last as long as the touch, and key presses are held back while a
 * syllable is being composed. Positions leave here in pixels.
 */
#include "engine/input/SystemInput.h"

#include "engine/input/Input.h"
#include "engine/render/Window.h"

#include <SDL.h>

#include <algorithm>
#include <memory>
#include <utility>

// SDL_WasInit may be asked even when SDL was never started.
static bool HasSystemWindow() { return SDL_WasInit(SDL_INIT_VIDEO) != 0; }

static Vec2 ToPixels(float x, float y) { return Window::GetInstance().ToPixels({x, y}); }

static EKey ToKey(SDL_Keycode code) {
    static constexpr std::pair<SDL_Keycode, EKey> others[] = {
        {SDLK_ESCAPE, EKey::Escape}, {SDLK_AC_BACK, EKey::Escape}, {SDLK_RETURN, EKey::Enter}, {SDLK_KP_ENTER, EKey::Enter},
        {SDLK_TAB, EKey::Tab}, {SDLK_SPACE, EKey::Space}, {SDLK_BACKSPACE, EKey::Backspace}, {SDLK_DELETE, EKey::Delete},
        {SDLK_INSERT, EKey::Insert}, {SDLK_LEFT, EKey::Left}, {SDLK_RIGHT, EKey::Right}, {SDLK_UP, EKey::Up}, {SDLK_DOWN, EKey::Down},
        {SDLK_HOME, EKey::Home}, {SDLK_END, EKey::End}, {SDLK_PAGEUP, EKey::PageUp}, {SDLK_PAGEDOWN, EKey::PageDown},
    };
    const auto within = [code](SDL_Keycode first, SDL_Keycode last) { return code >= first && code <= last; };
    // Counts on letters, digits and function keys standing in the same unbroken order on both
    // sides: SDLK_c is 2 after SDLK_a, and 2 after EKey::A is EKey::C.
    const auto after = [code](SDL_Keycode first, EKey key) { return static_cast<EKey>(int(key) + code - first); };
    if (within(SDLK_a, SDLK_z)) return after(SDLK_a, EKey::A);
    if (within(SDLK_0, SDLK_9)) return after(SDLK_0, EKey::Digit0);
    if (within(SDLK_F1, SDLK_F12)) return after(SDLK_F1, EKey::F1);
    for (const auto& [other, key] : others) {
        if (other == code) return key;
    }
    return EKey::None;
}

void SystemInput::Prepare() {
    // The hints are set once, at the first call. Both callers first make sure that SDL's video is
    // running.
    if (std::exchange(_isPrepared, true)) return;
    // A finger is a finger and a mouse a mouse; neither plays the other too.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
    // Text is only asked for while somebody writes.
    SDL_StopTextInput();
}

void SystemInput::Pump(Input& input) {
    if (!HasSystemWindow()) return;
    Prepare();
    SDL_Event event;
    while (SDL_PollEvent(&event)) Take(event, input);

    // The key that ends a syllable may be reported before the syllable itself. One that leaves it unfinished was
    // meant for the syllable alone.
    if (!_isComposing) {
        // Pushed after everything else from this round: if Enter was reported before the syllable
        // that it ends, the queue gets Text first and KeyDown after it.
        for (InputEvent& key : _heldBack) input.Push(std::move(key));
    }
    _heldBack.clear();
}

void SystemInput::Take(const SDL_Event& event, Input& input) {
    switch (event.type) {
    case SDL_MOUSEMOTION:
        return input.Push({.kind = EInput::PointerMove, .position = ToPixels(event.motion.x, event.motion.y)});
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        if (event.button.button != SDL_BUTTON_LEFT) return;
        return input.Push({.kind = event.type == SDL_MOUSEBUTTONDOWN ? EInput::PointerDown : EInput::PointerUp,
            .position = ToPixels(event.button.x, event.button.y)});
    case SDL_MOUSEWHEEL:
        // The precise values keep fractions of a step, such as a touchpad gives.
        return input.Push({.kind = EInput::Wheel, .position = ToPixels(event.wheel.mouseX, event.wheel.mouseY),
            .scroll = {event.wheel.preciseX, event.wheel.preciseY}});
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: return TakeFinger(event, input);
    case SDL_KEYDOWN:
    case SDL_KEYUP: return TakeKey(event, input);
    case SDL_TEXTINPUT:
        _isComposing = false;
        return input.Push({.kind = EInput::Text, .text = event.text.text});
    case SDL_TEXTEDITING:
        // An empty text means that nothing is being composed any more, so key presses count again.
        _isComposing = event.edit.text[0] != 0;
        return input.Push({.kind = EInput::Composition, .text = event.edit.text});
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) input.Push({.kind = EInput::FocusGained});
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) input.Push({.kind = EInput::FocusLost});
        return;
    case SDL_APP_WILLENTERBACKGROUND: return input.Push({.kind = EInput::Suspended});
    case SDL_APP_DIDENTERFOREGROUND: return input.Push({.kind = EInput::Resumed});
    case SDL_QUIT: return input.Push({.kind = EInput::Closed});
    default: return;
    }
}

void SystemInput::TakeFinger(const SDL_Event& event, Input& input) {
    // The system's numbers may be any; ours count from 1, the lowest free one first.
    const std::optional<int64_t> id = event.tfinger.fingerId;
    auto finger = std::find(_fingers.begin(), _fingers.end(), id);
    if (finger == _fingers.end()) {
        // A move or an end without a known beginning has no number and is dropped.
        if (event.type != SDL_FINGERDOWN) return;
        // An empty entry is a free number. With fingers 1 and 2 down and 1 lifted, the next touch
        // becomes 1 while 2 keeps its number.
        finger = std::find(_fingers.begin(), _fingers.end(), std::nullopt);
        if (finger == _fingers.end()) finger = _fingers.insert(finger, id);
        *finger = id;
    }
    const int pointer = int(finger - _fingers.begin()) + 1;
    const EInput kind = event.type == SDL_FINGERDOWN ? EInput::PointerDown : event.type == SDL_FINGERUP ? EInput::PointerUp : EInput::PointerMove;
    // SDL gives touches as fractions of the window, so 0.5 across a width of 1080 is 540.
    input.Push({.kind = kind, .pointer = pointer, .position = Vec2(event.tfinger.x, event.tfinger.y) * Window::GetInstance().GetSize()});
    // Emptied rather than erased, since erasing would shift the numbers of the fingers behind it.
    // This comes after the push, which still needs the number.
    if (event.type == SDL_FINGERUP) finger->reset();
}

void SystemInput::TakeKey(const SDL_Event& event, Input& input) {
    const EKey key = ToKey(event.key.keysym.sym);
    if (key == EKey::None) return;
    const bool isDown = event.type == SDL_KEYDOWN;
    // KMOD_GUI is the Command key on a Mac.
    InputEvent taken{.kind = isDown ? EInput::KeyDown : EInput::KeyUp, .key = key, .isRepeat = event.key.repeat != 0,
        .hasShift = (event.key.keysym.mod & KMOD_SHIFT) != 0, .hasControl = (event.key.keysym.mod & (KMOD_CTRL | KMOD_GUI)) != 0};
    // Such a press may be meant for the syllable; Pump decides at the end of its round whether it
    // counts.
    if (isDown && _isComposing) _heldBack.push_back(std::move(taken));
    else input.Push(std::move(taken));
}

void SystemInput::StartTextInput(const Rect& place) {
    if (!HasSystemWindow()) return;
    Prepare();
    // Converting one point gives the scale. SDL wants the rectangle in points: at 2 pixels per
    // point, a position of 300 is passed on as 150.
    const Vec2 pixelsPerPoint = ToPixels(1.0f, 1.0f);
    const Vec2 position = place.position / pixelsPerPoint;
    const Vec2 size = place.size / pixelsPerPoint;
    const SDL_Rect rect{int(position.x), int(position.y), int(size.x), int(size.y)};
    SDL_SetTextInputRect(&rect);
    SDL_StartTextInput();
}

void SystemInput::StopTextInput() {
    // If this stayed set, Pump would go on throwing away the key presses that TakeKey holds back.
    _isComposing = false;
    if (HasSystemWindow()) SDL_StopTextInput();
}

bool SystemInput::HasClipboard() { return HasSystemWindow(); }

std::string SystemInput::GetClipboard() {
    // SDL allocates this text and leaves it to the caller to free with SDL_free.
    const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

void SystemInput::SetClipboard(const std::string& text) { SDL_SetClipboardText(text.c_str()); }
