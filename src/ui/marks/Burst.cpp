/*
 * Draws the burst purely from the share of time that has passed since it was enabled, so nothing
 * but the start time is kept between frames.
 */
#include "ui/marks/Burst.h"

#include "engine/core/Fields.h"
#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>
#include <cmath>
#include <numbers>

void Burst::Fields(FieldVisitor& fields) { fields("sparks", _sparks)("seconds", _seconds)("distance", _distance); }

void Burst::OnEnable() {
    _begin = Time::Now();
    // Drawn at once, so that a burst shown again doesn't begin with its last picture.
    Show(0.0f);
}

// Held at 1 after the end, where the alpha is 0.
void Burst::OnUpdate() { Show(std::min(float(Time::Now() - _begin) / _seconds, 1.0f)); }

void Burst::Show(float share) {
    GetObject().GetComponent<CanvasGroup>()->SetAlpha(1.0f - share * share);
    // Quick at first.
    const float way = 1.0f - (1.0f - share) * (1.0f - share);
    const auto& sparks = _sparks->GetChildren();
    for (size_t i = 0; i < sparks.size(); ++i) {
        // Even steps around the circle, turned by 0.3 of a step: 8 sparks lie 45 degrees apart,
        // beginning at 13.5.
        const float angle = 2.0f * std::numbers::pi_v<float> * (float(i) + 0.3f) / float(sparks.size());
        const float reach = i % 2 == 0 ? way : way * 0.65f;
        RectTransform::Of(*sparks[i]).SetAnchoredPosition(Vec2(std::cos(angle), std::sin(angle)) * _distance * reach);
    }
}
