#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Math.h"
#include "engine/core/OrderedMap.h"

#include <algorithm>
#include <string>
#include <vector>

/// How far a bone is from where it was drawn.
struct BonePose {
    /// In degrees, anticlockwise.
    float turn = 0.0f;
    Vec2 move{0.0f};
    Vec2 stretch{1.0f};

    static BonePose Mix(const BonePose& a, const BonePose& b, float share);
    static BonePose Add(const BonePose& a, const BonePose& b) { return {a.turn + b.turn, a.move + b.move, a.stretch * b.stretch}; }
};

/// What one bone does in a motion. Each entry begins with its time in seconds; between two entries the value goes
/// smoothly, and comes to rest at each of them.
struct BoneTrack {
    /// time, degrees
    std::vector<Vec2> turn;
    /// time, x, y
    std::vector<Vec3> move;
    std::vector<Vec3> stretch;

    void Fields(FieldVisitor& fields);
    bool IsInOrder() const;
};

/// One of a track's values, made ready to be asked in every frame.
class BoneCurve {
public:
    /// `loop` is the length of a motion whose last entries lead back to the first, otherwise 0.
    BoneCurve(const std::vector<Vec3>& entries, float loop);

    Vec2 At(float time) const {
        // They are few: looking at all of them is quicker than guessing when to stop.
        size_t part = 0;
        for (size_t i = 1; i < _parts.size(); ++i) part += size_t(_parts[i].start <= time);
        const auto& [start, rate, from, way] = _parts[part];
        const float share = std::clamp((time - start) * rate, 0.0f, 1.0f);
        return from + way * (share * share * (3.0f - 2.0f * share));
    }

private:
    /// From one entry to the next.
    struct Part {
        float start;
        float rate;
        Vec2 from;
        Vec2 way;
    };

    void Add(Vec3 from, Vec3 to);

    std::vector<Part> _parts;
};

/// Something that others want to know when the motion gets there: "hit", "step".
struct MotionEvent {
    float time = 0.0f;
    std::string name;

    void Fields(FieldVisitor& fields);
};

/// One thing that a figure can do: walk, strike, fall.
struct Motion {
    float seconds = 1.0f;
    bool isLooped = false;
    OrderedMap<std::string, BoneTrack> bones;
    std::vector<MotionEvent> events;

    void Fields(FieldVisitor& fields);
};

/// Motions that several skeletons share. Each takes what its own bones can do.
class MotionSet final : public Asset {
public:
    const OrderedMap<std::string, Motion>& GetMotions() const { return _motions; }

    void Fields(FieldVisitor& fields) override;

private:
    OrderedMap<std::string, Motion> _motions;
};
