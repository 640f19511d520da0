/*
 * Sets the authored sorting order at creation, after the base has found the renderer that takes
 * it.
 */
#include "battle/graphics/MeshGraphic.h"

#include "engine/render/Renderer.h"

void MeshGraphic::Fields(FieldVisitor& fields) { fields("sortingOrder", _sortingOrder); }

void MeshGraphic::OnCreate() {
    RendererGraphic::OnCreate();
    if (_rendererSet.renderer) _rendererSet.renderer->SetSortingOrder(_sortingOrder);
}
