/*
 * Shows the user's death tree and its fruits. An evolution, a change of fruits and a change of
 * their preset all end in UpdateUI, which builds the tree again only for a new shape but sets the
 * pictures of the fruits each time. The children of _fruits stand for equipment slots by their
 * order, the first for slot 0.
 */
#include "ui/menus/heads/UITreeHead.h"

#include "engine/animation/SkeletonAnimation.h"
#include "engine/assets/Prefab.h"
#include "engine/render/View.h"
#include "game/tree/DeathTree.h"
#include "game/tree/DeathTreeData.h"
#include "progression/equipment/Equipments.h"
#include "progression/equipment/EquippableItem.h"
#include "progression/growth/EvolutionSystem.h"
#include "state/UserClient.h"

void UITreeHead::Listen(Subscriptions& on) {
    const DeathTree& tree = GetUser()->Get<DeathTree>();
    on += tree.GetEvolutionSystem().OnEvolvedEvent.Add([this] { UpdateUI(); });
    on += tree.GetFruitEquipments().OnEquipChangedEvent.Add([this](int32_t, IEquipment*, IEquipment*) { UpdateUI(); });
    on += tree.GetFruitEquipments().GetPresets().OnActivatedPresetChangedEvent.Add([this] { UpdateUI(); });
}

void UITreeHead::UpdateUI() {
    const DeathTree& tree = GetUser()->Get<DeathTree>();
    const DeathTreeEvolutionPreset* shape = tree.GetCurrentEvolutionPreset();
    // Without a shape or its graphic, the tree shown last stays. The prefab's address tells
    // whether the shape is new, so a change of fruits doesn't build the tree again.
    if (shape && shape->graphic && shape->graphic != _shownShape) ShowShape(*shape->graphic);
    int32_t slot = 0;
    for (Image* fruit : _fruits->GetComponentsOfChildren<Image>()) {
        const auto* item = dynamic_cast<const EquippableItem*>(tree.GetFruitEquipments().GetEquipment(slot++));
        fruit->SetPicture(item ? item->GetIcon() : nullptr);
    }
}

void UITreeHead::ShowShape(const Prefab& graphic) {
    if (_treeGraphic) _treeGraphic->Destroy();
    _shownShape = &graphic;
    _treeGraphic = &Instantiate(graphic, &*_treeGraphicContainer);
    // The pictures of figures are as large as the screen's here, and all else as large as in the world.
    for (const SkeletonAnimation* figure : _treeGraphic->GetComponentsBelow<SkeletonAnimation>()) {
        Transform& place = figure->GetTransform();
        // The factor is multiplied into the scale, so it may be applied only once to an instance;
        // this one has just been made.
        place.SetLocalScale(place.GetLocalScale() * View().pictureUnit);
    }
    // What comes first lies behind the others here.
    for (const Renderer* renderer : _treeGraphic->GetComponentsOfChildren<Renderer>()) {
        if (renderer->GetSortingOrder() < 0) renderer->GetObject().SetSiblingIndex(0);
    }
}
