#pragma once

#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"

class RectTransform;
class UIToggleController;

/// Lets the player enlarge a popup to the whole screen, and back.
class UIPopupSize final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override { _toggled.Reset(); }

private:
    void Resize(bool isFullScreen);

    Ref<RectTransform> _contentRt;
    /// As large as the content gets.
    Ref<RectTransform> _fullScreenRt;
    Ref<UIToggleController> _fullScreenToggle;

    Vec2 _oldSize{0.0f};
    Subscription _toggled;
};
