/*
 * Moves values over time and hands out `Tween` handles to steer them. Add takes a free slot in
 * `_records` and lists it in `_running`; Run steps the listed ones in each frame, then clears out
 * those that have ended or lost their target. A handle is an index with a generation, and Find
 * compares both, so an old handle finds nothing once its slot serves another tween. Setters and
 * callbacks may kill or restart the very tween that called them, so its state is looked at again
 * afterwards.
 */
#include "engine/animation/Tweens.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>

Tweens& Tweens::Get() { return Engine::Get().GetTweens(); }

Tweens::Record* Tweens::Find(const Tween& tween) {
    // A Tween made without arguments has generation 0 and speaks for nothing.
    if (tween._generation == 0 || !Engine::Exists()) return nullptr;
    Tweens& tweens = Get();
    // An index from an engine that is gone may lie past the end.
    if (tween._index >= tweens._records.size()) return nullptr;
    Record& record = tweens._records[tween._index];
    return record.generation == tween._generation && !record.isEnded && record.life.IsAlive() ? &record : nullptr;
}

/// Whether it lies on a canvas that goes on while game time stands still.
static bool IsOnRealTime(const Lifetime& target) {
    // A target that is neither a component nor an object has no canvas to ask, and runs on game
    // time.
    const auto* component = dynamic_cast<const Component*>(&target);
    const auto* object = component ? &component->GetObject() : dynamic_cast<const SceneObject*>(&target);
    return object && Canvas::IsOnRealTime(*object);
}

Tween Tweens::Add(const Motion& motion, const Access& access, const Lifetime& target) {
    Tweens& tweens = Get();
    uint32_t index;
    if (tweens._free.empty()) {
        index = uint32_t(tweens._records.size());
        tweens._records.emplace_back();
    } else {
        index = tweens._free.back();
        tweens._free.pop_back();
    }
    Record& record = tweens._records[index];
    // Carried over the reset. Otherwise a handle from the slot's last use could fit again.
    const uint32_t generation = record.generation;
    record = Record();
    record.generation = generation;
    record.motion = motion;
    record.access = access;
    record.life = Lifetime::Watch(target);
    record.isRealTime = IsOnRealTime(target);
    // GetTime picks the clock by `isRealTime`, so that has to be set first.
    record.startTime = GetTime(record);
    tweens._running.push_back(index);
    return Tween(index, generation);
}

double Tweens::GetTime(const Record& record) { return record.isRealTime ? Time::RealNow() : Time::Now(); }

// ---- the frame

void Tweens::Run() {
    // What is started meanwhile has its first turn in the next frame.
    const size_t count = _running.size();
    // Goes by index, because a callback may start a tween and make `_running` grow during the
    // loop.
    for (size_t i = 0; i < count; ++i) {
        Record& record = _records[_running[i]];
        if (record.isEnded || record.isResting) continue;
        try {
            if (record.life.IsAlive()) Step(record);
        } catch (...) {
            Log::CaughtError("Tweens");
            // One that throws ends alone; the others still have their turn in this frame.
            record.isEnded = true;
        }
    }
    // Slots are given back only after the loop, so none is reused while its old tween may still be
    // in a step.
    std::erase_if(_running, [this](uint32_t index) {
        Record& record = _records[index];
        if (!record.isEnded && record.life.IsAlive()) return false;
        // From here on the handles to this tween find nothing.
        ++record.generation;
        record.onComplete = nullptr;
        _free.push_back(index);
        return true;
    });
}

void Tweens::Step(Record& record) {
    const double elapsed = GetTime(record) - record.startTime - record.delay;
    if (elapsed < 0.0) return;
    // The start is read once the delay has passed, not when the tween was made, so it begins from
    // whatever the value is by then.
    if (!record.isUnderway) SetOut(record);

    // With the grace of every wait.
    if (elapsed >= record.motion.seconds - Time::Grace) {
        if (!Finish(record) || !record.onComplete || !record.owner.IsAlive()) return;
        // A copy, for the callback may start this tween anew with another one.
        const std::function<void()> onComplete = record.onComplete;
        onComplete();
        return;
    }
    // 0.3 seconds into a motion of 1.2 give a share of 0.25.
    record.access.set(record.access, GetValue(record, float(elapsed / record.motion.seconds)));
}

