/*
 * Follows each pointer from going down to its release or cancel, and decides whether that is a
 * press, a click or a drag. Handle sorts the events: Begin creates a Press, Move updates it and
 * may turn it into a drag, End removes it and makes the closing calls. Who is pressed and who is
 * dragged are found separately, each by walking up from the frontmost object under the pointer. A
 * mouse without a press only hovers.
 */
#include "engine/ui/PointerPresses.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Interface.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <utility>

/// A finger that moves less than this, in units, means to tap.
static constexpr float DragThreshold = 24.0f;
/// Two taps within so many seconds are one gesture, or too early for what has just come in between.
static constexpr double DoubleTapTime = 0.5;
/// A hasty thumb doesn't hit the same place twice.
static constexpr float DoubleTapDistance = 60.0f;
/// What one step of the wheel moves.
static constexpr float WheelStep = 160.0f;

/// Calls all running components of this kind on the object.
template <class Handler, class Call>
static void Tell(const Ref<SceneObject>& object, Call call) {
    if (!object || !object->IsActiveInTree()) return;
    // The object and its number of components are looked at anew each round, since a handler may
    // change both.
    for (size_t i = 0; object && i < object->GetComponents().size(); ++i) {
        Component& component = *object->GetComponents()[i];
        Handler* handler = component.IsRunning() ? ComponentCast<Handler>(&component) : nullptr;
        if (!handler) continue;
        // An error in one handler is logged, and the rest are still told.
        try {
            call(*handler);
        } catch (...) {
            Log::CaughtError("PointerPresses");
        }
    }
}

// A disabled button isn't told, but nobody behind it is pressed instead.
static SceneObject* FindPressed(SceneObject* from) {
    while (from && !from->GetComponent<IPressHandler>()) from = from->GetParent();
    return from;
}

PointerPresses::PointerPresses(Interface& interface, Input& input) : _interface(interface) {
    _input = input.GetEvent().Add([this](InputEvent& event) { Handle(event); });
}

void PointerPresses::Handle(InputEvent& event) {
    if (event.kind > EInput::Wheel) return;
    const Vec2 position(_interface.FromPixels(event.position));
    if (event.kind == EInput::PointerDown) return Begin(event, position);
    if (event.kind == EInput::Wheel) return TurnWheel(event, position);
    if (event.kind != EInput::PointerMove) return End(event.pointer, position, event.kind == EInput::PointerCancel);

    const auto press = std::find_if(_presses.begin(), _presses.end(), [&](const auto& one) { return one->pointer == event.pointer; });
    // The copy keeps the press alive when a handler calls CancelAll, which takes it off the list.
    if (press != _presses.end()) Move(*std::shared_ptr(*press), position);
    else if (event.pointer == 0) Hover(position);
}

SceneObject* PointerPresses::GetObjectAt(Vec2 position) const {
    const std::vector<SceneObject*> objects = _interface.GetObjectsAt(_interface.ToPixels(Vec3(position, 0.0f)));
    return objects.empty() ? nullptr : objects.front();
}

bool PointerPresses::IsOver(const Press& press, Vec2 position) const { return press.pressed == FindPressed(GetObjectAt(position)); }

// Keeps a quick second tap from pressing what has just come in front. At 0.3 seconds and 20 units
// from the last click it is swallowed, if the clicked object still lies somewhere under the
// pointer; after 0.6 seconds it presses as usual. A second tap on the same object isn't held back.
bool PointerPresses::IsMeantForLast(const SceneObject* pressed, Vec2 position) const {
    if (!pressed || !_lastClick.object || pressed == _lastClick.object.Get()) return false;
    if (Time::RealNow() - _lastClick.time > DoubleTapTime || glm::distance(position, _lastClick.place) > DoubleTapDistance) return false;
    const std::vector<SceneObject*> objects = _interface.GetObjectsAt(_interface.ToPixels(Vec3(position, 0.0f)));
    return std::any_of(objects.begin(), objects.end(), [this](SceneObject* object) { return FindPressed(object) == _lastClick.object.Get(); });
}

void PointerPresses::Begin(InputEvent& event, Vec2 position) {
    SceneObject* object = GetObjectAt(position);
    if (!object) return;
    // Taken even if nobody gets to be pressed, as when the interface is locked.
    event.isTaken = true;
    if (_interface.IsLocked() || IsMeantForLast(FindPressed(object), position)) return;

    // Now it is pressed, or nobody is; it will be looked for anew once the mouse is released.
    if (event.pointer == 0) SetHovered(nullptr);
    const auto press = std::make_shared<Press>(Press{.pointer = event.pointer, .begin = object, .pressed = FindPressed(object), .start = position, .last = position});
    // In the list before anybody is told, so that CancelAll and EndBelow reach it from within a
    // handler.
    _presses.push_back(press);
    // The touch is told all the way up, while the press goes to one object only.
    for (Ref<SceneObject> above = object; above; above = above->GetParent()) {
        Tell<IDragHandler>(above, [](IDragHandler& handler) { handler.OnTouch(); });
    }
    Tell<IPressHandler>(press->pressed, [&](IPressHandler& handler) { handler.OnPointerDown({press->pointer, position}); });
}

