/*
 * Works out, one object at a time on the way down, what can be seen and hit. Enter copies the
 * state of the object above and lets the components of this one narrow it. Alpha multiplies, clips
 * intersect, and a group that isn't solid makes all below it pass pointers.
 */
#include "engine/ui/Sight.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Clip.h"
#include "engine/ui/ResolutionScaler.h"

Sight Sight::Enter(const SceneObject& object) const {
    Sight inner = *this;
    // Taken from the view and the object's own matrix, not from the place above.
    inner._place = _view.GetPlace(object.GetTransform().GetMatrix());
    // Tells of this object's own Clip only, while _clip is handed down.
    inner._isClipping = false;
    for (const auto& owned : object.GetComponents()) {
        Component* component = owned.get();
        // A canvas below one that is off goes on.
        if (const auto* canvas = ComponentCast<Canvas>(component)) inner._isDrawn = canvas->IsRunning();
        if (!component->IsRunning()) continue;
        if (const auto* group = ComponentCast<CanvasGroup>(component)) {
            inner._alpha *= group->GetAlpha();
            inner._isSolid = inner._isSolid && group->IsSolid();
        }
        if (const auto* scaler = ComponentCast<ResolutionScaler>(component)) inner._pixelsPerUnit = _pixelsPerUnit * scaler->GetScale();
        if (ComponentCast<Clip>(component)) {
            inner._clip = _clip.Intersect(inner._place.GetBounds(RectTransform::Of(object).GetRect()));
            inner._isClipping = true;
        }
    }
    return inner;
}

Sight Sight::EnterFrom(const SceneObject& top, const SceneObject& object) const {
    // The recursion climbs first and enters on its way back, so outer objects take effect before
    // inner ones. It also ends at an object without a parent.
    if (&object == &top || !object.GetParent()) return Enter(object);
    return EnterFrom(top, *object.GetParent()).Enter(object);
}

Rect Sight::GetArea(const RectTransform& rect) const { return _clip.Intersect(_place.GetBounds(rect.GetRect())); }
