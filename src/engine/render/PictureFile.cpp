/*
 * Turns an SVG or PNG file into pixels that are cut to their visible part and multiplied by alpha.
 * Read takes a PNG straight from its file, but asks the PictureCache for an SVG first and draws
 * and stores it only when that has nothing of use. Both ways end in TakePixels, which needs
 * `frame` to be set already, as it derives `inked` from it. Failures to draw or decode are thrown
 * as ReadError.
 */
#include "engine/render/PictureFile.h"

#include "engine/core/Fields.h"
#include "engine/platform/Files.h"
#include "engine/render/Atlas.h"
#include "engine/render/Colors.h"
#include "engine/render/PictureCache.h"
#include "engine/render/Surfaces.h"
#include "engine/render/SvgText.h"

#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <iterator>

namespace {

/// Takes what there is on a surface that shows the whole frame.
void TakePixels(SurfaceHandle surface, PictureImage& image) {
    if (surface->format->format != SDL_PIXELFORMAT_RGBA32) surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!surface) throw ReadError(SDL_GetError());
    // With one transparent pixel around where there is one, so that turned edges are smooth.
    PixelArea ink = FindInk(*surface);
    // A wholly transparent picture keeps one pixel, since PictureCache::Read rejects sides of 0.
    // Otherwise the edge is cut off where the ink touches the border of the surface.
    ink = ink.IsEmpty() ? PixelArea{0, 0, 1, 1} : PixelArea{ink.x - 1, ink.y - 1, ink.width + 2, ink.height + 2}.Intersect({0, 0, surface->w, surface->h});
    image.width = ink.width;
    image.height = ink.height;
    image.pixels.reserve(size_t(ink.width) * ink.height);
    for (int y = ink.y; y < ink.y + ink.height; ++y) {
        const uint32_t* row = GetRow(*surface, y) + ink.x;
        std::transform(row, row + ink.width, std::back_inserter(image.pixels), [](uint32_t pixel) { return MultiplyByAlpha(pixel); });
    }
    const Vec2 unitsPerPixel = image.frame.size / Vec2(surface->w, surface->h);
    image.inked.size = Vec2(ink.width, ink.height) * unitsPerPixel;
    // Rows count downwards but units upwards. On a surface 100 pixels high, ink from row 10 with a
    // height of 30 begins 60 pixels above the lower edge.
    image.inked.position = image.frame.position + Vec2(ink.x, surface->h - ink.y - ink.height) * unitsPerPixel;
}

SurfaceHandle Draw(const std::string& svg, Vec2 size, float detail) {
    const Vec2 pixels = size * detail;
    // The stream reads from `svg` without copying it, so the text must last until the stream is
    // closed.
    SDL_RWops* stream = SDL_RWFromConstMem(svg.data(), int(svg.size()));
    SurfaceHandle surface(IMG_LoadSizedSVG_RW(stream, int(std::lround(pixels.x)), int(std::lround(pixels.y))));
    SDL_RWclose(stream);
    if (!surface) throw ReadError(IMG_GetError());
    return surface;
}

}

PictureFile::PictureFile(std::filesystem::path file, std::filesystem::path cacheFile) : _file(std::move(file)), _cacheFile(std::move(cacheFile)) {}

std::vector<PictureImage> PictureFile::Read(EContent content, float detail) const {
    // A PNG has no parts and no other detail: whatever is asked for, this is one picture of the
    // whole file.
    if (_file.extension() == ".png") {
        std::vector<PictureImage> images;
        images.push_back(ReadPng());
        return images;
    }
    if (_cacheFile.empty()) return DrawSvg(content, detail);
    const PictureCache cache = GetCache(content, detail);
    std::vector<PictureImage> images;
    if (cache.Read(images)) return images;
    images = DrawSvg(content, detail);
    cache.Write(images);
    return images;
}

PictureCache PictureFile::GetCache(EContent content, float detail) const {
    std::filesystem::path kept = _cacheFile;
    // A detail of 1.5 ends in ".150", or in ".parts.150" for the parts. The file's own data-detail
    // needn't be in the name, because changing it changes the SVG and so outdates what was kept.
    kept += (content == EContent::Whole ? "." : ".parts.") + std::to_string(std::lround(detail * 100.0f));
    // Smaller pages may have smaller pictures.
    if (Atlas::GetPageSize() != Atlas::LargestPage) kept += "." + std::to_string(Atlas::GetPageSize());
    return {std::move(kept), _file};
}

bool PictureFile::IsKept(EContent content, float detail) const { return GetCache(content, detail).IsCurrent(); }

bool PictureFile::Keep(EContent content, float detail) const {
    const PictureCache cache = GetCache(content, detail);
    // Asked before drawing, so that no SVG is drawn in vain. True means only that there was room,
    // even if the drawing failed.
    if (!cache.HasRoom()) return false;
    try {
        cache.Write(DrawSvg(content, detail));
    } catch (const std::exception&) {
        // Whoever draws it reports that.
    }
    return true;
}

std::vector<PictureImage> PictureFile::DrawSvg(EContent content, float detail) const {
    const SvgText svg(Files::Read(_file));
    PictureImage common;
    const std::vector<float> pivot = svg.GetNumbers("data-pivot", 2).value_or(std::vector{0.5f, 0.5f});
    // The pivot is the origin: a size of 100 by 50 with the pivot "0.5 0" puts the lower left
    // corner at (-50, 0).
    common.frame = {-svg.GetSize() * Vec2(pivot[0], pivot[1]), svg.GetSize()};
    if (const auto border = svg.GetNumbers("data-border", 4)) common.border = {(*border)[0], (*border)[1], (*border)[2], (*border)[3]};

    detail *= svg.GetNumbers("data-detail", 1).value_or(std::vector{1.0f})[0];
    // Limited so that the longer side fits the atlas: with a largest side of 2000, a picture 1000
    // units wide gets 2 pixels per unit even where 4 are wanted.
    common.pixelsPerUnit = std::min(detail, float(Atlas::GetLargestSide()) / std::max(svg.GetSize().x, svg.GetSize().y));

    std::vector<PictureImage> images;
    if (content == EContent::Whole) {
        TakePixels(Draw(svg.GetText(), svg.GetSize(), common.pixelsPerUnit), images.emplace_back(common));
        return images;
    }
    for (const std::string& part : svg.GetPartNames()) {
        PictureImage& image = images.emplace_back(common);
        image.id = part;
        // Each part is drawn on a surface for the whole picture, so that its ink is measured from
        // the common pivot. Only then is its frame cut down to that ink.
        TakePixels(Draw(svg.GetPartText(part), svg.GetSize(), common.pixelsPerUnit), image);
        image.frame = image.inked;
    }
    return images;
}

PictureImage PictureFile::ReadPng() const {
    SurfaceHandle surface(IMG_Load(_file.c_str()));
    if (!surface) throw ReadError(IMG_GetError());
    // Unlike an SVG, a PNG isn't made smaller to fit.
    if (std::max(surface->w, surface->h) > Atlas::GetLargestSide()) throw ReadError("is larger than a page of the atlas");
    PictureImage image;
    const Vec2 size(surface->w, surface->h);
    // One pixel is one unit and the pivot is the middle: 64 by 32 pixels begin at (-32, -16).
    image.frame = {-size * 0.5f, size};
    TakePixels(std::move(surface), image);
    return image;
}
