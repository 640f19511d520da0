#pragma once

#include "engine/core/Math.h"
#include "engine/render/Affine.h"
#include "engine/render/Atlas.h"
#include "engine/render/Colors.h"
#include "engine/core/Pile.h"

#include <cstdint>
#include <span>
#include <vector>

class Picture;
class PictureGrid;
class TextLayout;

/// How a picture is coloured.
struct PictureLook {
    Color tint;
    /// Only its shape, in the tint's colour: the flash of a hit.
    bool isFlat = false;
    /// Adds light to what lies behind.
    bool isGlowing = false;
    /// How far it turns white, from 0 to 1.
    float lightness = 0.0f;

    /// What is laid over it to make it lighter: its shape in white.
    PictureLook GetLight() const {
        return {{255, 255, 255, static_cast<uint8_t>(float(tint.a) * lightness)}, true, isGlowing, 0.0f};
    }

    /// Multiplied by its alpha. Without alpha it is added to what lies behind.
    Color GetVertexColor() const {
        const auto bits = std::bit_cast<uint32_t>(tint.a == 255 ? tint : MultiplyByAlpha(tint));
        return std::bit_cast<Color>(isGlowing ? bits & 0x00FFFFFF : bits);
    }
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

    bool IsRound() const { return from >= EFrom::Clockwise && share < 1.0f; }
};

/// What one frame, or one piece of the interface, is made of; drawn in the order in which it is added, by
/// Window::Draw. Positions are pixels from the upper left corner of the window, y downwards: each call takes the
/// place that leads there from the units of what it draws, whose y goes upwards.
///
/// A list keeps its memory, so that steady frames allocate nothing, and may be drawn again as long as nothing
/// has changed.
class DrawList {
public:
    /// One corner of a shape. Its colour is multiplied by its alpha already.
    struct Vertex {
        Vec2 position;
        Vec2 texture;
        Color color;
    };

    /// Shapes from one page of the atlas inside one clip rectangle, drawn at one go. All have four corners that go
    /// around; the last may stand twice.
    struct Batch {
        size_t firstVertex;
        PixelArea clip;
        uint16_t page;
        bool isClipped;

        bool IsLike(const Batch& other) const { return page == other.page && isClipped == other.isClipped && clip == other.clip; }
    };

    void Clear();
    bool IsEmpty() const { return _batches.empty(); }

    /// What follows is cut at this rectangle, in pixels from its upper left corner, and at those pushed before.
    void PushClip(const Rect& pixels);
    void PopClip();

    /// How many pixels a unit has where nothing is scaled. Texts that are drawn in just this scale are as sharp as
    /// they can be.
    void SetPixelsPerUnit(float pixels) { _pixelsPerUnit = pixels; }

    /// In its own size, by its pivot.
    [[gnu::always_inline]] void DrawPicture(const Picture& picture, const Affine& place, PictureLook look = {}) {
        if (look.tint.a == 0) return;
        const Rect& inked = picture.GetInked();
        const Vec2 lowerLeft = place(inked.position);
        const Vec2 right = place.x * inked.size.x;
        const Vec2 up = place.y * inked.size.y;
        AddQuad(picture.GetRegion(place.GetArea(), look.isFlat), {lowerLeft + up, lowerLeft + up + right, lowerLeft + right, lowerLeft}, look.GetVertexColor());
        if (look.lightness > 0.0f) [[unlikely]] Lighten(picture, place, look);
    }
    /// Stretched into an area. Its edges go to whole pixels unless it is turned.
    void DrawPicture(const Picture& picture, const Affine& place, const Rect& area, PictureLook look = {}, const PictureFill& fill = {});
    /// Stretched without its borders, which can be drawn larger or smaller by `scale`. A fill around the middle
    /// stretches the borders too.
    void DrawSliced(const Picture& picture, const Affine& place, const Rect& area, PictureLook look = {}, const PictureFill& fill = {}, float scale = 1.0f);
    void DrawRect(const Affine& place, const Rect& area, Color color);

    /// Through two or more points; all in pixels.
    void DrawLine(std::span<const Vec2> points, float startWidth, float endWidth, PictureLook look = {});
    /// With a picture that runs along it once, or once every `repeat` pixels.
    void DrawLine(std::span<const Vec2> points, float startWidth, float endWidth, PictureLook look, const Picture& picture, float repeat = 0.0f);

    /// The place leads from the upper left corner of the text's box. The tint is laid over the text's own colours.
    void DrawText(const TextLayout& text, const Affine& place, Color tint = {});

    /// Once more what another list has between two of its corners, as it was clipped there.
    void Repeat(const DrawList& other, size_t firstVertex, size_t endVertex);

    /// Makes what was added since GetVertices had this size fainter.
    void Fade(size_t firstVertex, float alpha);

    // For those that bring it to the screen.
    std::span<const Vertex> GetVertices() const { return _vertices.Get(); }
    const std::vector<Batch>& GetBatches() const { return _batches; }
    /// Those of one of its batches.
    std::span<const Vertex> GetVertices(const Batch& batch) const;

private:
    static constexpr int NoPage = -1;

    /// Room for four corners on this page.
    Vertex* AddShape(uint16_t page) {
        if (page != _openPage) OpenBatch(page);
        return _vertices.Extend(4);
    }
    void OpenBatch(uint16_t page);
    /// Goes on with the last one where that is alike.
    void OpenBatch(Batch batch);
    /// The corners go around, beginning at the region's upper left one.
    void AddQuad(const PageRegion& region, const Vec2 (&corners)[4], Color color) {
        Vertex* vertex = AddShape(region.page);
        vertex[0] = {corners[0], region.min, color};
        vertex[1] = {corners[1], {region.max.x, region.min.y}, color};
        vertex[2] = {corners[2], region.max, color};
        vertex[3] = {corners[3], {region.min.x, region.max.y}, color};
    }
    void Lighten(const Picture& picture, const Affine& place, PictureLook look);
    void DrawGrid(PictureGrid grid, const Affine& place, PictureLook look, const PictureFill& fill);
    void DrawSector(const PictureGrid& grid, const Affine& place, PictureLook look, const PictureFill& fill);
    void DrawLetters(const TextLayout& text, const Affine& place, Color tint, bool isOutline);

    Pile<Vertex> _vertices;
    std::vector<Batch> _batches;
    std::vector<PixelArea> _clips;
    /// Of the last batch; none after the clip has changed.
    int _openPage = NoPage;
    float _pixelsPerUnit = 1.0f;
};
