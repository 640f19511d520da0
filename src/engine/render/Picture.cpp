#include "engine/render/Picture.h"

#include "engine/render/Atlas.h"
#include "engine/render/PictureFile.h"

#include <algorithm>
#include <vector>

Picture::Picture(std::string name, const PictureImage& image)
    : _name(std::move(name)), _frame(image.frame), _inked(image.inked), _border(image.border), _pixelsPerUnit(image.pixelsPerUnit) {
    Atlas& atlas = Atlas::Get();
    const Atlas::Place place = atlas.Reserve(image.width, image.height);
    atlas.Write(place, image.pixels.data());
    _versions[0][0] = {atlas.GetRegion(place), true};
}

const PageRegion& Picture::GetRegion(float pixelsPerUnit, bool isFlat) const {
    // Smooth sampling looks at four pixels, so that it misses some below half the size.
    int size = 0;
    for (float ratio = pixelsPerUnit / _pixelsPerUnit; ratio < 0.6f && size + 1 < SizeCount; ratio *= 2.0f) ++size;
    const Version& version = _versions[isFlat][size];
    return version.isMade ? version.region : MakeRegion(size, isFlat);
}

static std::vector<uint32_t> CopyPixels(const Atlas::Place& place) {
    std::vector<uint32_t> pixels;
    pixels.reserve(size_t(place.area.width) * place.area.height);
    const uint32_t* page = Atlas::Get().GetPixels(place.page);
    for (int y = place.area.y; y < place.area.y + place.area.height; ++y) {
        const uint32_t* row = page + size_t(y) * Atlas::PageSize + place.area.x;
        pixels.insert(pixels.end(), row, row + place.area.width);
    }
    return pixels;
}

/// Each pixel becomes the mean of four. An odd last row or column counts as half transparent.
static std::vector<uint32_t> Halve(const std::vector<uint32_t>& pixels, int width, int height) {
    const auto at = [&](int x, int y) { return x < width && y < height ? pixels[size_t(y) * width + x] : 0; };
    std::vector<uint32_t> half;
    half.reserve(size_t((width + 1) / 2) * ((height + 1) / 2));
    for (int y = 0; y < height; y += 2) {
        for (int x = 0; x < width; x += 2) {
            uint32_t pixel = 0;
            for (int shift = 0; shift < 32; shift += 8) {
                uint32_t sum = 2;
                for (const uint32_t part : {at(x, y), at(x + 1, y), at(x, y + 1), at(x + 1, y + 1)}) sum += (part >> shift) & 255;
                pixel |= (sum / 4) << shift;
            }
            half.push_back(pixel);
        }
    }
    return half;
}

const PageRegion& Picture::MakeRegion(int size, bool isFlat) const {
    Version& version = _versions[isFlat][size];
    Atlas& atlas = Atlas::Get();
    const PageRegion& larger = size > 0 ? GetRegion(_pixelsPerUnit / float(1 << (size - 1)), isFlat) : _versions[0][0].region;
    Atlas::Place place = atlas.GetPlace(larger);
    std::vector<uint32_t> pixels = CopyPixels(place);
    Vec2 share(1.0f);
    if (size > 0) {
        pixels = Halve(pixels, place.area.width, place.area.height);
        const Vec2 exact = (larger.max - larger.min) * float(Atlas::PageSize) * 0.5f;
        place.area.width = (place.area.width + 1) / 2;
        place.area.height = (place.area.height + 1) / 2;
        share = exact / Vec2(place.area.width, place.area.height);
    } else {
        for (uint32_t& pixel : pixels) pixel = (pixel >> 24) * 0x01010101u;
    }
    place = atlas.Reserve(place.area.width, place.area.height);
    atlas.Write(place, pixels.data());
    version.region = atlas.GetRegion(place);
    version.region.max = version.region.min + (version.region.max - version.region.min) * share;
    version.isMade = true;
    return version.region;
}
