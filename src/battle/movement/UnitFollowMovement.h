#pragma once

#include "battle/movement/UnitMovement.h"

/// Can also go after something that moves. As long as it does, it never counts as arrived for good.
class UnitFollowMovement : public UnitMovement {
public:
    SceneObject* GetFollowTarget() const { return _followTarget.Get(); }
    bool IsFollowing() const { return bool(_followTarget); }
    /// None: it stops.
    void SetFollowTarget(SceneObject* target);

    void Activate() override;

protected:
    void HandleMove() override;

private:
    Ref<SceneObject> _followTarget;
};

/// That of a hero.
class HeroMovement final : public UnitFollowMovement {};
