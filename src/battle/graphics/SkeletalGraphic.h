#pragma once

#include "battle/graphics/MeshGraphic.h"

#include <string>

class Material;
class Picture;
class SkeletonAnimation;

/// Where on a skeleton a picture is shown in place of a part: what a figure holds.
struct SpriteAttacher {
    std::string slot;
    /// In degrees.
    float rotation = 0.0f;
    float scale = 1.0f;

    void Fields(FieldVisitor& fields);
};

/// A figure that can wear another skin, and hold another thing.
class SkeletalGraphic final : public MeshGraphic {
public:
    /// None: the authored one.
    void SetAttachment(const Picture* picture, const Material* material = nullptr);
    /// Empty: the authored one. A skin that this skeleton doesn't have changes nothing.
    void SetSkin(const std::string& skinName);

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    void Attach();

    Ref<SkeletonAnimation> _skeleton;
    SpriteAttacher _spriteAttacher;
    const Picture* _defaultSprite = nullptr;
    std::string _defaultSkinName;

    std::string _skinName;
    const Picture* _attached = nullptr;
    const Material* _attachedMaterial = nullptr;
};
