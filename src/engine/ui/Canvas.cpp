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
    for (const SceneObject* above = GetObject().GetParent(); above; above = above->GetParent()) {
        if (Canvas* canvas = above->GetComponent<Canvas>()) top = canvas;
    }
    return *top;
}

bool Canvas::IsOnRealTime(const SceneObject& object) {
    const Canvas* canvas = object.GetComponentAbove<Canvas>();
    return canvas && canvas->_isOnRealTime;
}

void Canvas::OnCreate() { _turn = Interface::Get()._nextTurn++; }

void Canvas::OnEnable() { Interface::Get()._running.push_back(this); }

void Canvas::OnDisable() { std::erase(Interface::Get()._running, this); }
