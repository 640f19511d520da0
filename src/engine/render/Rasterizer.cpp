#include "engine/render/Rasterizer.h"

#include <algorithm>
#include <cmath>
#include <cstring>

namespace {

// Two pixels at a time: vectors that the compiler turns into whatever the processor has.
using Bytes = uint8_t __attribute__((vector_size(8)));
using Lanes = uint16_t __attribute__((vector_size(16)));

Lanes Load(const uint32_t* pixels) {
    Bytes bytes;
    std::memcpy(&bytes, pixels, sizeof bytes);
    return __builtin_convertvector(bytes, Lanes);
}

void Store(uint32_t* pixels, Lanes lanes) {
    const Bytes bytes = __builtin_convertvector(lanes, Bytes);
    std::memcpy(pixels, &bytes, sizeof bytes);
}

/// a · b / 255, rounded, for numbers up to 255.
Lanes Multiply(Lanes a, Lanes b) {
    const Lanes product = a * b + 128;
    return (product + (product >> 8)) >> 8;
}

/// Lays colour over what is there; both are multiplied by their alpha already.
Lanes Blend(Lanes below, Lanes above) {
    const Lanes alpha = __builtin_shufflevector(above, above, 3, 3, 3, 3, 7, 7, 7, 7);
    const Lanes sum = Multiply(below, 255 - alpha) + above;
    return sum > 255 ? Lanes{} + 255 : sum;
}

/// Only graphics cards ask for smaller ones.
constexpr int PageSize = Atlas::LargestPage;

/// Where a row of a shape begins on the page, and how it goes on: in 65536ths of a pixel. Unsigned, since what a
/// degenerate shape makes of them may wrap around.
struct Course {
    uint32_t x;
    uint32_t y;
    uint32_t stepX;
    uint32_t stepY;
};

Lanes SampleOne(const uint32_t* page, uint32_t x, uint32_t y) {
    constexpr uint32_t Mask = PageSize - 1;
    const uint32_t* at = page + size_t((y >> 16) & Mask) * PageSize + ((x >> 16) & Mask);
    const uint16_t right = uint16_t((x >> 8) & 255);
    const uint16_t lower = uint16_t((y >> 8) & 255);
    const Lanes column = (Load(at) * uint16_t(256 - lower) + Load(at + PageSize) * lower) >> 8;
    const uint16_t left = uint16_t(256 - right);
    return column * Lanes{left, left, left, left, right, right, right, right};
}

/// Two neighbours on the screen, each mixed from the four pixels around its point on the page.
Lanes SampleTwo(const uint32_t* page, const Course& course) {
    const Lanes first = SampleOne(page, course.x, course.y);
    const Lanes second = SampleOne(page, course.x + course.stepX, course.y + course.stepY);
    const Lanes left = __builtin_shufflevector(first, second, 0, 1, 2, 3, 8, 9, 10, 11);
    const Lanes right = __builtin_shufflevector(first, second, 4, 5, 6, 7, 12, 13, 14, 15);
    return (left + right) >> 8;
}

/// Two pixels out of what `next` gives at a time, and the odd last one.
template <class Next>
void Fill(uint32_t* to, int count, const Next& next) {
    for (; count >= 2; count -= 2, to += 2) Store(to, Blend(Load(to), next()));
    if (count == 0) return;
    uint32_t last[2] = {*to, 0};
    Store(last, Blend(Load(last), next()));
    *to = last[0];
}

void FillPlain(uint32_t* to, int count, Lanes color) {
    if (color[3] == 255) {
        uint32_t pixels[2];
        Store(pixels, color);
        std::fill_n(to, count, pixels[0]);
        return;
    }
    Fill(to, count, [&] { return color; });
}

void FillCopied(uint32_t* to, int count, const uint32_t* from, Lanes tint, bool isTinted) {
    if (isTinted) {
        Fill(to, count, [&] {
            const Lanes lanes = Multiply(Load(from), tint);
            from += 2;
            return lanes;
        });
        return;
    }
    for (; count >= 2; count -= 2, to += 2, from += 2) {
        uint64_t pair;
        std::memcpy(&pair, from, sizeof pair);
        constexpr uint64_t Alpha = 0xFF000000FF000000u;
        if ((pair & Alpha) == Alpha) std::memcpy(to, &pair, sizeof pair);
        else if (pair != 0) Store(to, Blend(Load(to), Load(from)));
    }
    if (count) Fill(to, 1, [&] { return Load(from); });
}

void FillSampled(uint32_t* to, int count, const uint32_t* page, Course course, Lanes tint, bool isTinted) {
    const auto step = [&] {
        const Lanes lanes = SampleTwo(page, course);
        course.x += 2 * course.stepX;
        course.y += 2 * course.stepY;
        return lanes;
    };
    if (isTinted) Fill(to, count, [&] { return Multiply(step(), tint); });
    else Fill(to, count, step);
}

/// A side of a shape, from its upper to its lower end, so that neighbours that share it agree on every pixel.
struct Side {
    float top;
    float bottom;
    float x;
    float slope;

    Side(Vec2 a, Vec2 b) {
        if (a.y > b.y || (a.y == b.y && a.x > b.x)) std::swap(a, b);
        top = a.y;
        bottom = b.y;
        slope = bottom > top ? (b.x - a.x) / (bottom - top) : 0.0f;
        x = a.x;
    }
    bool IsAt(float y) const { return y >= top && y < bottom; }
    float GetX(float y) const { return x + (y - top) * slope; }
};

/// A pixel belongs to a shape that covers its middle.
int FirstPixel(float edge) {
    constexpr float Far = 1.0e6f;
    return edge > -Far ? int(std::ceil(std::min(edge, Far) - 0.5f)) : -int(Far);
}

/// Which point of the page is seen at a point of the screen.
struct Mapping {
    Vec2 byX;
    Vec2 byY;
    Vec2 origin;

