/*
 * Gathers pictures, rectangles and text as shapes of four vertices, in the order in which they are
 * to be drawn. Vertices that follow one another with the same page and clip form a batch, which
 * reaches to the first vertex of the next. _openPage holds the page of the batch last opened for
 * drawing; changing the clip or repeating another list resets it, so that the next shape asks for
 * a fitting batch. Colours are stored multiplied by their alpha, which lets a range of vertices be
 * faded afterwards.
 */
#include "engine/render/DrawList.h"

#include "engine/render/Colors.h"
#include "engine/render/Fonts.h"
#include "engine/render/Picture.h"
#include "engine/render/PictureGrid.h"
#include "engine/render/Pictures.h"
#include "engine/render/TextLayout.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <bit>
#include <cmath>

void DrawList::Clear() {
    _vertices.Clear();
    _batches.clear();
    _clips.clear();
    _openPage = NoPage;
}

void DrawList::PushClip(const Rect& pixels) {
    const Vec2 end = pixels.GetMax();
    // Both edges are rounded, not the size, so that neighbours that share an edge neither overlap
    // nor leave a gap. From 0.4 with a width of 10.2, the edges are 0 and 11.
    PixelArea clip{int(std::lround(pixels.position.x)), int(std::lround(pixels.position.y)), 0, 0};
    clip.width = int(std::lround(end.x)) - clip.x;
    clip.height = int(std::lround(end.y)) - clip.y;
    // The last clip already lies within all those before it, so meeting that one is enough.
    _clips.push_back(_clips.empty() ? clip : clip.Intersect(_clips.back()));
    _openPage = NoPage;
}

void DrawList::PopClip() {
    // There must be a clip left: taking one from an empty vector is undefined.
    _clips.pop_back();
    _openPage = NoPage;
}

void DrawList::OpenBatch(uint16_t page) {
    const bool isClipped = !_clips.empty();
    OpenBatch({0, isClipped ? _clips.back() : PixelArea{}, page, isClipped});
    _openPage = page;
}

void DrawList::OpenBatch(Batch batch) {
    // Only the last batch may go on. Joining an earlier one would change what is drawn over what.
    if (!_batches.empty() && _batches.back().IsLike(batch)) return;
    batch.firstVertex = _vertices.GetSize();
    _batches.push_back(batch);
}

// Copies the part of each batch that lies within the range: for a batch from 40 to 100 and a range
// from 60 to 80, its vertices 20 to 39. The other list must not be this one, as opening a batch
// can move the batches being walked.
void DrawList::Repeat(const DrawList& other, size_t firstVertex, size_t endVertex) {
    for (const Batch& batch : other._batches) {
        const std::span<const Vertex> vertices = other.GetVertices(batch);
        const size_t first = std::max(firstVertex, batch.firstVertex);
        const size_t end = std::min(endVertex, batch.firstVertex + vertices.size());
        if (first >= end) continue;
        // Brings its recorded clip along; the clips pushed here are not applied to it.
        OpenBatch(batch);
        std::copy_n(vertices.data() + first - batch.firstVertex, end - first, _vertices.Extend(end - first));
    }
    _openPage = NoPage;
}

std::span<const DrawList::Vertex> DrawList::GetVertices(const Batch& batch) const {
    // Works by address, so the batch must be the one in _batches and not a copy.
    const Batch* next = &batch + 1;
    const size_t end = next == _batches.data() + _batches.size() ? _vertices.GetSize() : next->firstVertex;
    return GetVertices().subspan(batch.firstVertex, end - batch.firstVertex);
}

void DrawList::Lighten(const Picture& picture, const Affine& place, PictureLook look) { DrawPicture(picture, place, look.GetLight()); }

void DrawList::DrawPicture(const Picture& picture, const Affine& place, const Rect& area, PictureLook look, const PictureFill& fill) {
    DrawGrid(PictureGrid(picture, place, area, look.isFlat, 0.0f), place, look, fill);
    // A second pass over the same area adds the light. It ends there only because GetLight has to
    // return a look without lightness of its own.
    if (look.lightness > 0.0f) DrawPicture(picture, place, area, look.GetLight(), fill);
}

void DrawList::DrawSliced(const Picture& picture, const Affine& place, const Rect& area, PictureLook look, const PictureFill& fill, float scale) {
    // DrawSector reads just the first column and row, so a round fill gets the same 0 as in
    // DrawPicture instead of the slices' scale.
    DrawGrid(PictureGrid(picture, place, area, look.isFlat, fill.IsRound() ? 0.0f : scale), place, look, fill);
    if (look.lightness > 0.0f) DrawSliced(picture, place, area, look.GetLight(), fill, scale);
}

