#pragma once

#include "engine/render/DrawList.h"
#include "engine/render/Picture.h"

#include <array>

/// Lays a picture out over an area: which of its columns and rows come to lie where. A plain picture has one of
/// each, a nine-sliced one three.
class PictureGrid {
public:
    /// One column or row: where it begins and ends, and what is seen there.
    struct Strip {
        float low;
        float high;
        float lowTexture;
        float highTexture;

        float GetTexture(float position) const { return lowTexture + (highTexture - lowTexture) * (position - low) / (high - low); }
        /// Leaves only what lies between two positions.
        void Cut(float from, float to);
        bool IsEmpty() const { return high <= low; }
    };

    struct Strips {
        std::array<Strip, 3> strips;
        int count = 0;

        const Strip* begin() const { return strips.data(); }
        const Strip* end() const { return strips.data() + count; }
    };

    /// With a border scale of 0 the borders are stretched like everything else.
    PictureGrid(const Picture& picture, const Affine& place, const Rect& area, bool isFlat, float borderScale);

    /// Leaves the share that is filled from one side.
    void Cut(const PictureFill& fill);

    uint16_t GetPage() const { return _page; }
    const Strips& GetColumns() const { return _columns; }
    const Strips& GetRows() const { return _rows; }
    /// What the whole picture covers, on whole pixels unless the place is turned.
    const Rect& GetArea() const { return _area; }

private:
    Rect _area;
    Strips _columns;
    Strips _rows;
    uint16_t _page;
};
