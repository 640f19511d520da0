#include "ui/screens/UIResolutionScaler.h"

#include "engine/core/SharedState.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>

static SharedState<float> globalScale;

Vec3 UIResolutionScaler::GetGlobalScale() { return Vec3(*globalScale); }

void UIResolutionScaler::Fields(FieldVisitor& fields) { fields("refHeight", _refHeight); }

void UIResolutionScaler::UpdateScale() {
    RectTransform& rect = RectTransform::Of(GetObject());
    const RectTransform* canvas = rect.GetParent();
    if (!canvas || canvas->GetSize().y <= 0.0f) return;
    *globalScale = std::min(canvas->GetSize().y / _refHeight, 1.0f);
    GetTransform().SetLocalScale(GetGlobalScale());
    rect.SetSize(canvas->GetSize() / *globalScale);
}
