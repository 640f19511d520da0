#pragma once

#include "engine/animation/Skeleton.h"
#include "engine/render/Affine.h"

/// How the bones of one figure stand at a moment: as its motion has them, mixed with the pose in which the last
/// motion was left, and moved once more by a short one that may lie on top.
class SkeletonPose {
public:
    void SetSkeleton(const Skeleton* skeleton);

    /// From now on another motion, or none: the figure as it was drawn. It takes over within `mixSeconds`.
    void SetMotion(const Skeleton::BoundMotion* motion, float mixSeconds);
    void SetTime(float time) {
        _time = time;
        _isStale = true;
    }
    void SetOverlay(const Skeleton::BoundMotion* motion);
    /// Time for the mix and the overlay.
    void Pass(float seconds);

    /// From where a point of each bone was drawn to where it is now, in the units of the picture.
    const std::vector<Affine>& GetBones() const {
        if (_isStale) Update();
        return _places;
    }

private:
    /// How the bones stand without the overlay.
    const std::vector<BonePose>& FindPoses() const;
    void Update() const;

    const Skeleton* _skeleton = nullptr;
    const Skeleton::BoundMotion* _motion = nullptr;
    float _time = 0.0f;
    float _mixSeconds = 0.0f;
    float _mixPassed = 0.0f;
    const Skeleton::BoundMotion* _overlay = nullptr;
    float _overlayTime = 0.0f;
    std::vector<BonePose> _left;
    mutable std::vector<Affine> _places;
    mutable bool _isStale = true;
};
