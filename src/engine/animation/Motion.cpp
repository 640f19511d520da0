/*
 * Names the fields of motions for reading, blends poses, and turns the timed entries of a bone
 * into parts ready for use. In an entry x is the time, and y and z are the value. IsInOrder tells
 * whether a track's times ascend, as BoneCurve expects.
 */
#include "engine/animation/Motion.h"

#include "engine/core/Fields.h"

#include <glm/common.hpp>


BonePose BonePose::Mix(const BonePose& a, const BonePose& b, float share) {
    return {glm::mix(a.turn, b.turn, share), glm::mix(a.move, b.move, share), glm::mix(a.stretch, b.stretch, share)};
}

void BoneTrack::Fields(FieldVisitor& fields) { fields("turn", turn)("move", move)("stretch", stretch); }
void MotionEvent::Fields(FieldVisitor& fields) { fields("time", time)("name", name); }
void Motion::Fields(FieldVisitor& fields) { fields("seconds", seconds)("isLooped", isLooped)("bones", bones)("events", events); }
void MotionSet::Fields(FieldVisitor& fields) { fields("motions", _motions); }

BoneCurve::BoneCurve(const std::vector<Vec3>& entries, float loop) {
    const Vec3 length(loop, 0.0f, 0.0f);
    // A loop also needs the way across its seam. With a length of 2 and entries at 0.5 and 1.5,
    // the parts run from -0.5, 0.5 and 1.5 up to 2.5, which covers the whole loop. There has to be
    // at least one entry.
    if (loop > 0.0f) Add(entries.back() - length, entries.front());
    for (size_t i = 1; i < entries.size(); ++i) Add(entries[i - 1], entries[i]);
    if (loop > 0.0f) Add(entries.back(), entries.front() + length);
    // What never changes.
    if (_parts.empty()) Add(entries.front(), entries.front());
}

void BoneCurve::Add(Vec3 from, Vec3 to) {
    const float seconds = to.x - from.x;
    // Two entries at one time are a jump.
    if (seconds <= 0.0f) from = to;
    // Holds the start, one over the length, the first value and the change. From (1, 10, 0) to (3,
    // 20, 4) that is 1, 0.5, (10, 0) and (10, 4). A jump has rate 0 and no change, so nothing is
    // divided by zero.
    _parts.push_back({from.x, seconds > 0.0f ? 1.0f / seconds : 0.0f, {from.y, from.z}, {to.y - from.y, to.z - from.z}});
}

bool BoneTrack::IsInOrder() const {
    const auto isEarlier = [](const auto& a, const auto& b) { return a.x < b.x; };
    // Equal times pass, since they stand for a jump.
    return std::ranges::is_sorted(turn, isEarlier) && std::ranges::is_sorted(move, isEarlier) && std::ranges::is_sorted(stretch, isEarlier);
}
