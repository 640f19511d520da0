/*
 * Turns a picture, a place and an area into strips: stretches of positions, each paired with a
 * stretch of the atlas page. The constructor chooses the page region, snaps the area to pixels and
 * shrinks borders that don't fit; then each direction is laid out on its own by the same code. Cut
 * trims the finished strips to the filled share, measured on the area that the constructor stored.
 */
#include "engine/render/PictureGrid.h"

#include <algorithm>
#include <cmath>

namespace {

/// One direction of a picture and of the place where it is drawn.
struct Direction {
    // Low means left or bottom. The frame is the picture's full extent, the ink the part of it
    // that the page region shows, so lowTexture belongs to inkedLow and not to frameLow.
    float frameLow;
    float frameSize;
    float inkedLow;
    float inkedSize;
    float lowBorder;
    float highBorder;
    float lowTexture;
    float highTexture;
    /// How positions become pixels, where it is upright.
    bool isUpright;
    float pixelsPerUnit;
    float pixelOrigin;

    // Rounds on the screen and goes back to units: with 2 pixels per unit and origin 0.5, position
    // 1.3 is pixel 3.1, becomes 3 and returns as 1.25. A turned place has no pixel edges to meet,
    // and a scale of 0 would divide by zero.
    float Snap(float position) const {
        if (!isUpright || pixelsPerUnit == 0.0f) return position;
        return (std::round(pixelOrigin + pixelsPerUnit * position) - pixelOrigin) / pixelsPerUnit;
    }

    /// What is seen at a point of the picture; beyond its ink, the last of it.
    float GetTexture(float inPicture) const {
        const float share = std::clamp((inPicture - inkedLow) / inkedSize, 0.0f, 1.0f);
        return lowTexture + (highTexture - lowTexture) * share;
    }

    /// Lays the inked part out between two positions that the frame's edges come to.
    PictureGrid::Strips Lay(float low, float high, float borderScale) const {
        const float inkedEnd = inkedLow + inkedSize;
        const float frameEnd = frameLow + frameSize;
        if (borderScale == 0.0f) {
            // The margins around the ink stretch along: a frame of 0 to 100 with ink from 10 to
            // 90, laid from 0 to 200, puts the ink from 20 to 180.
            const float stretch = (high - low) / frameSize;
            const float begin = inkedLow == frameLow ? low : low + (inkedLow - frameLow) * stretch;
            const float end = inkedEnd == frameEnd ? high : high - (frameEnd - inkedEnd) * stretch;
            return {{{{begin, end, lowTexture, highTexture}}}, 1};
        }
        // A border that ends before the ink begins gets the ink's edge here. Its strip then runs
        // backwards, say from 15 to 10, and counts as empty.
        const float lowEdge = GetTexture(frameLow + lowBorder);
        const float highEdge = GetTexture(frameEnd - highBorder);
        const float middleLow = Snap(low + lowBorder * borderScale);
        const float middleHigh = Snap(high - highBorder * borderScale);
        // A stretched middle begins in the middle of its first pixel, or smooth sampling would smear the border
        // into it.
        const float pixels = std::abs(pixelsPerUnit) * (middleHigh - middleLow);
        const float texels = std::abs(highEdge - lowEdge) * float(Atlas::GetPageSize());
        // Solved so that the first pixel's middle meets the first texel's middle: 10 texels over
        // 100 pixels give 0.5 * 90 / 99 = 0.4545, and half a pixel's step adds the missing 0.0455.
        // A middle that is hardly stretched needs no inset, and one of a single pixel would divide
        // by zero.
        float inset = pixels > texels + 0.5f && pixels > 1.0f ? 0.5f * (pixels - texels) / (pixels - 1.0f) / float(Atlas::GetPageSize()) : 0.0f;
        if (highEdge < lowEdge) inset = -inset;
        return {{{{low + (inkedLow - frameLow) * borderScale, middleLow, lowTexture, lowEdge},
                    {middleLow, middleHigh, lowEdge + inset, highEdge - inset},
                    {middleHigh, high - (frameEnd - inkedEnd) * borderScale, highEdge, highTexture}}},
            3};
    }
};

}

