#pragma once

#include "engine/render/DrawList.h"
#include "engine/render/Picture.h"

#include <array>

/// Lays a picture out over an area: which of its columns and rows come to lie where. A plain picture has one of
/// each, a nine-sliced one three.
class PictureGrid {
public:
    /// A position, and the place on the page that is seen there.
    struct Stop {
        float position;
        float texture;
    };

    /// The stops of one direction, in ascending order of their positions.
    struct Axis {
        std::array<Stop, 4> stops;
        int count = 0;

        float GetTexture(float position) const;
        /// Leaves only what lies between two positions.
        void Cut(float low, float high);
    };

    /// With a border scale of 0 the borders are stretched like everything else.
    PictureGrid(const Picture& picture, const Affine& place, const Rect& area, bool isFlat, float borderScale);

    /// Leaves the share that is filled from one side.
    void Cut(const PictureFill& fill);

    uint16_t GetPage() const { return _page; }
    const Axis& GetX() const { return _x; }
    const Axis& GetY() const { return _y; }
    /// What the whole picture covers, on whole pixels unless the place is turned.
    const Rect& GetArea() const { return _area; }

private:
    Rect _area;
    Axis _x;
    Axis _y;
    uint16_t _page;
};
