/*
 * Copies the scale into shared state after each Arrange, where GetGlobalScale reads it without a
 * scaler.
 */
#include "ui/screens/UIResolutionScaler.h"

#include "engine/core/SharedState.h"

static SharedState<float> globalScale;

Vec3 UIResolutionScaler::GetGlobalScale() { return Vec3(*globalScale); }

void UIResolutionScaler::Arrange() {
    ResolutionScaler::Arrange();
    *globalScale = GetScale();
}
