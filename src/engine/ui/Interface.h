#pragma once

#include "engine/core/Math.h"
#include "engine/render/View.h"

#include <functional>
#include <memory>
#include <optional>
#include <vector>

class Afterimages;
class Canvas;
class DrawList;
class Input;
class PointerPresses;
class RectTransform;
class SceneObject;
class Sight;
class Window;

/// All canvases of the running game: brings them into place, draws them, and knows what lies under a pointer. What
/// hasn't changed is neither laid out nor built again.
class Interface {
public:
    explicit Interface(Input& input);
    ~Interface();
    Interface(const Interface&) = delete;
    Interface& operator=(const Interface&) = delete;

    static Interface& Get();

    /// Everything that has changed finds its size and place now. Happens by itself before the late updates and the
    /// drawing of a frame, and before a pointer is followed.
    void Arrange();
    /// Makes what Draw shows.
    void Prepare();
    /// What stands in the world's front comes between the canvases that belong to the world and all others.
    void Draw(Window& window, const DrawList* worldsFront = nullptr);
    /// For what is about to be closed: its picture stays a moment longer and fades away.
    void LeaveAfterimage(const SceneObject& object, float seconds = 0.15f);
    /// Whether such pictures are there.
    bool IsFading() const;

    /// Of every canvas, in units.
    static Vec2 GetSize();
    /// Places of the interface and pixels of the window.
    Vec2 ToPixels(Vec3 place) const { return GetView().ToScreen(place); }
    Vec3 FromPixels(Vec2 pixels) const;
    /// What a rectangle covers, in pixels from the upper left corner.
    Rect GetPixels(const RectTransform& rect) const;
    /// What a player sees of it, in pixels; none where it is hidden, faded away or scrolled out of view. Cheap enough
    /// for every frame.
    std::optional<Rect> FindVisible(const RectTransform& rect) const;

    /// Goes through the uppermost objects of all canvases, back to front, with what can be seen of them.
    void ForEachTop(const std::function<void(SceneObject& top, const Sight& window)>& visit);

    /// What stops a pointer there, front to back.
    std::vector<SceneObject*> GetObjectsAt(Vec2 pixels);
    /// Whether the interface lies under this pointer; 0 is the mouse, 1 the first finger.
    bool IsUnderPointer(int pointer);
    /// For what shows something else from now on: no finger that is on a part of it clicks that any more.
    void EndPresses(const SceneObject& object);

    /// While one lives, the interface is dead: no pointer reaches it, and what was pressed isn't any more.
    class Lock {
    public:
        Lock();
        ~Lock();
        Lock(const Lock&) = delete;
        Lock& operator=(const Lock&) = delete;
    };
    bool IsLocked() const { return _locks > 0; }

private:
    friend class Canvas;

    View GetView() const;
    /// Back to front.
    const std::vector<Canvas*>& GetTops();

    std::vector<Canvas*> _running;
    std::vector<Canvas*> _tops;
    uint32_t _nextTurn = 0;
    Vec2 _windowSize{0.0f};
    int _locks = 0;
    std::unique_ptr<PointerPresses> _presses;
    std::unique_ptr<Afterimages> _afterimages;
};
