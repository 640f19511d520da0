#pragma once

#include "battle/units/IAnimator.h"
#include "engine/scene/Component.h"

class Animator;

/// Leads the figure of a unit through the rules of an animator, by its parameters MoveSpeed, Attack, Appear, Disappear,
/// Skill, Dead and Revival.
class AnimatorWrapper final : public Component, public IAnimator {
public:
    void Initialize(WorldUnit& unit) override { _currentState = EAnimatorState::Idle; }
    void Activate() override;
    void Deactivate() override;

    EAnimatorState GetState() const override { return _currentState; }
    void SetState(EAnimatorState state) override;
    void SetLoop(std::string_view name, bool isLooping) override;

    void OnCreate() override;

private:
    /// On this object or below.
    Ref<Animator> _animator;
    EAnimatorState _currentState = EAnimatorState::Idle;
};
