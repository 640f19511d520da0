/*
 * Gathers the glowing renderers of a level once, when the component is created.
 */
#include "battle/game/Lights.h"

#include "engine/render/Material.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"

void Lights::Fields(FieldVisitor& fields) { fields("lightArray", _lightArray); }

void Lights::OnCreate() {
    // An authored list stands as it is; nothing found below is added to it.
    if (!_lightArray.empty()) return;
    for (Renderer* renderer : GetObject().GetComponentsBelow<Renderer>()) {
        if (renderer->GetMaterial() && renderer->GetMaterial()->GetLook({}).isGlowing) _lightArray.push_back(renderer);
    }
}