void PointerPresses::Move(Press& press, Vec2 position) {
    // The movement is taken before last is overwritten, and BeginDrag needs last to be the new
    // position already.
    const PointerEvent event{press.pointer, position, position - press.last};
    press.last = position;
    // What rests for a moment isn't under any pointer, and yet the finger hasn't left it.
    if (press.pressed && !press.dragged && !CanvasGroup::AllUsable(*press.pressed)) return;
    // The threshold counts only until a drag begins. Pressed at y 100, a finger at 120 isn't
    // dragging yet; at 130 it has gone 30 units, and BeginDrag asks who wants that. OnDrag then
    // gets only the last 10 as movement. If nobody wants it, the next move asks again.
    if (press.dragged || (glm::distance(position, press.start) > DragThreshold && BeginDrag(press))) {
        Tell<IDragHandler>(press.dragged, [&](IDragHandler& handler) { handler.OnDrag(event); });
        return;
    }
    const bool isInside = IsOver(press, position);
    if (isInside == press.isInside) return;
    if (!isInside) return Lose(press, event);
    press.isInside = true;
    Tell<IPressHandler>(press.pressed, [&](IPressHandler& handler) { handler.OnPointerEnter(event); });
}

bool PointerPresses::BeginDrag(Press& press) {
    const Vec2 movement = press.last - press.start;
    for (SceneObject* above = press.begin.Get(); above && !press.dragged; above = above->GetParent()) {
        Tell<IDragHandler>(above, [&](IDragHandler& handler) {
            if (handler.WantsDrag(movement)) press.dragged = above;
        });
    }
    if (!press.dragged) return false;
    // A list that takes the drag ends the press of its button. What is both pressed and dragged
    // keeps its press, and gets OnPointerUp at the end but no click.
    if (press.dragged != press.pressed) Lose(press, {press.pointer, press.last});
    Tell<IDragHandler>(press.dragged, [&](IDragHandler& handler) { handler.OnDragBegin({press.pointer, press.start}); });
    return true;
}

void PointerPresses::Lose(Press& press, const PointerEvent& event) {
    // One that is already outside gets no second exit.
    if (press.isInside) Tell<IPressHandler>(press.pressed, [&](IPressHandler& handler) { handler.OnPointerExit(event); });
    press.isInside = false;
    press.isLost = true;
}

void PointerPresses::End(int pointer, Vec2 position, bool isCancelled) {
    const auto found = std::find_if(_presses.begin(), _presses.end(), [&](const auto& one) { return one->pointer == pointer; });
    if (found == _presses.end()) return;
    const std::shared_ptr<Press> press = *found;
    // Off the list before anybody is told: a handler that calls CancelAll won't end it twice, and
    // the loop there comes to its end.
    _presses.erase(found);

    const PointerEvent event{pointer, position, position - press->last};
    Tell<IDragHandler>(press->dragged, [&](IDragHandler& handler) { handler.OnDragEnd(event); });
    const bool isClick = !press->dragged && !press->isLost;
    // A release outside counts as leaving too, since no move need have come before it.
    if (isCancelled || (isClick && !IsOver(*press, position))) {
        Lose(*press, event);
    } else if (!press->isLost) {
        Tell<IPressHandler>(press->pressed, [&](IPressHandler& handler) { handler.OnPointerUp(event); });
        if (isClick && press->pressed) _lastClick = {press->pressed, position, Time::RealNow()};
        if (isClick) Tell<IPressHandler>(press->pressed, [&](IPressHandler& handler) { handler.OnPointerClick(event); });
    }
    if (pointer == 0) Hover(position);
}

void PointerPresses::CancelAll() {
    while (!_presses.empty()) End(_presses.back()->pointer, _presses.back()->last, true);
}

void PointerPresses::EndBelow(const SceneObject& object) {
    // Goes through a copy, as handlers may change the list. The presses stay in it, marked as
    // lost, so End still finds them and finishes a drag.
    for (const std::shared_ptr<Press>& press : std::vector(_presses)) {
        if (press->pressed && press->pressed->IsBelow(object)) Lose(*press, {press->pointer, press->last});
    }
}

void PointerPresses::Hover(Vec2 position) {
    SetHovered(_interface.IsLocked() ? nullptr : FindPressed(GetObjectAt(position)));
}

void PointerPresses::SetHovered(const Ref<SceneObject>& hovered) {
    if (hovered == _hovered) return;
    Tell<IPressHandler>(std::exchange(_hovered, hovered), [](IPressHandler& handler) { handler.OnHover(false); });
    Tell<IPressHandler>(hovered, [](IPressHandler& handler) { handler.OnHover(true); });
}

void PointerPresses::TurnWheel(InputEvent& event, Vec2 position) {
    SceneObject* above = GetObjectAt(position);
    event.isTaken = above != nullptr;
    bool isUsed = _interface.IsLocked();
    for (; above && !isUsed; above = above->GetParent()) {
        // The first handler that returns true keeps the wheel. A scroll of 1 moves by -160.
        Tell<IDragHandler>(above, [&](IDragHandler& handler) { isUsed = isUsed || handler.OnWheel(-event.scroll * WheelStep); });
    }
}
