#include "engine/animation/SkeletonPose.h"

#include <glm/trigonometric.hpp>

#include <cmath>

void SkeletonPose::SetSkeleton(const Skeleton* skeleton) {
    _skeleton = skeleton;
    _motion = nullptr;
    _overlay = nullptr;
    const size_t count = skeleton ? skeleton->GetBones().size() : 1;
    _left.assign(count, BonePose());
    _poses.assign(count, BonePose());
    _overlayPoses.assign(count, BonePose());
    _places.assign(count, Affine());
    _isStale = skeleton != nullptr;
}

void SkeletonPose::SetMotion(const Skeleton::BoundMotion* motion, float mixSeconds) {
    if (_isStale) Update();
    _left = _poses;
    _motion = motion;
    _time = 0.0f;
    _mixSeconds = mixSeconds;
    _mixPassed = 0.0f;
    _isStale = true;
}

void SkeletonPose::SetOverlay(const Skeleton::BoundMotion* motion) {
    _overlay = motion;
    _overlayTime = 0.0f;
    _isStale = true;
}

void SkeletonPose::Pass(float seconds) {
    if (_mixPassed < _mixSeconds) {
        _mixPassed += seconds;
        _isStale = true;
    }
    if (_overlay) {
        _overlayTime += seconds;
        if (_overlayTime >= _overlay->motion->seconds) _overlay = nullptr;
        _isStale = true;
    }
}

/// Turned and stretched about a joint that may have moved.
static Affine GetPlace(const BonePose& pose, Vec2 joint) {
    const float angle = glm::radians(pose.turn);
    const Vec2 direction(std::cos(angle), std::sin(angle));
    Affine place{direction * pose.stretch.x, Vec2(-direction.y, direction.x) * pose.stretch.y, joint + pose.move};
    place.origin = place(-joint);
    return place;
}

void SkeletonPose::Update() const {
    _isStale = false;
    if (!_skeleton) return;
    _poses = _skeleton->GetRestPoses();
    if (_motion) _motion->Apply(_poses, _time);
    if (_mixPassed < _mixSeconds) {
        const float share = _mixPassed / _mixSeconds;
        for (size_t i = 0; i < _poses.size(); ++i) _poses[i] = BonePose::Mix(_left[i], _poses[i], share);
    }
    const std::vector<BonePose>* poses = &_poses;
    if (_overlay) {
        _overlayPoses.assign(_poses.size(), BonePose());
        _overlay->Apply(_overlayPoses, _overlayTime);
        for (size_t i = 0; i < _poses.size(); ++i) _overlayPoses[i] = BonePose::Add(_poses[i], _overlayPoses[i]);
        poses = &_overlayPoses;
    }
    const std::vector<Skeleton::Bone>& bones = _skeleton->GetBones();
    _places[0] = GetPlace((*poses)[0], bones[0].at);
    for (size_t i = 1; i < bones.size(); ++i) _places[i] = _places[bones[i].parentIndex] * GetPlace((*poses)[i], bones[i].at);
}
