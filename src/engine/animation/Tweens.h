#pragma once

#include "engine/animation/Tween.h"
#include "engine/animation/TweenValue.h"
#include "engine/core/Lifetime.h"

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <deque>
#include <functional>
#include <new>
#include <type_traits>
#include <vector>

class SceneObject;

/// Moves values over time. A tween ends silently with its target; one that moves the same value as another
/// doesn't end it, so kill the old one first.
///
/// Any value will do that has a reader and a writer, members or functions without captures:
///
///     Tweens::To(bar, &ProgressBar::GetShare, &ProgressBar::SetShare, 0.5f, 0.3f);
class Tweens {
public:
    template <std::derived_from<Lifetime> Target, class Get, class Set, class Value>
    static Tween To(Target& target, Get get, Set set, const Value& end, float seconds) {
        return Start({EKind::To, ToTweenValue(end), seconds}, target, get, set);
    }
    /// Swings out by `amount` and back, weaker each time, and ends where it began. `vibrato` is the number of
    /// swings in a second, `elasticity` how far they go to the other side: 0 not at all, 1 as far.
    template <std::derived_from<Lifetime> Target, class Get, class Set, class Value>
    static Tween Punch(Target& target, Get get, Set set, const Value& amount, float seconds, int vibrato = 10, float elasticity = 1.0f) {
        return Start({EKind::Punch, ToTweenValue(amount), seconds, vibrato, elasticity}, target, get, set);
    }
    /// Is thrown about around its value, less and less. `randomness` is how many degrees a throw may turn away
    /// from the way straight back.
    template <std::derived_from<Lifetime> Target, class Get, class Set, class Value>
    static Tween Shake(Target& target, Get get, Set set, const Value& strength, float seconds, int vibrato = 10, float randomness = 90.0f) {
        return Start({EKind::Shake, ToTweenValue(strength), seconds, vibrato, randomness}, target, get, set);
    }

    /// The alpha of whatever has a tint.
    template <std::derived_from<Lifetime> Target>
    static Tween Fade(Target& target, float alpha, float seconds) {
        return To(
            target, [](const Target& tinted) { return tinted.GetTint().a / 255.0f; },
            [](Target& tinted, float share) { tinted.SetTint(tinted.GetTint().WithAlpha(share)); }, alpha, seconds);
    }

    // Local places of objects.
    static Tween Move(SceneObject& object, Vec3 position, float seconds);
    static Tween Scale(SceneObject& object, Vec3 scale, float seconds);
    static Tween PunchScale(SceneObject& object, Vec3 amount, float seconds, int vibrato = 10, float elasticity = 1.0f);
    static Tween ShakePosition(SceneObject& object, Vec3 strength, float seconds, int vibrato = 10, float randomness = 90.0f);
    /// About z, by any number of turns; positive is anticlockwise.
    static Tween Turn(SceneObject& object, float degrees, float degreesPerSecond);

    /// All that move something of this target stop where they are.
    static void KillAll(const Lifetime& target);
    /// All that move something of this target jump to their end. Nobody is called.
    static void CompleteAll(const Lifetime& target);

    /// Once a frame.
    void Run();

private:
    friend class Tween;

    enum class EKind : uint8_t { To, Punch, Shake, By };

    struct Motion {
        EKind kind = EKind::To;
        glm::vec4 end{0.0f};
        float seconds = 0.0f;
        int vibrato = 0;
        float looseness = 0.0f;
    };

    /// Reads and writes the value of a target whose type only `Start` knows.
    struct Access {
        void* target;
        glm::vec4 (*get)(const Access& access);
        void (*set)(const Access& access, const glm::vec4& value);
        alignas(std::max_align_t) std::byte functions[32];
    };

    struct Record {
        Motion motion;
        Access access;
        Lifetime::Watch life;
        Lifetime::Watch owner;
        std::function<void()> onComplete;
        glm::vec4 start{0.0f};
        double startTime = 0.0;
        float delay = 0.0f;
        float speed = 0.0f;
        uint32_t generation = 1;
        EEase ease = EEase::OutQuad;
        bool isRealTime = false;
        bool isKept = false;
        /// Its start value is known.
        bool isUnderway = false;
        /// It stands at its end and is kept.
        bool isResting = false;
        bool isEnded = false;
    };

    static Tweens& Get();
    static Record* Find(const Tween& tween);
    static Tween Add(const Motion& motion, const Access& access, const Lifetime& target);
    static double GetTime(const Record& record);
    static void SetOut(Record& record);
    static glm::vec4 GetValue(const Record& record, float share);
    static bool Finish(Record& record);

    template <class Target, class GetFunction, class SetFunction>
    static Tween Start(const Motion& motion, Target& target, GetFunction get, SetFunction set);

    void Step(Record& record);

    /// Places are used again; a deque, since tweens are made while others run.
    std::deque<Record> _records;
    std::vector<uint32_t> _free;
    /// In the order in which they were made.
    std::vector<uint32_t> _running;
};

template <class Target, class GetFunction, class SetFunction>
Tween Tweens::Start(const Motion& motion, Target& target, GetFunction get, SetFunction set) {
    struct Functions {
        GetFunction get;
        SetFunction set;
    };
    static_assert(sizeof(Functions) <= sizeof(Access::functions) && std::is_trivially_copyable_v<Functions>, "Members or functions without captures");
    using Value = std::remove_cvref_t<std::invoke_result_t<GetFunction, Target&>>;

    Access access;
    access.target = &target;
    access.get = [](const Access& access) {
        const auto& functions = *std::launder(reinterpret_cast<const Functions*>(access.functions));
        return ToTweenValue<Value>(std::invoke(functions.get, *static_cast<Target*>(access.target)));
    };
    access.set = [](const Access& access, const glm::vec4& value) {
        const auto& functions = *std::launder(reinterpret_cast<const Functions*>(access.functions));
        std::invoke(functions.set, *static_cast<Target*>(access.target), FromTweenValue<Value>(value));
    };
    new (access.functions) Functions{get, set};
    return Add(motion, access, target);
}

template <class Value>
bool Tween::GoTo(const Value& end) {
    return GoToValue(ToTweenValue(end));
}
