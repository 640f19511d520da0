/*
 * Lays out, draws and searches the canvases that are running. Arrange sorts their tops into _tops,
 * back to front, and lays out the changed ones; Prepare then rebuilds the drawings that have
 * become stale, and Draw shows them in that order. Questions about pointers go through ForEachTop,
 * which arranges first, so that they are answered by the present places. Layout clears the marks
 * of change, so _isDrawingStale carries the news from Arrange to the next Prepare, however many
 * times Arrange runs in between.
 */
#include "engine/ui/Interface.h"

#include "engine/Engine.h"
#include "engine/input/Input.h"
#include "engine/render/Window.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Afterimages.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasDrawing.h"
#include "engine/ui/Layout.h"
#include "engine/ui/PointerPresses.h"
#include "engine/ui/PointerTargets.h"
#include "engine/ui/Sight.h"

#include <algorithm>
#include <tuple>
#include <utility>

Interface::Interface(Input& input) : _presses(std::make_unique<PointerPresses>(*this, input)), _afterimages(std::make_unique<Afterimages>()) {}
// Stands here because the unique_ptrs can only destroy their objects where those types are
// complete.
Interface::~Interface() = default;

Interface& Interface::Get() { return Engine::Get().GetInterface(); }

// ---- places

static Vec2 GetWindowSize() { return Window::HasInstance() ? Window::GetInstance().GetSize() : Vec2(Canvas::Width, 1920.0f); }

Vec2 Interface::GetSize() {
    const Vec2 window = GetWindowSize();
    // The width is fixed and the height follows the window's shape: a window twice as wide as
    // Canvas::Width and 1600 pixels high is 800 units high.
    return {Canvas::Width, Canvas::Width * window.y / window.x};
}

// Units grow upwards from the lower left corner, pixels downwards from the upper left; hence the
// negative y and the origin at the window's lower edge.
View Interface::GetView() const {
    const Vec2 window = GetWindowSize();
    View view;
    view.scale = window.x / Canvas::Width;
    view.x = {view.scale, 0.0f};
    view.y = {0.0f, -view.scale};
    view.origin = {0.0f, window.y};
    view.pictureUnit = 1.0f;
    return view;
}

Vec3 Interface::FromPixels(Vec2 pixels) const {
    const View view = GetView();
    // Undoes GetView: at scale 2 in a window 1600 pixels high, pixel row 400 is (1600 - 400) / 2 =
    // 600 units up.
    return {pixels.x / view.scale, (view.origin.y - pixels.y) / view.scale, 0.0f};
}

Rect Interface::GetPixels(const RectTransform& rect) const {
    return GetView().GetPlace(rect.GetTransform().GetMatrix()).GetBounds(rect.GetRect());
}

std::optional<Rect> Interface::FindVisible(const RectTransform& rect) const {
    const SceneObject& object = rect.GetObject();
    Canvas* canvas = object.GetComponentAbove<Canvas>();
    if (!canvas || !object.IsActiveInTree()) return {};
    // Only the chain from the top down to this object is entered, not the whole tree. Nothing is
    // arranged here, so the answer rests on the last places given.
    const Sight sight = Sight(GetView(), GetWindowSize()).EnterFrom(canvas->GetTop().GetObject(), object);
    const Rect area = sight.GetArea(rect);
    if (!sight.IsDrawn() || area.IsEmpty()) return {};
    return area;
}

// ---- canvases

const std::vector<Canvas*>& Interface::GetTops() {
    _tops.clear();
    for (Canvas* canvas : _running) {
        Canvas* top = &canvas->GetTop();
        // Canvases that lie in one another share a top, which must be laid out and drawn just
        // once.
        if (std::find(_tops.begin(), _tops.end(), top) == _tops.end()) _tops.push_back(top);
    }
    // False sorts before true, so canvases of the world come first, whatever their order; Draw
    // relies on this to slip in the world's front. Equal orders are settled by the turn.
    const auto getPlace = [](const Canvas* canvas) { return std::tuple(canvas->_space == Canvas::ESpace::Screen, canvas->_order, canvas->_turn); };
    std::sort(_tops.begin(), _tops.end(), [&](const Canvas* a, const Canvas* b) { return getPlace(a) < getPlace(b); });
    return _tops;
}