void DrawList::DrawGrid(PictureGrid grid, const Affine& place, PictureLook look, const PictureFill& fill) {
    if (look.tint.a == 0 || fill.share <= 0.0f || grid.GetArea().size.x <= 0.0f || grid.GetArea().size.y <= 0.0f) return;
    // Comes before Cut, since DrawSector applies the share itself, by angle.
    if (fill.IsRound()) return DrawSector(grid, place, look, fill);

    grid.Cut(fill);
    const Color color = look.GetVertexColor();
    for (const PictureGrid::Strip& row : grid.GetRows()) {
        if (row.IsEmpty()) continue;
        for (const PictureGrid::Strip& column : grid.GetColumns()) {
            if (column.IsEmpty()) continue;
            // From the upper left around to the lower left. Places count upwards but textures
            // downwards, which is why the high end of the row gives the upper edge of the region.
            const Vec2 corners[] = {place({column.low, row.high}), place({column.high, row.high}), place({column.high, row.low}), place({column.low, row.low})};
            AddQuad({grid.GetPage(), {column.lowTexture, row.highTexture}, {column.highTexture, row.lowTexture}}, corners, color);
        }
    }
}

/// A share around the middle: up to four quarters, the last of them cut by the line at which the fill ends.
void DrawList::DrawSector(const PictureGrid& grid, const Affine& place, PictureLook look, const PictureFill& fill) {
    const Color color = look.GetVertexColor();
    const Vec2 center = grid.GetArea().GetCenter();
    const Vec2 half = grid.GetArea().size * 0.5f;
    const float side = fill.from == PictureFill::EFrom::Clockwise ? 1.0f : -1.0f;
    const PictureGrid::Strip& column = *grid.GetColumns().begin();
    const PictureGrid::Strip& row = *grid.GetRows().begin();

    // A share of 0.6 makes 2.4 quarters: two whole ones and a third that ends at 0.4 * 90 + 180 =
    // 216 degrees.
    for (int quarter = 0; float(quarter) < fill.share * 4.0f; ++quarter) {
        // Upper right, lower right, lower left, upper left; or mirrored.
        const Vec2 outer = center + half * Vec2(quarter < 2 ? side : -side, quarter == 0 || quarter == 3 ? 1.0f : -1.0f);
        const Vec2 low = glm::max(glm::min(center, outer), Vec2(column.low, row.low));
        const Vec2 high = glm::min(glm::max(center, outer), Vec2(column.high, row.high));
        if (low.x >= high.x || low.y >= high.y) continue;

        const Vec2 corners[] = {{low.x, high.y}, high, {high.x, low.y}, low};
        // Each of the four sides keeps at most its first corner and one crossing, so 8 are enough.
        Vertex kept[8];
        int count = 0;
        const auto keep = [&](Vec2 corner) { kept[count++] = {place(corner), {column.GetTexture(corner.x), row.GetTexture(corner.y)}, color}; };
        const float angle = glm::radians(std::min(fill.share * 4.0f - float(quarter), 1.0f) * 90.0f + float(quarter) * 90.0f);
        // Angle 0 points up and grows towards the chosen side. Scaling by half the size makes 45
        // degrees run into the corner, even where the area is not square.
        const Vec2 end(std::sin(angle) * side * half.x, std::cos(angle) * half.y);
        // Positive before the line from the middle at which the fill ends.
        const auto distance = [&](Vec2 point) { return ((point.y - center.y) * end.x - (point.x - center.x) * end.y) * side; };
        // Walks around the quarter and keeps what lies before the line. In a whole quarter the
        // line falls on its far edge, so nothing is cut off.
        for (int i = 0; i < 4; ++i) {
            const Vec2 from = corners[i];
            const Vec2 to = corners[(i + 1) % 4];
            const float here = distance(from);
            const float there = distance(to);
            if (here >= 0.0f) keep(from);
            // Only where the side truly crosses: a corner on the line was kept already and would
            // come twice. With distances 3 and -1 the crossing lies 3/4 of the way along.
            if ((here > 0.0f && there < 0.0f) || (here < 0.0f && there > 0.0f)) keep(from + (to - from) * (here / (here - there)));
        }
        // A fan of shapes with four corners.
        for (int i = 1; i + 1 < count; i += 2) {
            Vertex* vertex = AddShape(grid.GetPage());
            vertex[0] = kept[0];
            // Five corners make the shapes 0 1 2 3 and 0 3 4 4. Repeating the last corner turns
            // the second into a triangle.
            for (int corner = 1; corner < 4; ++corner) vertex[corner] = kept[std::min(i + corner - 1, count - 1)];
        }
    }
}

