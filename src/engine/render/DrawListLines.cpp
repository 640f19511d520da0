/*
 * Turns a row of points into quads whose neighbours share their corners, so that no gap opens at a
 * bend. Both ways of drawing first build a Walk, which sums the length and then gives the width at
 * a distance and the sideways vector at a corner. Both give up on a length of 0 before anything is
 * divided by it. A plain line is three strips side by side with a soft cap at either end; one with
 * a picture is cut at corners and at repeats.
 */
#include "engine/render/DrawList.h"
#include "engine/render/Picture.h"
#include "engine/render/Pictures.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace {

/// Follows a line from corner to corner.
class Walk {
public:
    // Keeps only a view, so the points must outlive the walk. With fewer than two of them the
    // length stays 0.
    Walk(std::span<const Vec2> points, float startWidth, float endWidth) : _points(points), _startWidth(startWidth), _endWidth(endWidth) {
        for (size_t i = 1; i < points.size(); ++i) _length += glm::distance(points[i - 1], points[i]);
    }

    float GetLength() const { return _length; }
    float GetWidth(float distance) const { return glm::mix(_startWidth, _endWidth, distance / _length); }

    /// Across the line, as long as it must be there so that the line is one wide on both sides of the corner.
    Vec2 GetAcross(size_t corner) const {
        // At an end the missing side is zero, so the other one alone gives the direction and a
        // bend of 1.
        const Vec2 before = corner > 0 ? Normalized(_points[corner] - _points[corner - 1]) : Vec2(0.0f);
        const Vec2 after = corner + 1 < _points.size() ? Normalized(_points[corner + 1] - _points[corner]) : Vec2(0.0f);
        const Vec2 along = Normalized(before + after);
        // The cosine of half the turn. For a right angle it is 0.707, which makes the vector 1.414
        // long; the limit of 0.4 stops it at 2.5.
        const float bend = std::max(glm::dot(along, before), glm::dot(along, after));
        // Where it turns back nearly on itself, the corner would lie far out.
        return Vec2(along.y, -along.x) / std::max(bend, 0.4f);
    }

private:
    std::span<const Vec2> _points;
    float _startWidth;
    float _endWidth;
    float _length = 0.0f;
};

}

void DrawList::DrawLine(std::span<const Vec2> points, float startWidth, float endWidth, PictureLook look) {
    const Walk walk(points, startWidth, endWidth);
    if (look.tint.a == 0 || walk.GetLength() <= 0.0f) return;
    const Color color = look.GetVertexColor();
    const PageRegion& edge = Pictures::SoftEdge().GetRegion(1.0f);
    const Vec2 texel = (edge.max - edge.min) / 8.0f;

    // Across: one pixel from nothing to full, the line itself, one pixel back to nothing.
    struct Cut {
        Vec2 points[4];
        float texture;
    };
    const auto cut = [&](Vec2 center, Vec2 across, float width, float column) {
        // A width of 4 reaches 2.5 to the outer and 1.5 to the inner points, so each edge fades
        // over one pixel around the true border. Below a width of 1 the inner points meet in the
        // middle.
        const Vec2 outer = across * (width + 1.0f) * 0.5f;
        const Vec2 inner = across * std::max(width - 1.0f, 0.0f) * 0.5f;
        return Cut{{center + outer, center + inner, center - inner, center - outer}, edge.min.x + texel.x * column};
    };
    const auto connect = [&](const Cut& from, const Cut& to) {
        // Middles of texels, so that filtering doesn't reach beyond the picture's border.
        static constexpr float rows[] = {0.5f, 1.5f, 6.5f, 7.5f};
        for (int i = 0; i < 3; ++i) {
            const PageRegion region{edge.page, {from.texture, edge.min.y + texel.y * rows[i]}, {to.texture, edge.min.y + texel.y * rows[i + 1]}};
            AddQuad(region, {from.points[i], to.points[i], to.points[i + 1], from.points[i + 1]}, color);
        }
    };

    const size_t last = points.size() - 1;
    const Vec2 firstAcross = walk.GetAcross(0);
    const Vec2 lastAcross = walk.GetAcross(last);
    // Turns the sideways vector back into the line's direction, for caps that reach one pixel
    // beyond the ends.
    const auto along = [](Vec2 across) { return Vec2(-across.y, across.x); };
    Cut from = cut(points[0], firstAcross, startWidth, 1.5f);
    connect(cut(points[0] - along(firstAcross), firstAcross, startWidth, 0.5f), from);
    float walked = 0.0f;
    for (size_t i = 1; i <= last; ++i) {
        walked += glm::distance(points[i - 1], points[i]);
        const Cut to = cut(points[i], walk.GetAcross(i), walk.GetWidth(walked), 1.5f);
        connect(from, to);
        from = to;
    }
    connect(from, cut(points[last] + along(lastAcross), lastAcross, endWidth, 0.5f));
}

void DrawList::DrawLine(std::span<const Vec2> points, float startWidth, float endWidth, PictureLook look, const Picture& picture, float repeat) {
    const Walk walk(points, startWidth, endWidth);
    if (look.tint.a == 0 || walk.GetLength() <= 0.0f) return;
    const Color color = look.GetVertexColor();
    // The wider end decides how large the picture is shown; the region is chosen by area, hence
    // the square.
    const float scale = std::max(startWidth, endWidth) / picture.GetSize().y;
    const PageRegion region = picture.GetRegion(scale * scale, look.isFlat);
    if (repeat <= 0.0f) repeat = walk.GetLength();

    float walked = 0.0f;
    Vec2 across = walk.GetAcross(0) * 0.5f;
    for (size_t i = 1; i < points.size(); ++i) {
        const Vec2 nextAcross = walk.GetAcross(i) * 0.5f;
        const Vec2 step = points[i] - points[i - 1];
        const float length = glm::length(step);
        // Piece by piece, up to the corner or to where the picture begins anew.
        for (float at = 0.0f; at < length;) {
            // With a repeat of 10 and steps of 15 and 10, the first step gives pieces of 10 and 5,
            // and the second begins at 5 within the picture.
            const float begin = std::fmod(walked + at, repeat);
            float next = std::min(at + repeat - begin, length);
            // A tiny rest joins this piece instead of becoming a sliver; the end is then held at
            // the repeat, so that it stays inside the region.
            if (length - next < 0.01f) next = length;
            const float end = std::min(begin + next - at, repeat);
            const Vec2 from = points[i - 1] + step * (at / length);
            const Vec2 to = points[i - 1] + step * (next / length);
            const Vec2 fromSide = glm::mix(across, nextAcross, at / length) * walk.GetWidth(walked + at);
            const Vec2 toSide = glm::mix(across, nextAcross, next / length) * walk.GetWidth(walked + next);
            const PageRegion piece{region.page, {glm::mix(region.min.x, region.max.x, begin / repeat), region.min.y}, {glm::mix(region.min.x, region.max.x, end / repeat), region.max.y}};
            AddQuad(piece, {from + fromSide, to + toSide, to - toSide, from - fromSide}, color);
            at = next;
        }
        // Carried over the corner, so that the picture runs on there.
        walked += length;
        across = nextAcross;
    }
}
