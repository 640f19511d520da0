/*
 * Walks the object trees of all canvases, lists the widgets that can be seen, and picks out those
 * a caller asks for. Collect goes down with a Sight narrowed at each step and a VisibleWidget
 * passed by value, so path, depth and isEnabled reach the children but not the siblings. A parent
 * is listed before what lies on it, and both the marking of covered widgets and the merging in
 * Find build on this order.
 */
#include "engine/ui/Inspection.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Control.h"
#include "engine/ui/Image.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sight.h"

#include <algorithm>

/// Its name, or its place among neighbours that are called alike.
static std::string GetPathName(const SceneObject& object) {
    const SceneObject* parent = object.GetParent();
    const auto hasSameName = [&](const auto& other) { return other->GetName() == object.GetName(); };
    // The object counts itself, so 1 means that no neighbour shares its name. Of three children
    // called row, row and buy, only the last goes by its name.
    const bool isOnly = !parent || std::count_if(parent->GetChildren().begin(), parent->GetChildren().end(), hasSameName) == 1;
    return isOnly ? object.GetName() : std::to_string(object.GetSiblingIndex());
}

/// Buttons are meant to be seen through: the veil behind a popup is one.
static bool Covers(const SceneObject& object, const Sight& sight, const Rect& area, Vec2 window) {
    const Image* image = object.GetComponent<Image>();
    if (!image || !image->IsRunning() || !image->GetPicture() || object.GetComponent<Control>()) return false;
    if (area.size.x < window.x || area.size.y < window.y) return false;
    // One that is nearly gone may still catch the finger.
    return sight.GetAlpha() * float(image->GetTint().a) / 255.0f > 0.1f || (image->IsSolid() && sight.StopsPointers());
}

static void Collect(SceneObject& object, const Sight& above, Vec2 window, VisibleWidget widget, std::vector<VisibleWidget>& widgets) {
    if (!object.IsActive()) return;
    const Sight sight = above.Enter(object);
    const RectTransform* rect = object.GetComponent<RectTransform>();
    if (sight.GetAlpha() <= 0.0f || sight.GetClip().IsEmpty()) return;

    widget.path += (widget.path.empty() ? "" : "/") + GetPathName(object);
    // A control replaces what was handed down, so the nearest one above a widget decides.
    if (const Control* control = object.GetComponent<Control>()) widget.isEnabled = control->IsReady();
    // An object without a rectangle only holds others together.
    widget.area = rect ? sight.GetArea(*rect) : Rect{};
    if (sight.IsDrawn() && !widget.area.IsEmpty()) {
        const Label* label = object.GetComponent<Label>();
        widget.name = object.GetName();
        widget.text = label && label->IsRunning() ? label->GetPlainText() : "";
        widget.object = &object;
        if (Covers(object, sight, widget.area, window)) {
            // What is listed already was drawn earlier and lies behind, except the objects that
            // hold this one: a picture doesn't cover its own parents.
            for (VisibleWidget& behind : widgets) behind.isCovered = behind.isCovered || !object.IsBelow(*behind.object);
        }
        widgets.push_back(widget);
        // Objects that aren't listed themselves add to the path but not to the depth.
        ++widget.depth;
    }
    for (size_t i = 0; i < object.GetChildCount(); ++i) Collect(*object.GetChild(i), sight, window, widget, widgets);
}

std::vector<VisibleWidget> Inspection::GetVisible() {
    std::vector<VisibleWidget> widgets;
    Interface::Get().ForEachTop([&](SceneObject& top, const Sight& window) { Collect(top, window, window.GetClip().size, {}, widgets); });
    return widgets;
}

std::vector<VisibleWidget> Inspection::Find(std::string_view what) {
    std::vector<VisibleWidget> widgets = GetVisible();
    // The slash in front of both sides keeps names whole: "buy" finds "shop/buy" but not
    // "shop/rebuy".
    const std::string end = "/" + std::string(what);
    std::erase_if(widgets, [&](const VisibleWidget& widget) {
        return widget.name != what && widget.text != what && !("/" + widget.path).ends_with(end);
    });
    std::string button;
    // Matches on a control follow it directly, so one remembered path is enough: once "shop/buy"
    // is kept, "shop/buy/label" goes.
    std::erase_if(widgets, [&](const VisibleWidget& widget) {
        if (!button.empty() && widget.path.starts_with(button)) return true;
        button = widget.object->GetComponent<Control>() ? widget.path + "/" : "";
        return false;
    });
    return widgets;
}
