/*
 * Turns queued events into calls of the handlers and into the state that the game asks about. Run
 * clears what belongs to one frame, lets SystemInput push what the system reports, and then
 * handles the queue in order. A pointer event updates its pointer before the handlers see it,
 * while key presses, the wheel and closing count only if no handler took them.
 */
#include "engine/input/Input.h"

#include "engine/Engine.h"
#include "engine/input/SystemInput.h"
#include "engine/render/Window.h"

#include <algorithm>

Input::Input() : _system(std::make_unique<SystemInput>()) {}
Input::~Input() = default;

Input& Input::Get() { return Engine::Get().GetInput(); }

void Input::Push(InputEvent event) {
    // A mouse reports many moves in one frame; only where they lead matters.
    if (event.kind == EInput::PointerMove && !_coming.empty()) {
        InputEvent& last = _coming.back();
        if (last.kind == EInput::PointerMove && last.pointer == event.pointer) {
            last.position = event.position;
            return;
        }
    }
    _coming.push_back(std::move(event));
}

void Input::Run() {
    BeginFrame();
    if (Window::HasInstance()) {
        _system->Pump(*this);
        const Vec2 size = Window::GetInstance().GetSize();
        if (size != _windowSize) {
            _windowSize = size;
            InputEvent resized{.kind = EInput::Resized};
            _event(resized);
        }
    }
    // Swapped out before handling, so that what a handler pushes waits for the next frame and
    // doesn't change the list under this loop.
    _events.swap(_coming);
    for (InputEvent& event : _events) Handle(event);
    _events.clear();
}

void Input::BeginFrame() {
    _pressed.reset();
    _wheel = 0.0f;
    // A lifted finger stays through the frame in which wentUp is true and is dropped here. The
    // mouse, with id 0, stays.
    std::erase_if(_pointers, [](const Pointer& pointer) { return pointer.id != 0 && !pointer.isDown; });
    for (Pointer& pointer : _pointers) pointer.wentDown = pointer.wentUp = false;
}

void Input::Handle(InputEvent& event) {
    // Counts on the four pointer kinds standing first in EInput.
    const bool isPointer = event.kind <= EInput::PointerCancel;
    if (isPointer && !FollowPointer(event)) return;
    // No end of a press reaches a window that isn't looked at.
    if (event.kind == EInput::FocusLost || event.kind == EInput::Suspended) EndPresses();

    _event(event);
    // Comes before the check of isTaken: a key that was let go must not stay held because a
    // handler used the event.
    if (event.kind == EInput::KeyUp) _held.reset(size_t(event.key));
    if (event.isTaken) return;

    if (event.kind == EInput::KeyDown) {
        if (!event.isRepeat) _pressed.set(size_t(event.key));
        _held.set(size_t(event.key));
    }
    if (event.kind == EInput::Wheel) _wheel += event.scroll.y;
    if (event.kind == EInput::Closed) Engine::Get().Quit();
}

bool Input::FollowPointer(const InputEvent& event) {
    auto pointer = std::find_if(_pointers.begin(), _pointers.end(), [&](const Pointer& known) { return known.id == event.pointer; });
    if (event.kind == EInput::PointerDown) {
        if (pointer == _pointers.end()) pointer = _pointers.insert(pointer, Pointer{.id = event.pointer});
        if (pointer->isDown) return false;
        pointer->isDown = pointer->wentDown = true;
    } else if (event.kind != EInput::PointerMove) {
        if (pointer == _pointers.end() || !pointer->isDown) return false;
        pointer->isDown = false;
        pointer->wentUp = true;
    } else if (pointer == _pointers.end()) {
        // A finger gets its entry when it goes down, so a move of an unknown one has no press to
        // belong to.
        return false;
    }
    pointer->position = event.position;
    return true;
}

void Input::EndPresses() {
    _held.reset();
    for (size_t i = 0; i < _pointers.size(); ++i) {
        if (!_pointers[i].isDown) continue;
        InputEvent cancel{.kind = EInput::PointerCancel, .pointer = _pointers[i].id, .position = _pointers[i].position};
        // Goes the way of any other event, so the pointer gets wentUp and the handlers hear of the
        // cancel before they hear of the lost focus.
        Handle(cancel);
    }
}

void Input::StartTextInput(const Rect& place) {
    if (Window::HasInstance()) _system->StartTextInput(place);
}

void Input::StopTextInput() { _system->StopTextInput(); }

std::string Input::GetClipboard() const { return SystemInput::HasClipboard() ? SystemInput::GetClipboard() : _clipboard; }

void Input::SetClipboard(const std::string& text) {
    if (SystemInput::HasClipboard()) SystemInput::SetClipboard(text);
    else _clipboard = text;
}
