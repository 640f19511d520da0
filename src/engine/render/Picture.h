#pragma once

#include "engine/core/Math.h"

#include <array>
#include <cstdint>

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

    bool IsEmpty() const { return left + bottom + right + top == 0.0f; }
};

/// A picture that can be drawn. It is measured in units, as its file is, with y upwards; the pivot is the point
/// by which it is placed. `Pictures` makes and keeps them.
///
/// A part of a figure keeps the pivot of the whole figure: all parts drawn at one place give the figure again.
class Picture {
public:
    /// The whole picture, relative to its pivot; for a part, just what there is of it.
    const Rect& GetFrame() const { return _frame; }
    Vec2 GetSize() const { return _frame.size; }
    const PictureBorder& GetBorder() const { return _border; }

private:
    friend class DrawList;
    friend class Pictures;

    /// The same picture in whole, half and quarter size, so that it stays clear when drawn small.
    static constexpr int LevelCount = 3;
    struct Looks {
        std::array<PageRegion, LevelCount> levels;
    };

    Rect _frame;
    /// The part of the frame that isn't transparent.
    Rect _inked;
    PictureBorder _border;
    float _pixelsPerUnit = 1.0f;
    Looks _colored;
    /// Its shape in flat white, made when first drawn so.
    mutable Looks _flat;
    mutable bool _hasFlat = false;
};
