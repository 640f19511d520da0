#pragma once

#include "battle/units/IAnimator.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <string>

class SkeletonAnimation;

/// Plays the motions of a unit's figure itself, without an animator. An attack isn't cut by the first wish to stand or
/// to walk: that comes when it has ended.
class SkeletonAnimator final : public Component, public IAnimator {
public:
    void Initialize(WorldUnit& unit) override;
    void Activate() override;
    void Deactivate() override;

    EAnimatorState GetState() const override { return _currentState; }
    void SetState(EAnimatorState state) override;
    void SetLoop(std::string_view, bool) override {}

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    void Play(const std::string& motion, bool isLooped);
    void OnAttackEnded();

    // Motions of the skeleton. An empty one isn't played.
    std::string _idle = "idle";
    std::string _move = "walk";
    std::string _attack = "strike";
    std::string _appear = "appear";
    std::string _disappear = "vanish";
    std::string _skill = "cast";
    Ref<SkeletonAnimation> _skeletonAnimation;

    EAnimatorState _currentState = EAnimatorState::Idle;
    bool _isMoving = false;
    Subscription _attackEnded;
};
