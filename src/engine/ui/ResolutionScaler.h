#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Layout.h"
#include "engine/ui/RectTransform.h"

/// Fills its parent, usually a canvas, with content that needs some height: where there is less, everything gets
/// smaller, and so there is more width. It gets larger only where its file allows it.
class ResolutionScaler : public Component, public ILayout {
public:
    using Needs = RectTransform;

    float GetScale() const;

    void Arrange() override;
    void Fields(FieldVisitor& fields) override;

private:
    /// In units.
    float _neededHeight = 1920.0f;
    float _mostScale = 1.0f;
};