void Tweens::SetOut(Record& record) {
    Motion& motion = record.motion;
    record.start = record.access.get(record.access);
    // "By 90" from 30 becomes "to 120". The kind changes along with the end, so that setting out
    // once more doesn't add the start again.
    if (motion.kind == EKind::By) {
        motion.end += record.start;
        motion.kind = EKind::To;
    }
    // A way of 90 at 180 per second takes 0.5 seconds. No way at all takes 0, and Step then
    // finishes at once without dividing by it.
    if (record.speed > 0.0f) motion.seconds = glm::distance(record.start, motion.end) / record.speed;
    record.isUnderway = true;
}

bool Tweens::Finish(Record& record) {
    record.access.set(record.access, GetValue(record, 1.0f));
    // Whoever heard of the new value may have killed the tween, or sent it on.
    if (record.isEnded || !record.isUnderway) return false;
    // A kept tween stays in `_running` and keeps its slot, but Run passes over it until GoTo wakes
    // it.
    record.isResting = record.isKept;
    record.isEnded = !record.isKept;
    return true;
}

/// Between -1 and 1, and always the same for one number, so that no battle depends on what shakes.
static float Scatter(uint32_t number) {
    number = (number ^ 61u ^ (number >> 16)) * 9u;
    number = (number ^ (number >> 4)) * 0x27d4eb2du;
    // The low 16 bits, 0 to 65535, become 0 to 2 and then -1 to 1.
    return float((number ^ (number >> 15)) & 0xffffu) / 32767.5f - 1.0f;
}

/// Where a shaken value is thrown at this step, in shares of the strength.
static glm::vec4 GetThrow(int step, float randomness) {
    // The first throw is none, so a shake sets out from the value's own place instead of jumping.
    if (step == 0) return glm::vec4(0.0f);
    // Half a turn for each step throws the value to the other side: without randomness, step 1
    // points to 215 degrees and step 2 to 35. `randomness` is the most, in degrees, by which that
    // can stray.
    const float angle = glm::radians(step * 180.0f + 35.0f + Scatter(uint32_t(step)) * randomness);
    return {std::cos(angle), std::sin(angle), Scatter(uint32_t(step) + 7919u), 0.0f};
}

glm::vec4 Tweens::GetValue(const Record& record, float share) {
    const Motion& motion = record.motion;
    if (motion.kind == EKind::To) return glm::mix(record.start, motion.end, Ease(record.ease, share));
    // A punch or a shake ends exactly where it began.
    if (share >= 1.0f) return record.start;

    // `vibrato` counts swings per second: 10 over 0.5 seconds make 5. At least two are made,
    // however short the motion.
    const int swings = std::max(2, int(std::lround(motion.vibrato * motion.seconds)));
    const float strength = 1.0f - share;
    if (motion.kind == EKind::Punch) {
        const float swing = std::sin(share * swings * std::numbers::pi_v<float>);
        // With 5 swings, a share of 0.1 is the first peak, at 0.9 of the amount. A share of 0.3 is
        // the first one backwards, 0.7 of it, and with a looseness of 0.5 only 0.35.
        return record.start + motion.end * swing * strength * (swing < 0.0f ? motion.looseness : 1.0f);
    }
    const float way = share * swings;
    const int step = int(way);
    // Glides from one throw to the next: 2.25 on the way is three quarters of throw 2 and one
    // quarter of throw 3, weakened as the end comes near.
    return record.start + motion.end * strength * glm::mix(GetThrow(step, motion.looseness), GetThrow(step + 1, motion.looseness), way - step);
}

// ---- handles

bool Tween::IsRunning() const {
    const Tweens::Record* record = Tweens::Find(*this);
    return record && !record->isResting;
}

void Tween::Kill() {
    if (Tweens::Record* record = Tweens::Find(*this)) record->isEnded = true;
}

void Tween::Complete() {
    Tweens::Record* record = Tweens::Find(*this);
    if (!record || record->isResting) return;
    // Still waiting for its delay, it has no start yet, and a motion of kind By has no final end
    // either.
    if (!record->isUnderway) Tweens::SetOut(*record);
    Tweens::Finish(*record);
}

Tween& Tween::SetEase(EEase ease) {
    if (Tweens::Record* record = Tweens::Find(*this)) record->ease = ease;
    return *this;
}

