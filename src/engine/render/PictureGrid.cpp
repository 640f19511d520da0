#include "engine/render/PictureGrid.h"

#include <algorithm>
#include <cmath>

namespace {

/// One direction of a picture and of the place where it is drawn.
struct Direction {
    float frameLow;
    float frameSize;
    float inkedLow;
    float inkedSize;
    float lowBorder;
    float highBorder;
    float lowTexture;
    float highTexture;
    /// Where it is upright: how its positions become pixels.
    bool isUpright;
    float pixelsPerUnit;
    float pixelOrigin;

    float Snap(float position) const {
        if (!isUpright || pixelsPerUnit == 0.0f) return position;
        return (std::round(pixelOrigin + pixelsPerUnit * position) - pixelOrigin) / pixelsPerUnit;
    }

    /// Lays the inked part out between two positions that the frame's edges come to.
    PictureGrid::Axis Lay(float low, float high, float borderScale) const {
        const float inkedEnd = inkedLow + inkedSize;
        const float texturePerUnit = (highTexture - lowTexture) / inkedSize;
        PictureGrid::Axis axis;
        const auto add = [&](float inPicture, float position) {
            axis.stops[axis.count++] = {position, lowTexture + (std::clamp(inPicture, inkedLow, inkedEnd) - inkedLow) * texturePerUnit};
        };
        const float stretch = (high - low) / frameSize;
        if (borderScale == 0.0f) {
            const bool isWhole = inkedSize == frameSize;
            add(inkedLow, isWhole ? low : low + (inkedLow - frameLow) * stretch);
            add(inkedEnd, isWhole ? high : low + (inkedEnd - frameLow) * stretch);
            return axis;
        }
        const float frameEnd = frameLow + frameSize;
        add(inkedLow, low + (inkedLow - frameLow) * borderScale);
        add(frameLow + lowBorder, Snap(low + lowBorder * borderScale));
        add(frameEnd - highBorder, Snap(high - highBorder * borderScale));
        add(inkedEnd, high - (frameEnd - inkedEnd) * borderScale);
        return axis;
    }
};

}

float PictureGrid::Axis::GetTexture(float position) const {
    int next = 1;
    while (next + 1 < count && stops[next].position < position) ++next;
    const Stop& low = stops[next - 1];
    const Stop& high = stops[next];
    if (high.position <= low.position) return low.texture;
    return low.texture + (high.texture - low.texture) * (position - low.position) / (high.position - low.position);
}

void PictureGrid::Axis::Cut(float low, float high) {
    const Stop first{low, GetTexture(low)};
    const Stop last{high, GetTexture(high)};
    for (int i = 0; i < count; ++i) {
        if (stops[i].position < low) stops[i] = first;
        else if (stops[i].position > high) stops[i] = last;
    }
}

PictureGrid::PictureGrid(const Picture& picture, const Affine& place, const Rect& area, bool isFlat, float borderScale) {
    const Rect& frame = picture.GetFrame();
    const Rect& inked = picture.GetInked();
    const PictureBorder& border = picture.GetBorder();
    const float stretch = borderScale > 0.0f ? borderScale : std::max(area.size.x / frame.size.x, area.size.y / frame.size.y);
    const PageRegion& region = picture.GetRegion(place.GetScale() * stretch, isFlat);
    const bool isUpright = place.x.y == 0.0f && place.y.x == 0.0f;
    const Direction x{frame.position.x, frame.size.x, inked.position.x, inked.size.x, border.left, border.right, region.min.x, region.max.x, isUpright, place.x.x, place.origin.x};
    // Pages are stored from their upper edge downwards.
    const Direction y{frame.position.y, frame.size.y, inked.position.y, inked.size.y, border.bottom, border.top, region.max.y, region.min.y, isUpright, place.y.y, place.origin.y};

    const Vec2 low(x.Snap(area.position.x), y.Snap(area.position.y));
    const Vec2 high(x.Snap(area.GetMax().x), y.Snap(area.GetMax().y));
    _area = {low, high - low};
    // Borders never overlap: in an area too small for them they shrink.
    borderScale = std::min({borderScale, _area.size.x / std::max(border.left + border.right, 1.0f), _area.size.y / std::max(border.bottom + border.top, 1.0f)});
    _x = x.Lay(low.x, high.x, borderScale);
    _y = y.Lay(low.y, high.y, borderScale);
    _page = region.page;
}

void PictureGrid::Cut(const PictureFill& fill) {
    const float rest = 1.0f - std::clamp(fill.share, 0.0f, 1.0f);
    const Vec2 low = _area.position;
    const Vec2 high = _area.GetMax();
    switch (fill.from) {
        case PictureFill::EFrom::Left: _x.Cut(low.x, high.x - rest * _area.size.x); break;
        case PictureFill::EFrom::Right: _x.Cut(low.x + rest * _area.size.x, high.x); break;
        case PictureFill::EFrom::Bottom: _y.Cut(low.y, high.y - rest * _area.size.y); break;
        case PictureFill::EFrom::Top: _y.Cut(low.y + rest * _area.size.y, high.y); break;
        case PictureFill::EFrom::Clockwise:
        case PictureFill::EFrom::CounterClockwise: break;
    }
}
