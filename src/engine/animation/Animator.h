#pragma once

#include "engine/animation/AnimatorController.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <string_view>
#include <utility>
#include <vector>

class SkeletonAnimation;

/// Chooses what the figure on its object or below does, by the rules of its controller and the parameters that
/// others set. Parameters that no rule asks for do no harm. Each time it is enabled it begins anew.
class Animator final : public Component {
public:
    void SetFloat(std::string_view parameter, float value);
    void SetBool(std::string_view parameter, bool value) { SetFloat(parameter, value ? 1.0f : 0.0f); }
    /// Stays set until a transition has used it.
    void SetTrigger(std::string_view parameter) { SetFloat(parameter, 1.0f); }
    float GetFloat(std::string_view parameter) const;

    /// Only with a controller.
    const std::string& GetState() const { return GetStateEntry().first; }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    const std::pair<std::string, AnimatorController::State>& GetStateEntry() const { return _controller->GetStates().begin()[_state]; }
    /// Past the last where no condition asks for it.
    size_t FindParameter(std::string_view name) const;
    void Enter(size_t state);
    const AnimatorController::Transition* FindTransition() const;
    void OnMotionEnded();

    const AnimatorController* _controller = nullptr;
    Ref<SkeletonAnimation> _skeleton;
    std::vector<float> _parameters;
    size_t _state = 0;
    Subscription _onMotionEnded;
};