Tween& Tween::SetDelay(float seconds) {
    if (Tweens::Record* record = Tweens::Find(*this)) record->delay = seconds;
    return *this;
}

Tween& Tween::SetRealTime(bool isRealTime) {
    if (Tweens::Record* record = Tweens::Find(*this)) {
        record->isRealTime = isRealTime;
        // The two clocks needn't agree, so the start is taken again from the new one. A delay
        // thereby begins anew.
        record->startTime = Tweens::GetTime(*record);
    }
    return *this;
}

Tween& Tween::SetSpeed(float unitsPerSecond) {
    // Only SetOut reads this, so a tween that is already underway keeps its length until GoTo
    // sends it on.
    if (Tweens::Record* record = Tweens::Find(*this)) record->speed = unitsPerSecond;
    return *this;
}

Tween& Tween::OnComplete(const Lifetime& owner, std::function<void()> callback) {
    if (Tweens::Record* record = Tweens::Find(*this)) {
        record->owner = Lifetime::Watch(owner);
        record->onComplete = std::move(callback);
    }
    return *this;
}

Tween& Tween::Keep() {
    if (Tweens::Record* record = Tweens::Find(*this)) record->isKept = true;
    return *this;
}

bool Tween::GoToValue(const glm::vec4& end) {
    Tweens::Record* record = Tweens::Find(*this);
    if (!record) return false;
    record->motion.end = end;
    // The wait counts from here again, so a delay that was set holds for the new way too.
    record->startTime = Tweens::GetTime(*record);
    record->isUnderway = false;
    record->isResting = false;
    return true;
}

void Tweens::KillAll(const Lifetime& target) {
    const Lifetime::Watch life(target);
    Tweens& tweens = Get();
    for (const uint32_t index : tweens._running) {
        // Only marks it; Run does the removing. So this can be called from a callback while Run is
        // going through the list.
        if (tweens._records[index].life == life) tweens._records[index].isEnded = true;
    }
}

void Tweens::CompleteAll(const Lifetime& target) {
    const Lifetime::Watch life(target);
    Tweens& tweens = Get();
    // Setting a final value may start further tweens. Those come after `count` and aren't
    // completed.
    const size_t count = tweens._running.size();
    for (size_t i = 0; i < count; ++i) {
        const uint32_t index = tweens._running[i];
        if (tweens._records[index].life == life) Tween(index, tweens._records[index].generation).Complete();
    }
}

// ---- objects

static Vec3 GetPosition(const SceneObject& object) { return object.GetTransform().GetLocalPosition(); }
static void SetPosition(SceneObject& object, Vec3 position) { object.GetTransform().SetLocalPosition(position); }
static Vec3 GetScale(const SceneObject& object) { return object.GetTransform().GetLocalScale(); }
static void SetScale(SceneObject& object, Vec3 scale) { object.GetTransform().SetLocalScale(scale); }
static float GetAngle(const SceneObject& object) { return object.GetTransform().GetLocalAngles().z; }
static void SetAngle(SceneObject& object, float degrees) {
    // Only z is tweened; x and y are read back so that they stay as they are.
    Vec3 angles = object.GetTransform().GetLocalAngles();
    angles.z = degrees;
    object.GetTransform().SetLocalAngles(angles);
}

Tween Tweens::Move(SceneObject& object, Vec3 position, float seconds) { return To(object, GetPosition, SetPosition, position, seconds); }
Tween Tweens::Scale(SceneObject& object, Vec3 scale, float seconds) { return To(object, GetScale, SetScale, scale, seconds); }

Tween Tweens::PunchScale(SceneObject& object, Vec3 amount, float seconds, int vibrato, float elasticity) {
    return Punch(object, GetScale, SetScale, amount, seconds, vibrato, elasticity);
}

Tween Tweens::ShakePosition(SceneObject& object, Vec3 strength, float seconds, int vibrato, float randomness) {
    return Shake(object, GetPosition, SetPosition, strength, seconds, vibrato, randomness);
}

Tween Tweens::Turn(SceneObject& object, float degrees, float degreesPerSecond) {
    // Passes 0 seconds because the length isn't known before SetOut, which works it out from the
    // speed.
    return Start({EKind::By, ToTweenValue(degrees), 0.0f}, object, GetAngle, SetAngle).SetSpeed(degreesPerSecond);
}
