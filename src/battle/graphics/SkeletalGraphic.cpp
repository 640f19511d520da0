/*
 * Keeps the skin and the held picture apart, so that one can change without losing the other.
 * SetSkin puts the remembered picture back on the new skin, and SetAttachment wears the remembered
 * skin anew when there is no picture to show.
 */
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
    // Null falls back on the default sprite; the material is taken as given in either case.
    _attached = picture ? picture : _defaultSprite;
    _attachedMaterial = material;
    if (_attached) Attach();
    // Wearing the skin anew brings back what the figure itself holds.
    else if (_skeleton) _skeleton->SetSkin(_skinName);
}

void SkeletalGraphic::SetSkin(const std::string& skinName) {
    const std::string& name = skinName.empty() ? _defaultSkinName : skinName;
    // The name is remembered only after the skeleton took it, so _skinName keeps the last skin
    // that worked.
    if (!_skeleton || !_skeleton->SetSkin(name)) return;
    _skinName = name;
    // Another skin takes away what is held.
    Attach();
}

void SkeletalGraphic::Attach() {
    // Without a slot nothing is placed, but _attached stays remembered.
    if (!_skeleton || !_attached || _spriteAttacher.slot.empty()) return;
    _skeleton->SetAttachment(_spriteAttacher.slot, _attached, _spriteAttacher.rotation, _spriteAttacher.scale, _attachedMaterial);
}
