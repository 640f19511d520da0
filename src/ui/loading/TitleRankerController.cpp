/*
 * Fills the slots on the title with ranked players: a nickname, and a graphic dressed in costume
 * and weapon. OnCreate hides the objects and stops the animators; ShowRankers turns both on and
 * then goes through the slots in the order of the list.
 */
#include "ui/loading/TitleRankerController.h"

#include "battle/graphics/SkeletalGraphic.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "progression/equipment/CostumeData.h"
#include "progression/equipment/EquipmentData.h"
#include "progression/items/Collections.h"
#include "ui/texts/UITextController.h"

#include <algorithm>

void TitleRankerController::Fields(FieldVisitor& fields) {
    fields("gameObjects", _gameObjects)("stand", _stand)("animators", _animators)("rankerNameTxts", _rankerNameTxts)("rankerGraphics", _rankerGraphics);
}

void TitleRankerController::OnCreate() {
    for (const Ref<Animator>& animator : _animators) animator->SetEnabled(false);
    HideAll();
}

void TitleRankerController::HideAll() {
    for (const Ref<SceneObject>& object : _gameObjects) object->SetActive(false);
}

void TitleRankerController::ShowRankers(const Models::Rankers& rankers) {
    for (const Ref<SceneObject>& object : _gameObjects) object->SetActive(true);
    // Comes after the loop, so the stand ends up hidden even if it is one of the objects just
    // shown.
    if (_stand) _stand->SetActive(false);
    for (const Ref<Animator>& animator : _animators) animator->SetEnabled(true);
    // The shorter list sets the number of slots. With 3 slots and 2 rankers, the last slot gets a
    // default Ranker, which clears its name and hides its graphic.
    for (size_t i = 0; i < std::min(_rankerNameTxts.size(), _rankerGraphics.size()); ++i) {
        const Models::Ranker ranker = i < rankers.rankers.size() ? rankers.rankers[i] : Models::Ranker();
        _rankerNameTxts[i]->SetText(ranker.nickname, false);
        _rankerGraphics[i]->GetObject().SetActive(!ranker.nickname.empty());
        Dress(*_rankerGraphics[i], ranker);
    }
}

void TitleRankerController::Dress(SkeletalGraphic& graphic, const Models::Ranker& ranker) {
    const Collections& collections = Collections::GetInstance();
    const CostumeData* body = collections.CostumeCollection.Get(ranker.equippedCostumeId);
    // A costume that isn't found gives an empty skin name, and a missing weapon below gives null,
    // so nothing stays on from whoever was dressed here before.
    graphic.SetSkin(body ? body->GetBodySkinName() : "");
    // The weapon id belongs to one of two collections, and this flag tells which. A costume weapon
    // attaches its icon, any other its weapon skin.
    if (ranker.isCostumeWeapon) {
        const CostumeData* weapon = collections.CostumeCollection.Get(ranker.equippedWeaponId);
        graphic.SetAttachment(weapon ? weapon->GetIcon() : nullptr, weapon ? weapon->GetAttachmentMaterial() : nullptr);
    } else {
        const EquipmentData* weapon = collections.EquipmentCollection.Get(ranker.equippedWeaponId);
        graphic.SetAttachment(weapon ? weapon->GetWeaponSkin() : nullptr, weapon ? weapon->GetAttachmentMaterial() : nullptr);
    }
}
