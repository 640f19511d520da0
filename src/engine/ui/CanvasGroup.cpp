/*
 * Stores what a group says and asks upwards through the parents whether an enabled group forbids
 * use; the object's own group counts too.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

void CanvasGroup::SetAlpha(float alpha) {
    alpha = std::clamp(alpha, 0.0f, 1.0f);
    if (_alpha == alpha) return;
    _alpha = alpha;
    // Marked so that drawings don't repeat the old alpha.
    GetObject().MarkChanged();
}

bool CanvasGroup::AllUsable(const SceneObject& object) {
    for (const SceneObject* above = &object; above; above = above->GetParent()) {
        const CanvasGroup* group = above->GetComponent<CanvasGroup>();
        if (group && group->IsEnabled() && !group->_isUsable) return false;
    }
    return true;
}

void CanvasGroup::Fields(FieldVisitor& fields) { fields("alpha", _alpha)("isUsable", _isUsable)("isSolid", _isSolid); }