// Both textures are worked out from the old ends before the strip is overwritten: 0 to 10 showing
// 0.2 to 0.4, cut to 5 to 20, becomes 5 to 10 showing 0.3 to 0.4. An empty strip never reaches the
// division in GetTexture.
void PictureGrid::Strip::Cut(float from, float to) {
    from = std::max(from, low);
    to = std::min(to, high);
    *this = from < to ? Strip{from, to, GetTexture(from), GetTexture(to)} : Strip{};
}

static void CutAll(PictureGrid::Strips& strips, float from, float to) {
    // Goes over the slots beyond count too; those are all zero and stay so.
    for (PictureGrid::Strip& strip : strips.strips) strip.Cut(from, to);
}

PictureGrid::PictureGrid(const Picture& picture, const Affine& place, const Rect& area, bool isFlat, float borderScale) {
    const Rect& frame = picture.GetFrame();
    const Rect& inked = picture.GetInked();
    const PictureBorder& border = picture.GetBorder();
    // By how much the area grows: a border scale of 2 gives 4, since the borders set the detail
    // then; without one, a 10 by 10 frame over 20 by 30 gives 6.
    const float stretch = borderScale > 0.0f ? borderScale * borderScale : area.size.x * area.size.y / (frame.size.x * frame.size.y);
    const PageRegion& region = picture.GetRegion(place.GetArea() * stretch, isFlat);
    // A mirrored place is upright too, so pixelsPerUnit may be negative; a quarter turn is not.
    const bool isUpright = place.x.y == 0.0f && place.y.x == 0.0f;
    const Direction x{frame.position.x, frame.size.x, inked.position.x, inked.size.x, border.left, border.right, region.min.x, region.max.x, isUpright, isUpright ? place.x.x : place.GetScale(), place.origin.x};
    // Pages are stored from their upper edge downwards.
    const Direction y{frame.position.y, frame.size.y, inked.position.y, inked.size.y, border.bottom, border.top, region.max.y, region.min.y, isUpright, isUpright ? place.y.y : place.GetScale(), place.origin.y};

    const Vec2 low(x.Snap(area.position.x), y.Snap(area.position.y));
    const Vec2 high(x.Snap(area.GetMax().x), y.Snap(area.GetMax().y));
    _area = {low, high - low};
    // Borders never overlap: in an area too small for them they shrink.
    borderScale = std::min({borderScale, _area.size.x / std::max(border.left + border.right, 1.0f), _area.size.y / std::max(border.bottom + border.top, 1.0f)});
    _columns = x.Lay(low.x, high.x, borderScale);
    _rows = y.Lay(low.y, high.y, borderScale);
    _page = region.page;
}

void PictureGrid::Cut(const PictureFill& fill) {
    // The share counts transparent margins as well: of an area from 0 to 200, a quarter from the
    // right leaves 150 to 200, whatever ink lies there.
    const float rest = 1.0f - std::clamp(fill.share, 0.0f, 1.0f);
    const Vec2 low = _area.position;
    const Vec2 high = _area.GetMax();
    switch (fill.from) {
        case PictureFill::EFrom::Left: CutAll(_columns, low.x, high.x - rest * _area.size.x); break;
        case PictureFill::EFrom::Right: CutAll(_columns, low.x + rest * _area.size.x, high.x); break;
        case PictureFill::EFrom::Bottom: CutAll(_rows, low.y, high.y - rest * _area.size.y); break;
        case PictureFill::EFrom::Top: CutAll(_rows, low.y + rest * _area.size.y, high.y); break;
        case PictureFill::EFrom::Clockwise:
        // A turning fill can't be had by trimming columns and rows, so the strips stay whole.
        case PictureFill::EFrom::CounterClockwise: break;
    }
}
