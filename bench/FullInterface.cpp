/*
 * Builds a canvas from two prefabs and offers a small change and a full redraw to the benchmarks.
 * It works on the current scene, assets and interface, so an engine with open assets must exist
 * first.
 */
#include "bench/FullInterface.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Prefab.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Inspection.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"

#include <string>

FullInterface::FullInterface() : _canvas(&Scene::Get().MakeObject("Canvas").AddComponent<Canvas>()) {
    for (const char* page : {"dev/gallery/hud", "dev/gallery/widgets"}) Instantiate(Assets::Get().Require<Prefab>(page), &_canvas->GetObject());
    Interface::Get().Prepare();
    // A change that nobody can see costs nothing.
    for (const VisibleWidget& widget : Inspection::GetVisible()) {
        // Each visible label replaces the one before, so the last one is kept.
        if (Label* label = widget.object->GetComponent<Label>()) _label = label;
    }
}

// The remainder keeps the text at one digit: after 9 comes 0.
void FullInterface::Change() { _label->SetText(std::to_string(++_number % 10)); }

DrawList FullInterface::Draw() const {
    DrawList list;
    for (Graphic* graphic : _canvas->GetObject().GetComponentsBelow<Graphic>()) {
        if (graphic->IsRunning()) graphic->Draw(list, Affine(), RectTransform::Of(graphic->GetObject()).GetRect());
    }
    return list;
}
