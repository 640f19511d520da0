#include "battle/graphics/SkeletalGraphic.h"

#include "engine/animation/SkeletonAnimation.h"
#include "engine/render/Material.h"
#include "engine/render/Picture.h"
#include "engine/scene/SceneObject.h"

void SpriteAttacher::Fields(FieldVisitor& fields) { fields("slot", slot)("rotation", rotation)("scale", scale); }

void SkeletalGraphic::Fields(FieldVisitor& fields) {
    MeshGraphic::Fields(fields);
    fields("skeleton", _skeleton)("spriteAttacher", _spriteAttacher)("defaultSprite", _defaultSprite)("defaultSkinName", _defaultSkinName);
}

void SkeletalGraphic::OnCreate() {
    MeshGraphic::OnCreate();
    if (!_skeleton) _skeleton = GetObject().GetComponentBelow<SkeletonAnimation>();
}

void SkeletalGraphic::SetAttachment(const Picture* picture, const Material* material) {
    _attached = picture ? picture : _defaultSprite;
    _attachedMaterial = material;
    Attach();
}

void SkeletalGraphic::SetSkin(const std::string& skinName) {
    // Another skin takes away what is held.
    if (_skeleton && _skeleton->SetSkin(skinName.empty() ? _defaultSkinName : skinName)) Attach();
}

void SkeletalGraphic::Attach() {
    if (!_skeleton || !_attached || _spriteAttacher.slot.empty()) return;
    _skeleton->SetAttachment(_spriteAttacher.slot, _attached, _spriteAttacher.rotation, _spriteAttacher.scale, _attachedMaterial);
}
