/*
 * Remembers the renderer's material and tint at creation and puts them back at each Initialize.
 */
#include "battle/graphics/RendererGraphic.h"

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"

void RendererGraphic::OnCreate() {
    auto* renderer = GetObject().GetComponentBelow<Renderer>();
    if (renderer) _rendererSet = {renderer, renderer->GetMaterial(), renderer->GetTint()};
}

void RendererGraphic::Initialize(WorldGameEntity&) {
    if (_rendererSet.renderer) {
        _rendererSet.renderer->SetMaterial(_rendererSet.originalMaterial);
        _rendererSet.renderer->SetTint(_rendererSet.originalColor);
    }
    // Also undoes a Flip from the last life, which would have left x at -1.
    GetTransform().SetLocalScale(Vec3(1.0f));
}

// Only the sign of x changes: (1, 1, 1) becomes (-1, 1, 1), and a second call turns it back.
void RendererGraphic::Flip() { GetTransform().SetLocalScale(GetTransform().GetLocalScale() * Vec3(-1.0f, 1.0f, 1.0f)); }
