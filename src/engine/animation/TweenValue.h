/*
 * Packs what tweens move into a `glm::vec4` and unpacks it again, so that the code that runs them
 * knows a single type. A type without a branch of its own fails to compile.
 */
#pragma once

#include "engine/core/Math.h"

#include <glm/common.hpp>
#include <glm/vec4.hpp>

#include <concepts>
#include <type_traits>

/// What tweens can move: numbers, vectors and colours. All are four floats on the way.
template <class Value>
glm::vec4 ToTweenValue(const Value& value) {
    if constexpr (std::is_arithmetic_v<Value>) return glm::vec4(static_cast<float>(value), 0.0f, 0.0f, 0.0f);
    else if constexpr (std::is_same_v<Value, Vec2>) return glm::vec4(value, 0.0f, 0.0f);
    else if constexpr (std::is_same_v<Value, Vec3>) return glm::vec4(value, 0.0f);
    else {
        static_assert(std::is_same_v<Value, Color>, "Tweens move numbers, vectors and colours");
        return glm::vec4(value.r, value.g, value.b, value.a);
    }
}

template <class Value>
Value FromTweenValue(const glm::vec4& value) {
    // Narrower than the way in: a whole number can be packed, but a value of such a type can't be
    // unpacked.
    if constexpr (std::floating_point<Value>) return static_cast<Value>(value.x);
    else if constexpr (std::is_same_v<Value, Vec2>) return Vec2(value);
    else if constexpr (std::is_same_v<Value, Vec3>) return Vec3(value);
    else {
        static_assert(std::is_same_v<Value, Color>, "Tweens move numbers, vectors and colours");
        // An ease may swing past the ends.
        const glm::vec4 rounded = glm::clamp(value + 0.5f, 0.0f, 255.0f);
        // The cast cuts off the fraction, hence the half added above: 127.6 becomes 128. Without
        // the clamp, 260 wouldn't fit a byte and the cast would be undefined.
        return {uint8_t(rounded.r), uint8_t(rounded.g), uint8_t(rounded.b), uint8_t(rounded.a)};
    }
}
