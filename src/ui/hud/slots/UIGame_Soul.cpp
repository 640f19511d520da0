/*
 * Lights as many pictures as the amount of soul needs, in the order in which OnCreate collected
 * them from the containers.
 */
#include "ui/hud/slots/UIGame_Soul.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"

void UIGame_Soul::Fields(FieldVisitor& fields) { fields("soulPerImage", _soulPerImage)("soulContainers", _soulContainers); }

void UIGame_Soul::OnCreate() {
    for (const Ref<SceneObject>& container : _soulContainers) {
        for (const auto& child : container->GetChildren()) _imgs.push_back(Ref<SceneObject>(child->GetChild(0))->GetComponent<Image>());
    }
}

void UIGame_Soul::UpdateUI(float soul) {
    // A picture that is only begun counts: at 10 each, 25 gives 2.5 and lights three.
    for (size_t i = 0; i < _imgs.size(); ++i) _imgs[i]->SetEnabled(float(i) < soul / float(_soulPerImage));
}
