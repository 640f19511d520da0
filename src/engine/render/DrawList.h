#pragma once

#include "engine/core/Math.h"
#include "engine/render/Affine.h"

#include <cstdint>
#include <span>
#include <vector>

class Picture;
class TextLayout;
struct PageRegion;

/// How a picture is coloured.
struct PictureLook {
    Color tint;
    /// Only its shape, in the tint's colour: the flash of a hit.
    bool isFlat = false;
    /// Adds light to what lies behind.
    bool isGlowing = false;
};

/// Which share of a picture is shown, and from where on.
struct PictureFill {
    enum class EFrom {
        Left,
        Right,
        Bottom,
        Top,
        /// Around the middle, beginning at the top.
        Clockwise,
        CounterClockwise,
    };

    EFrom from = EFrom::Left;
    float share = 1.0f;
};

/// One corner of a triangle, as the renderers take it. The colour is multiplied by its alpha already.
struct DrawVertex {
    Vec2 position;
    Color color;
    Vec2 texture;
};

/// Triangles that lie on one page and share one clip rectangle, drawn at one go.
struct DrawBatch {
    uint16_t page;
    bool isClipped;
    Rect clip;
    uint32_t firstIndex;
    uint32_t indexCount;
};

/// What one frame, or one piece of the interface, is made of; drawn in the order in which it is added, by
/// Window::Draw. Positions are pixels from the upper left corner of the window, y downwards: each call takes the
/// place that leads there from the units of what it draws, whose y goes upwards.
///
/// A list keeps its memory, so that steady frames allocate nothing, and may be drawn again as long as nothing
/// has changed.
class DrawList {
public:
    void Clear();
    bool IsEmpty() const { return _batches.empty(); }

    /// What follows is cut at this rectangle (in pixels) and at those pushed before.
    void PushClip(const Rect& pixels);
    void PopClip();

    /// In its own size, by its pivot.
    void DrawPicture(const Picture& picture, const Affine& place, const PictureLook& look = {});
    /// Stretched into an area.
    void DrawPicture(const Picture& picture, const Affine& place, const Rect& area, const PictureLook& look = {}, const PictureFill& fill = {});
    /// Stretched without its borders. `scale` makes the borders larger or smaller. Fills that turn aren't for these.
    void DrawSliced(const Picture& picture, const Affine& place, const Rect& area, const PictureLook& look = {}, const PictureFill& fill = {}, float scale = 1.0f);

    void DrawRect(const Affine& place, const Rect& area, Color color);
    /// Through two or more points. The texture runs along the line: once, or once every `repeat` units.
    void DrawLine(const Affine& place, std::span<const Vec2> points, float startWidth, float endWidth, const PictureLook& look = {}, const Picture* texture = nullptr, float repeat = 0.0f);

    /// The place leads from the upper left corner of the text's box. The tint is laid over the text's own colours.
    void DrawText(const TextLayout& text, const Affine& place, Color tint = {});

    // For the renderers.
    const std::vector<DrawVertex>& GetVertices() const { return _vertices; }
    const std::vector<uint32_t>& GetIndices() const { return _indices; }
    const std::vector<DrawBatch>& GetBatches() const { return _batches; }

private:
    std::vector<DrawVertex> _vertices;
    std::vector<uint32_t> _indices;
    std::vector<DrawBatch> _batches;
    std::vector<Rect> _clips;
};
