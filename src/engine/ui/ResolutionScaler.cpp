/*
 * Scales its object so that the parent's height holds the needed units, then sizes the rectangle
 * to cover the parent.
 */
#include "engine/ui/ResolutionScaler.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

void ResolutionScaler::Fields(FieldVisitor& fields) { fields("neededHeight", _neededHeight)("mostScale", _mostScale); }

float ResolutionScaler::GetScale() const { return GetTransform().GetLocalScale().x; }

void ResolutionScaler::Arrange() {
    RectTransform& rect = RectTransform::Of(GetObject());
    const RectTransform* parent = rect.GetParent();
    if (!parent || parent->GetSize().y <= 0.0f) return;
    const float scale = std::min(parent->GetSize().y / _neededHeight, _mostScale);
    GetTransform().SetLocalScale(Vec3(scale));
    // A parent of 1600 by 960 gives scale 0.5 and a size of 3200 by 1920.
    rect.SetSize(parent->GetSize() / scale);
}
