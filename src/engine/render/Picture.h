#pragma once

#include "engine/core/Math.h"

#include <array>
#include <cstdint>
#include <string>

struct PictureImage;

/// A region of one page of the atlas, in shares of the page from its upper left corner.
struct PageRegion {
    uint16_t page = 0;
    Vec2 min{0.0f};
    Vec2 max{0.0f};
};

/// How wide the edges are that a nine-sliced picture never stretches, in units.
struct PictureBorder {
    float left = 0.0f;
    float bottom = 0.0f;
    float right = 0.0f;
    float top = 0.0f;
};

/// A picture that can be drawn. It is measured in units, as its file is, with y upwards; the pivot is the point
/// by which it is placed. `Pictures` makes and keeps them.
///
/// A part of a figure keeps the pivot of the whole figure: all parts drawn at one place give the figure again.
class Picture {
public:
    Picture(std::string name, const PictureImage& image);
    Picture(const Picture&) = delete;
    Picture& operator=(const Picture&) = delete;

    const std::string& GetName() const { return _name; }
    /// The whole picture, relative to its pivot; for a part, just what there is of it.
    const Rect& GetFrame() const { return _frame; }
    Vec2 GetSize() const { return _frame.size; }
    const PictureBorder& GetBorder() const { return _border; }

    // For the draw list.

    /// The share of the frame that isn't transparent; only this much is on the page.
    const Rect& GetInked() const { return _inked; }
    /// Where it lies on a page, in the size that looks best at so many pixels to a unit; in its colours, or as its
    /// shape in flat white.
    const PageRegion& GetRegion(float pixelsPerUnit, bool isFlat = false) const;

private:
    struct Version {
        PageRegion region;
        bool isMade = false;
    };
    /// Whole, half and quarter size.
    static constexpr int SizeCount = 3;

    const PageRegion& MakeRegion(int size, bool isFlat) const;

    std::string _name;
    Rect _frame;
    Rect _inked;
    PictureBorder _border;
    float _pixelsPerUnit;
    /// The smaller and the flat ones are made when first drawn.
    mutable std::array<std::array<Version, SizeCount>, 2> _versions;
};