void DrawList::DrawRect(const Affine& place, const Rect& area, Color color) {
    if (color.a == 0) return;
    const Picture& white = Pictures::White();
    const PageRegion& region = white.GetRegion(1.0f);
    // Used for both texture corners, so the whole rectangle samples a single spot and no edge of
    // the picture shows, however large it gets.
    const Vec2 middle = (region.min + region.max) * 0.5f;
    // The grid serves only to find the edges, by the same rule as for a picture that isn't flat.
    const Rect snapped = PictureGrid(white, place, area, false, 0.0f).GetArea();
    const Vec2 low = snapped.position;
    const Vec2 high = snapped.GetMax();
    AddQuad({region.page, middle, middle}, {place({low.x, high.y}), place(high), place({high.x, low.y}), place(low)}, MultiplyByAlpha(color));
}

void DrawList::DrawText(const TextLayout& text, const Affine& place, Color tint) {
    if (tint.a == 0) return;
    // All outlines come before all letters, or the outline of one letter would cover the letter
    // before it.
    if (text._outline > 0.0f) DrawLetters(text, place, tint, true);
    DrawLetters(text, place, tint, false);
}

void DrawList::Fade(size_t firstVertex, float alpha) {
    // Rounded to the nearest byte: 0.5 gives 128. Anything that rounds to 255 would change
    // nothing.
    const auto share = uint8_t(std::clamp(alpha, 0.0f, 1.0f) * 255.0f + 0.5f);
    if (share == 255) return;
    // All four channels are scaled, because the colours already contain their alpha. Reaches from
    // the given vertex to the end of the list.
    for (Vertex& vertex : _vertices.Get().subspan(firstVertex)) vertex.color = Multiply(vertex.color, {share, share, share, share});
}

/// Letters exist in some sizes only, so that a text that grows and shrinks doesn't fill the atlas.
static int FindLetterSize(float pixels) {
    static constexpr int sizes[] = {12, 16, 20, 24, 28, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224};
    for (const int size : sizes) {
        // Lets a glyph be stretched by about a twentieth before the next size is taken: 21 pixels
        // still use 20, while 22 use 24.
        if (float(size) >= pixels * 0.95f) return size;
    }
    return 256;
}

void DrawList::DrawLetters(const TextLayout& text, const Affine& place, Color tint, bool isOutline) {
    const float scale = place.GetScale();
    // The y axis has to be negative, as text counts upwards and pixels downwards.
    const bool isUpright = place.x.y == 0.0f && place.y.x == 0.0f && place.x.x > 0.0f && place.y.y < 0.0f;
    // Only text at the list's own scale gets glyphs of its exact size; other scales choose from
    // the fixed sizes and are stretched.
    const bool isPlain = isUpright && std::abs(scale - _pixelsPerUnit) < 0.001f * _pixelsPerUnit;
    for (const TextLayout::Line& line : text._lines) {
        for (uint32_t i = line.firstLetter; i < line.endLetter; ++i) {
            const TextLayout::Letter& letter = text._letters[i];
            const float wanted = letter.size * scale;
            const int pixels = isPlain ? std::clamp(int(std::lround(wanted)), 4, 256) : FindLetterSize(wanted);
            // The width is converted to the glyph's own pixels: 3 on the screen, at a wanted size
            // of 30 drawn from 32, is 3.2 and becomes 3. It never falls below 1, so a thin outline
            // doesn't vanish.
            const int outline = isOutline ? std::max(int(std::lround(text._outline * scale * float(pixels) / wanted)), 1) : 0;
            const Glyph& glyph = Fonts::GetGlyph(letter.character, letter.isBold, pixels, outline);
            if (glyph.size.x == 0.0f) continue;

            Color color = Multiply(letter.color, tint);
            // The outline has its own colour but fades with the letter and the tint, whose alpha
            // is already in color.
            if (isOutline) color = Multiply(text._outlineColor, {255, 255, 255, color.a});
            color = MultiplyByAlpha(color);
            const Vec2 pen(line.x + letter.x, line.baseline);
            if (isPlain) {
                // Pixel for pixel.
                const Vec2 corner = glm::round(place(pen)) + glyph.offset;
                const Vec2 end = corner + glyph.size;
                AddQuad(glyph.region, {corner, {end.x, corner.y}, end, {corner.x, end.y}}, color);
                continue;
            }
            // Brings glyph pixels back to text units, so that place can turn and scale them: a
            // letter of size 0.5 from a glyph of 32 has 1/64 unit for each pixel.
            const float unitsPerPixel = letter.size / float(pixels);
            const Vec2 corner = pen + Vec2(glyph.offset.x, -glyph.offset.y) * unitsPerPixel;
            const Vec2 end = corner + Vec2(glyph.size.x, -glyph.size.y) * unitsPerPixel;
            AddQuad(glyph.region, {place(corner), place({end.x, corner.y}), place(end), place({corner.x, end.y})}, color);
        }
    }
}
