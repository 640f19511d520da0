#pragma once

#include "engine/scene/Component.h"

class Animator;

/// Turns the figure of a skill upright, and to the side to which the skill goes.
class SkillAnimator final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override { _updated = false; }
    void OnUpdate() override;

private:
    Ref<Animator> _animator;
    bool _doFlip = false;
    bool _fixedRotation = false;

    Vec3 _authoredScale{1.0f};
    /// Once each time that it is enabled.
    bool _updated = false;
};
