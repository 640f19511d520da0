/*
 * Fits the uppermost canvas of a tree to the window and keeps the Interface informed of which
 * canvases run. Creation hands each canvas a rising number; enabling and disabling add and remove
 * its plain pointer in a shared list, so the two must stay paired.
 */
#include "engine/ui/Canvas.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasDrawing.h"
#include "engine/ui/Interface.h"

Canvas::Canvas() = default;
Canvas::~Canvas() = default;

void Canvas::Fields(FieldVisitor& fields) { fields("space", _space)("order", _order)("isOnRealTime", _isOnRealTime); }

Canvas& Canvas::GetTop() {
    Canvas* top = this;
    // The walk goes on to the root, so a canvas counts even with plain objects in between.
    for (const SceneObject* above = GetObject().GetParent(); above; above = above->GetParent()) {
        if (Canvas* canvas = above->GetComponent<Canvas>()) top = canvas;
    }
    return *top;
}

bool Canvas::IsOnRealTime(const SceneObject& object) {
    const Canvas* canvas = object.GetComponentAbove<Canvas>();
    return canvas && canvas->_isOnRealTime;
}

void Canvas::Cover(Vec2 size) {
    RectTransform& rect = RectTransform::Of(GetObject());
    rect.SetAnchors(Vec2(0.5f), Vec2(0.5f));
    rect.SetPivot(Vec2(0.5f));
    rect.SetSizeDelta(size);
    // Whatever it hangs under.
    Transform& transform = GetTransform();
    const SceneObject* parent = GetObject().GetParent();
    // Cancels the parent's scale: under a scale of 2 it becomes 0.5. The lower bound keeps a scale
    // of zero from dividing by zero.
    transform.SetLocalScale(parent ? 1.0f / glm::max(parent->GetTransform().GetScale(), Vec3(1.0e-6f)) : Vec3(1.0f));
    transform.SetRotation(Quat(1.0f, 0.0f, 0.0f, 0.0f));
    transform.SetPosition(Vec3(size * 0.5f, 0.0f));
}

// What lies on it knows its size before its first hook.
void Canvas::OnFieldsRead() {
    if (&GetTop() == this) Cover(Interface::GetSize());
}

void Canvas::OnCreate() { _turn = Interface::Get()._nextTurn++; }

void Canvas::OnEnable() { Interface::Get()._running.push_back(this); }

void Canvas::OnDisable() { std::erase(Interface::Get()._running, this); }
