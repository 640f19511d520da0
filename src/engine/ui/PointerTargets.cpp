/*
 * Searches a tree of objects for those that stop a pointer at a place. Children come before their
 * parent and the last child first, so found runs front to back. Each Sight is made from the one
 * above; one that lets pointers through or clips the place away ends the whole branch.
 */
#include "engine/ui/PointerTargets.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/Sight.h"

static bool IsSolid(const SceneObject& object) {
    for (const auto& component : object.GetComponents()) {
        if (!component->IsRunning()) continue;
        const auto* graphic = ComponentCast<Graphic>(component.get());
        if (graphic ? graphic->IsSolid() : ComponentCast<IPressHandler>(component.get()) || ComponentCast<IDragHandler>(component.get())) return true;
    }
    return false;
}

void FindPointerTargets(SceneObject& object, const Sight& above, Vec2 pixels, std::vector<SceneObject*>& found) {
    if (!object.IsActive()) return;
    const Sight sight = above.Enter(object);
    if (!sight.StopsPointers() || !sight.GetClip().Contains(pixels)) return;
    for (size_t i = object.GetChildCount(); i > 0; --i) FindPointerTargets(*object.GetChild(i - 1), sight, pixels, found);
    // The children have been searched by now, so an object that isn't drawn doesn't hide them.
    if (!sight.IsDrawn() || !IsSolid(object)) return;
    const RectTransform* rect = object.GetComponent<RectTransform>();
    if (rect && rect->GetRect().Contains(sight.GetPlace().GetInverse()(pixels))) found.push_back(&object);
}
