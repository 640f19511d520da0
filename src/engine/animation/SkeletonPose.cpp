/*
 * Works out where each bone of a figure stands, and only when somebody asks after a change. The
 * setters and Pass just note times and mark the pose stale; Update then takes the rest poses, lays
 * the motion over them, mixes in the pose that was left, adds the overlay, and chains the bones
 * from the root outwards.
 */
#include "engine/animation/SkeletonPose.h"

#include "engine/core/SharedState.h"

#include <glm/trigonometric.hpp>

#include <cmath>

/// All figures work in the same two places: a thousand of them would be too large for the nearest memory.
static SharedState<std::vector<BonePose>> poses;
// Apart from `poses`, because Update still reads those while it fills this one.
static SharedState<std::vector<BonePose>> overlayPoses;

void SkeletonPose::SetSkeleton(const Skeleton* skeleton) {
    _skeleton = skeleton;
    _motion = nullptr;
    _overlay = nullptr;
    const size_t count = skeleton ? skeleton->GetBones().size() : 1;
    _left.assign(count, BonePose());
    _places.assign(count, Affine());
    _isStale = skeleton != nullptr;
}

void SkeletonPose::SetMotion(const Skeleton::BoundMotion* motion, float mixSeconds) {
    // Taken before the motion changes, and with any unfinished mix in it, so a change in the
    // middle of a mix doesn't jump. The copy is needed, as FindPoses returns the shared place.
    if (_skeleton) _left = FindPoses();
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
    // Shifts the origin so that the drawn joint lands on joint + move. With a joint at (0, 10) and
    // a turn of 90 degrees the origin becomes (10, 10), and the point (0, 10) stays put.
    place.origin = place(-joint);
    return place;
}

const std::vector<BonePose>& SkeletonPose::FindPoses() const {
    *poses = _skeleton->GetRestPoses();
    if (_motion) _motion->Apply(*poses, _time);
    // Also keeps a mix of 0 seconds away from the division.
    if (_mixPassed < _mixSeconds) {
        const float share = _mixPassed / _mixSeconds;
        for (size_t i = 0; i < _left.size(); ++i) (*poses)[i] = BonePose::Mix(_left[i], (*poses)[i], share);
    }
    return *poses;
}

void SkeletonPose::Update() const {
    _isStale = false;
    if (!_skeleton) return;
    const std::vector<BonePose>* found = &FindPoses();
    if (_overlay) {
        // Starts from poses that change nothing, not from the rest poses, since the result is
        // added to what the motion gave.
        overlayPoses->assign(found->size(), BonePose());
        _overlay->Apply(*overlayPoses, _overlayTime);
        for (size_t i = 0; i < found->size(); ++i) (*overlayPoses)[i] = BonePose::Add((*found)[i], (*overlayPoses)[i]);
        found = &*overlayPoses;
    }
    const std::vector<Skeleton::Bone>& bones = _skeleton->GetBones();
    _places[0] = GetPlace((*found)[0], bones[0].at);
    for (size_t i = 1; i < bones.size(); ++i) _places[i] = _places[bones[i].parentIndex] * GetPlace((*found)[i], bones[i].at);
}
