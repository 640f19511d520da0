#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "engine/ui/Layout.h"

/// Keeps what lies in its full-screen rectangle usable on low windows: it is drawn smaller, and gets more room to the
/// sides in return. It is never drawn larger.
class UIResolutionScaler final : public Component, public ILayout {
public:
    /// The last that any of them found; 0 before.
    static Vec3 GetGlobalScale();

    void UpdateScale();

    void Arrange() override { UpdateScale(); }
    void Fields(FieldVisitor& fields) override;
    void OnEnable() override { UpdateScale(); }

private:
    /// In units.
    float _refHeight = 1920.0f;
};