void Interface::Arrange() {
    const Vec2 window = GetWindowSize();
    const bool isResized = window != _windowSize;
    _windowSize = window;
    for (Canvas* top : GetTops()) {
        top->Cover(GetSize());
        // A new window size alone marks no object, and without a mark the next line would skip the
        // canvas.
        if (isResized) top->GetObject().MarkChanged();
        if (!top->GetObject().HasChanged()) continue;
        top->_isDrawingStale = true;
        Layout::Arrange(top->GetObject());
    }
}

void Interface::Prepare() {
    Arrange();
    const View view = GetView();
    for (Canvas* top : _tops) {
        if (!top->_drawing || top->_drawing->IsOutdated()) {
            top->_drawing = std::make_unique<CanvasDrawing>();
            top->_isDrawingStale = true;
        }
        if (std::exchange(top->_isDrawingStale, false)) top->_drawing->Build(top->GetObject(), Sight(view, _windowSize));
        // Happens for unchanged canvases too, unlike Build.
        top->_drawing->Update(view);
    }
}

void Interface::Draw(Window& window, const DrawList* worldsFront) {
    Prepare();
    _afterimages->Fade();
    // The exchange makes sure that the list is drawn once, before the first screen canvas. The
    // call after the loop serves when there is none.
    const auto drawFront = [&] {
        if (worldsFront) window.Draw(*std::exchange(worldsFront, nullptr));
    };
    for (const Canvas* top : _tops) {
        if (top->_space == Canvas::ESpace::Screen) drawFront();
        top->_drawing->Show(window);
        _afterimages->Show(window, *top);
    }
    drawFront();
}

// Has to be called while the object is still active: once it is hidden, no picture is left.
void Interface::LeaveAfterimage(const SceneObject& object, float seconds) {
    Canvas* canvas = object.GetComponentAbove<Canvas>();
    // Where nobody has seen it, nothing stays.
    if (!canvas || !object.IsActiveInTree() || !canvas->GetTop()._drawing) return;
    _afterimages->Add(object, canvas->GetTop(), Sight(GetView(), _windowSize), GetView(), seconds);
}

bool Interface::IsFading() const { return _afterimages->IsThere(); }

// ---- pointing

void Interface::ForEachTop(const std::function<void(SceneObject&, const Sight&)>& visit) {
    Arrange();
    const Sight window(GetView(), _windowSize);
    // Goes through a copy, since a visitor that arranges or asks for objects at a point refills
    // _tops.
    for (const Canvas* top : std::vector(_tops)) visit(top->GetObject(), window);
}

std::vector<SceneObject*> Interface::GetObjectsAt(Vec2 pixels) {
    std::vector<SceneObject*> found;
    ForEachTop([&](SceneObject& top, const Sight& window) {
        std::vector<SceneObject*> nearer;
        FindPointerTargets(top, window, pixels, nearer);
        // Canvases come back to front, so each one's finds go before the earlier ones: {a, b} and
        // then {c} give {c, a, b}.
        found.insert(found.begin(), nearer.begin(), nearer.end());
    });
    return found;
}

bool Interface::IsUnderPointer(int pointer) {
    const std::vector<Input::Pointer>& pointers = Input::Get().GetPointers();
    const auto found = std::find_if(pointers.begin(), pointers.end(), [pointer](const Input::Pointer& one) { return one.id == pointer; });
    return found != pointers.end() && !GetObjectsAt(found->position).empty();
}

void Interface::EndPresses(const SceneObject& object) { _presses->EndBelow(object); }

Interface::Lock::Lock() {
    Interface& interface = Interface::Get();
    // Locks may overlap: the first cancels the presses, and the interface stays locked until the
    // last is gone.
    if (interface._locks++ == 0) interface._presses->CancelAll();
}

Interface::Lock::~Lock() {
    // A lock may outlive the engine, and then there is no count left to lower.
    if (Engine::Exists()) --Interface::Get()._locks;
}
