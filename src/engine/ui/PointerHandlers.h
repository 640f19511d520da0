#pragma once

#include "engine/core/Math.h"

/// One moment of a pointer, in the units of the interface.
struct PointerEvent {
    /// 0 is the mouse, 1 the first finger.
    int pointer = 0;
    Vec2 position{0.0f};
    /// Since the event before.
    Vec2 movement{0.0f};
};

/// Implemented by components that are pressed. A press goes to the nearest object that has any, from what lies under
/// the pointer upwards, and there to all that are enabled:
///
///     Down, Up, Click        released where it was pressed
///     Down, Exit             the pointer left, or the press became the drag of a list: no Up comes any more
///     Down, Exit, Enter      it came back, still pressed
class IPressHandler {
public:
    virtual ~IPressHandler() = default;

    virtual void OnPointerDown(const PointerEvent& event) {}
    virtual void OnPointerUp(const PointerEvent& event) {}
    virtual void OnPointerClick(const PointerEvent& event) {}
    virtual void OnPointerExit(const PointerEvent& event) {}
    virtual void OnPointerEnter(const PointerEvent& event) {}
    /// A mouse that isn't pressed came over it or left it.
    virtual void OnHover(bool isOver) {}
};

/// Implemented by what can be dragged: lists, sliders. A drag goes to the nearest that wants its direction, also when
/// it began on something else, such as a button of the list.
class IDragHandler {
public:
    virtual ~IDragHandler() = default;

    /// A pointer went down on it or on something inside.
    virtual void OnTouch() {}
    virtual bool WantsDrag(Vec2 movement) const = 0;
    /// `event` is where the pointer was pressed.
    virtual void OnDragBegin(const PointerEvent& event) {}
    virtual void OnDrag(const PointerEvent& event) = 0;
    virtual void OnDragEnd(const PointerEvent& event) {}
    /// In units, as if it were dragged. False: the next one above may have it.
    virtual bool OnWheel(Vec2 movement) { return false; }
};
