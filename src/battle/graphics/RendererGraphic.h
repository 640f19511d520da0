#pragma once

#include "battle/entities/IGraphic.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"

class Material;
class Renderer;

/// An entity as one renderer shows it: the first on this object or below. At each spawn it looks as it was authored,
/// and this object's scale is 1: how large a figure is, it says itself, or an object below.
class RendererGraphic : public Component, public IGraphic {
public:
    SceneObject& GetGraphicObject() const override { return GetObject(); }

    void Initialize(WorldGameEntity& entity) override;
    void Activate() override { SetEnabled(true); }
    void Deactivate() override { SetEnabled(false); }
    void Flip() override;
    void Fade(float, float, float) override {}
    void Flash(float) override {}

    void OnCreate() override;

protected:
    struct RendererSet {
        Ref<Renderer> renderer;
        const Material* originalMaterial = nullptr;
        Color originalColor;
    };
    RendererSet _rendererSet;
};
