#pragma once

#include "engine/core/Event.h"
#include "engine/core/Ref.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/PointerHandlers.h"

#include <memory>
#include <vector>

class Input;
class Interface;
struct InputEvent;

/// Turns what pointers do into presses, clicks and drags, and tells those whom it concerns.
class PointerPresses {
public:
    PointerPresses(Interface& interface, Input& input);

    /// What is pressed or dragged isn't any more.
    void CancelAll();
    /// The same for what is pressed below this. A drag that began there goes on.
    void EndBelow(const SceneObject& object);

private:
    struct Press {
        int pointer;
        /// What lay under the pointer when it went down, and who is pressed by that.
        Ref<SceneObject> begin;
        Ref<SceneObject> pressed;
        Ref<SceneObject> dragged;
        Vec2 start;
        Vec2 last;
        bool isInside = true;
        /// The pointer has left it: it won't be clicked any more.
        bool isLost = false;
    };

    /// The last one, and what it has hit.
    struct Click {
        Ref<SceneObject> object;
        Vec2 place{0.0f};
        double time = 0.0;
    };

    void Handle(InputEvent& event);
    void Begin(InputEvent& event, Vec2 position);
    void Move(Press& press, Vec2 position);
    void End(int pointer, Vec2 position, bool isCancelled);
    bool BeginDrag(Press& press);
    static void Lose(Press& press, const PointerEvent& event);
    void Hover(Vec2 position);
    void SetHovered(const Ref<SceneObject>& hovered);
    void TurnWheel(InputEvent& event, Vec2 position);

    SceneObject* GetObjectAt(Vec2 position) const;
    bool IsOver(const Press& press, Vec2 position) const;
    /// The second of two quick taps, while something else has come in front of what the first one hit.
    bool IsMeantForLast(const SceneObject* pressed, Vec2 position) const;

    Interface& _interface;
    /// Shared with the call that is telling somebody: a handler may cancel all.
    std::vector<std::shared_ptr<Press>> _presses;
    Ref<SceneObject> _hovered;
    Click _lastClick;
    Subscription _input;
};
