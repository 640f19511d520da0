/*
 * Converts between angles and rotations, normalizes vectors, turns doubles into integers and does
 * integer arithmetic without overflow, and handles colours and rectangles. The functions share no
 * state. FromDegrees and ToDegrees belong together: both rely on the same order of axes, so a
 * change to one needs the other changed too. Edge cases give a defined result, such as a zero
 * vector, the nearest limit or an empty rectangle.
 */
#include "engine/core/Math.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/constants.hpp>
#include <glm/trigonometric.hpp>

#include <charconv>
#include <cmath>
#include <limits>

static constexpr float ShortestDirection = 0.00001f;

// Builds one quaternion per axis from half the angle, w first. The product turns a vector about z
// first, then x, then y.
Quat FromDegrees(Vec3 degrees) {
    const Vec3 half = glm::radians(degrees) * 0.5f;
    const Quat x(std::cos(half.x), std::sin(half.x), 0.0f, 0.0f);
    const Quat y(std::cos(half.y), 0.0f, std::sin(half.y), 0.0f);
    const Quat z(std::cos(half.z), 0.0f, 0.0f, std::sin(half.z));
    return y * x * z;
}

Quat FromDegrees2D(float degrees) {
    const float half = glm::radians(degrees) * 0.5f;
    return Quat(std::cos(half), 0.0f, 0.0f, std::sin(half));
}

static float From0To360(float radians) {
    float degrees = glm::degrees(radians);
    // What rounding leaves of a zero reads as zero, not as nearly a full turn.
    if (std::abs(degrees) < 0.00001f) return 0.0f;
    // One added turn is enough, as the angles come from asin and atan2 and are at least -180. For
    // a tiny negative angle the float sum rounds to 360 itself, which the next line turns into 0.
    if (degrees < 0.0f) degrees += 360.0f;
    return degrees >= 360.0f ? degrees - 360.0f : degrees;
}

// Expects a unit quaternion. As asin gives x only from -90 to 90, other angles may come back for
// the same rotation: (120, 0, 0) returns as (60, 180, 180).
Vec3 ToDegrees(Quat q) {
    // The matrix of Ry · Rx · Rz has -sin(x) at row 1, column 2.
    const float sinX = 2.0f * (q.w * q.x - q.y * q.z);
    // With x within about a quarter degree of ±90, y and z turn about the same axis and can't be
    // told apart. So z becomes 0 and y takes the whole turn. This also keeps a sine that rounding
    // pushed past 1 away from asin, which would give NaN.
    if (std::abs(sinX) > 0.99999f) {
        const float x = std::copysign(glm::half_pi<float>(), sinX);
        const float y = std::atan2(-2.0f * (q.x * q.z - q.w * q.y), 1.0f - 2.0f * (q.y * q.y + q.z * q.z));
        return {From0To360(x), From0To360(y), 0.0f};
    }
    const float x = std::asin(sinX);
    const float y = std::atan2(2.0f * (q.x * q.z + q.w * q.y), 1.0f - 2.0f * (q.x * q.x + q.y * q.y));
    const float z = std::atan2(2.0f * (q.x * q.y + q.w * q.z), 1.0f - 2.0f * (q.x * q.x + q.z * q.z));
    return {From0To360(x), From0To360(y), From0To360(z)};
}

Vec3 Normalized(Vec3 vector) {
    const float length = glm::length(vector);
    return length < ShortestDirection ? Vec3(0.0f) : vector / length;
}

Vec2 Normalized(Vec2 vector) {
    const float length = glm::length(vector);
    return length < ShortestDirection ? Vec2(0.0f) : vector / length;
}

template <class Integer>
static Integer Truncated(double value) {
    if (std::isnan(value)) return 0;
    // The largest int64 has no exact double; its neighbour above has.
    if (value >= -static_cast<double>(std::numeric_limits<Integer>::min())) return std::numeric_limits<Integer>::max();
    if (value <= static_cast<double>(std::numeric_limits<Integer>::min())) return std::numeric_limits<Integer>::min();
    // Only values that fit get here, since casting others is undefined. For int32_t, 2147483647.5
    // still passes and truncates to the maximum.
    return static_cast<Integer>(value);
}

int64_t ToInt64(double value) { return Truncated<int64_t>(value); }
int32_t ToInt32(double value) { return Truncated<int32_t>(value); }

int64_t SaturatingAdd(int64_t a, int64_t b) {
    int64_t sum;
    if (!__builtin_add_overflow(a, b, &sum)) return sum;
    // A sum overflows only when both have the same sign, so the sign of b tells the direction.
    return b > 0 ? std::numeric_limits<int64_t>::max() : std::numeric_limits<int64_t>::min();
}

int64_t SaturatingMultiply(int64_t a, int64_t b) {
    int64_t product;
    if (!__builtin_mul_overflow(a, b, &product)) return product;
    // Neither factor is 0 after an overflow, so equal signs mean too large: the smallest value
    // times -1 gives the largest.
    return (a < 0) == (b < 0) ? std::numeric_limits<int64_t>::max() : std::numeric_limits<int64_t>::min();
}

Color Color::WithAlpha(float alpha) const {
    return {r, g, b, static_cast<uint8_t>(std::lround(std::min(std::max(alpha, 0.0f), 1.0f) * 255.0f))};
}

std::string Color::ToFieldText() const {
    static constexpr char digits[] = "0123456789ABCDEF";
    std::string text = "#";
    for (const uint8_t part : {r, g, b, a}) {
        // Size 7 means that red, green and blue are written; an opaque colour ends there, so alpha
        // 255 gives "#FF8000" and alpha 128 "#FF800080".
        if (text.size() == 7 && a == 255) break;
        text += digits[part >> 4];
        text += digits[part & 15];
    }
    return text;
}

bool Color::FromFieldText(std::string_view text) {
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
    uint32_t bits = 0;
    const char* end = text.data() + text.size();
    // Digits of either case are read. All of them must be used up, and on failure the colour stays
    // as it was.
    if (const auto [rest, error] = std::from_chars(text.data() + 1, end, bits, 16); error != std::errc() || rest != end) return false;
    // Makes room for an opaque alpha: FF8000 becomes FF8000FF.
    if (text.size() == 7) bits = bits << 8 | 255;
    *this = {uint8_t(bits >> 24), uint8_t(bits >> 16), uint8_t(bits >> 8), uint8_t(bits)};
    return true;
}

Rect Rect::Intersect(const Rect& other) const {
    const Vec2 low = glm::max(position, other.position);
    // Rectangles that don't meet would give a negative size; from 0 to 2 and from 5 to 6, 2 - 5 =
    // -3 becomes 0.
    return {low, glm::max(glm::min(GetMax(), other.GetMax()) - low, Vec2(0.0f))};
}