    Mapping(const DrawList::Vertex& a, const DrawList::Vertex& b, const DrawList::Vertex& c) {
        const Vec2 ab = b.position - a.position;
        const Vec2 ac = c.position - a.position;
        const float area = ab.x * ac.y - ab.y * ac.x;
        const Vec2 u = (b.texture - a.texture) * float(PageSize);
        const Vec2 v = (c.texture - a.texture) * float(PageSize);
        byX = area == 0.0f ? Vec2(0.0f) : (u * ac.y - v * ab.y) / area;
        byY = area == 0.0f ? Vec2(0.0f) : (v * ab.x - u * ac.x) / area;
        // Pixels are mixed from those whose middles lie around them.
        origin = a.texture * float(PageSize) - byX * a.position.x - byY * a.position.y - 0.5f;
    }
    Vec2 operator()(float x, float y) const { return origin + byX * x + byY * y; }

    bool IsPlain() const { return byX == Vec2(0.0f) && byY == Vec2(0.0f); }
    /// Pixel for pixel, neither stretched nor turned nor between two.
    bool IsCopy() const {
        const auto isNear = [](float a, float b) { return std::abs(a - b) < 0.002f; };
        if (!isNear(byX.x, 1.0f) || !isNear(byX.y, 0.0f) || !isNear(byY.x, 0.0f) || !isNear(byY.y, 1.0f)) return false;
        const Vec2 first = (*this)(0.5f, 0.5f);
        return std::abs(first.x - std::round(first.x)) < 0.02f && std::abs(first.y - std::round(first.y)) < 0.02f;
    }
};

uint32_t ToFixed(float value) { return uint32_t(std::lround(value * 65536.0f)); }

/// Then one mapping holds for all of it; else each half has its own.
bool IsParallelogram(const DrawList::Vertex* corners) {
    const Vec2 gap = corners[0].position + corners[2].position - corners[1].position - corners[3].position;
    const Vec2 textureGap = (corners[0].texture + corners[2].texture - corners[1].texture - corners[3].texture) * float(PageSize);
    return std::abs(gap.x) + std::abs(gap.y) < 0.01f && std::abs(textureGap.x) + std::abs(textureGap.y) < 0.01f;
}

}

void Rasterizer::Draw(const DrawList& list) {
    for (const DrawList::Batch& batch : list.GetBatches()) {
        const PixelArea clip = batch.isClipped ? _screen.Intersect(batch.clip) : _screen;
        if (clip.IsEmpty()) continue;
        const uint32_t* page = Atlas::Get().GetPixels(batch.page);
        const std::span<const Vertex> vertices = list.GetVertices(batch);
        for (const Vertex* vertex = vertices.data(); vertex != vertices.data() + vertices.size(); vertex += 4) {
            if (IsParallelogram(vertex)) {
                DrawShape({vertex, vertex + 1, vertex + 2, vertex + 3}, page, clip);
            } else {
                DrawShape({vertex, vertex + 1, vertex + 2}, page, clip);
                DrawShape({vertex, vertex + 2, vertex + 3}, page, clip);
            }
        }
    }
}

void Rasterizer::DrawShape(std::initializer_list<const Vertex*> shape, const uint32_t* page, const PixelArea& clip) {
    const Vertex* const* corners = shape.begin();
    const int count = int(shape.size());
    float top = corners[0]->position.y;
    float bottom = top;
    for (int i = 1; i < count; ++i) {
        top = std::min(top, corners[i]->position.y);
        bottom = std::max(bottom, corners[i]->position.y);
    }
    const int firstRow = std::max(FirstPixel(top), clip.y);
    const int endRow = std::min(FirstPixel(bottom), clip.y + clip.height);
    if (firstRow >= endRow) return;

    const Side sides[] = {{corners[0]->position, corners[1]->position}, {corners[1]->position, corners[2]->position},
        {corners[2]->position, corners[count == 4 ? 3 : 0]->position}, {corners[count - 1]->position, corners[0]->position}};
    const Mapping mapping(*corners[0], *corners[1], *corners[2]);
    const bool isPlain = mapping.IsPlain();
    const bool isCopy = !isPlain && mapping.IsCopy();
    const Color color = corners[0]->color;
    const bool isTinted = color != Color{};
    const Lanes tint{color.r, color.g, color.b, color.a, color.r, color.g, color.b, color.a};
    const Lanes plain = isPlain ? Multiply(SampleTwo(page, {ToFixed(mapping.origin.x), ToFixed(mapping.origin.y), 0, 0}), tint) : tint;

    for (int row = firstRow; row < endRow; ++row) {
        const float y = float(row) + 0.5f;
        float left = 1.0e9f;
        float right = -1.0e9f;
        for (int i = 0; i < count; ++i) {
            if (!sides[i].IsAt(y)) continue;
            const float x = sides[i].GetX(y);
            left = std::min(left, x);
            right = std::max(right, x);
        }
        const int first = std::max(FirstPixel(left), clip.x);
        const int length = std::min(FirstPixel(right), clip.x + clip.width) - first;
        if (length <= 0) continue;

        uint32_t* to = _pixels + size_t(row) * _screen.width + first;
        if (isPlain) {
            FillPlain(to, length, plain);
            continue;
        }
        const Vec2 start = mapping(float(first) + 0.5f, y);
        if (isCopy) FillCopied(to, length, page + size_t(std::lround(start.y)) * PageSize + std::lround(start.x), tint, isTinted);
        else FillSampled(to, length, page, {ToFixed(start.x), ToFixed(start.y), ToFixed(mapping.byX.x), ToFixed(mapping.byX.y)}, tint, isTinted);
    }
}
