#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

class RectTransform;

/// Lifts the icon of a home tab while its menu is open. The tab's events call it.
class HomeMenuActivatedHandler final : public Component {
public:
    void OnActivated();
    void OnDeactivated();

    void Fields(FieldVisitor& fields) override;

private:
    Vec3 _activatedScale{1.0f};
    Vec2 _activatedOffset{0.0f};
    Vec2 _deactivatedAnchoredPosition{0.0f};
    Vec3 _deactivatedScale{1.0f};
    Ref<RectTransform> _iconImgRt;
};
