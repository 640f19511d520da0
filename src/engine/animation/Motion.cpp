#include "engine/animation/Motion.h"

#include "engine/core/Fields.h"

#include <glm/common.hpp>

#include <algorithm>

BonePose BonePose::Mix(const BonePose& a, const BonePose& b, float share) {
    return {glm::mix(a.turn, b.turn, share), glm::mix(a.move, b.move, share), glm::mix(a.stretch, b.stretch, share)};
}

void BoneTrack::Fields(FieldVisitor& fields) { fields("turn", turn)("move", move)("stretch", stretch); }
void MotionEvent::Fields(FieldVisitor& fields) { fields("time", time)("name", name); }
void Motion::Fields(FieldVisitor& fields) { fields("seconds", seconds)("isLooped", isLooped)("bones", bones)("events", events); }
void MotionSet::Fields(FieldVisitor& fields) { fields("motions", _motions); }

template <class Entry>
static Entry GetEntry(const std::vector<Entry>& entries, float time, float loop) {
    size_t next = 0;
    while (next < entries.size() && entries[next].x <= time) ++next;
    if (loop == 0.0f && next == 0) return entries.front();
    if (loop == 0.0f && next == entries.size()) return entries.back();

    const Entry& from = next > 0 ? entries[next - 1] : entries.back();
    const Entry& to = next < entries.size() ? entries[next] : entries.front();
    const float start = next > 0 ? from.x : from.x - loop;
    const float end = next < entries.size() ? to.x : to.x + loop;
    const float share = end > start ? (time - start) / (end - start) : 1.0f;
    return glm::mix(from, to, share * share * (3.0f - 2.0f * share));
}

void BoneTrack::Apply(BonePose& pose, float time, float loop) const {
    if (!turn.empty()) pose.turn = GetEntry(turn, time, loop).y;
    if (!move.empty()) {
        const Vec3 entry = GetEntry(move, time, loop);
        pose.move = {entry.y, entry.z};
    }
    if (!stretch.empty()) {
        const Vec3 entry = GetEntry(stretch, time, loop);
        pose.stretch = {entry.y, entry.z};
    }
}

bool BoneTrack::IsInOrder() const {
    const auto isEarlier = [](const auto& a, const auto& b) { return a.x < b.x; };
    return std::ranges::is_sorted(turn, isEarlier) && std::ranges::is_sorted(move, isEarlier) && std::ranges::is_sorted(stretch, isEarlier);
}
