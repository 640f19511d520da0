#include "engine/render/Picture.h"

#include "engine/assets/Assets.h"
#include "engine/render/Atlas.h"
#include "engine/render/PictureFile.h"
#include "engine/render/Pictures.h"

#include <algorithm>
#include <utility>
#include <vector>

Picture::Picture(const PictureImage& image, const Picture* whole) : _id(image.id), _whole(whole) { Take(image); }

Picture::~Picture() = default;

void Picture::Take(const PictureImage& image) const {
    Atlas& atlas = Atlas::Get();
    const Atlas::Place place = atlas.Reserve(image.width, image.height);
    atlas.Write(place, image.pixels.data());
    _data = {image.frame, image.inked, image.border, image.pixelsPerUnit, {}};
    _data.versions[0][0] = {atlas.GetRegion(place), true};
    _age = *PageRegion::Age;
}

std::vector<PictureImage> Picture::ReadImages(bool isParts) const {
    try {
        const PictureFile file(_file, Pictures::GetCacheFile(GetPath()));
        return file.Read(isParts ? PictureFile::EContent::Parts : PictureFile::EContent::Whole, Pictures::GetDetail());
    } catch (const std::exception& error) {
        Assets::Get().Report(GetPath(), "", error.what());
        return {};
    }
}

/// Whoever looks at the game should see that something is wrong here.
static PictureImage MakeMissing() {
    PictureImage image;
    image.frame = image.inked = {Vec2(-32.0f), Vec2(64.0f)};
    image.pixelsPerUnit = 1.0f / 32.0f;
    image.width = image.height = 2;
    image.pixels = {0xFFFF00FF, 0xFF000000, 0xFF000000, 0xFFFF00FF};
    return image;
}

void Picture::ReadAgain() const {
    Atlas& atlas = Atlas::Get();
    if (!atlas.IsOld(_age)) return ReadFile();
    // Each is moved when it is next drawn.
    for (auto& versions : _data.versions) {
        for (Version& version : versions) version.isOld = std::exchange(version.isMade, false);
    }
    _age = *PageRegion::Age;
}

void Picture::ReadFile() const {
    if (_whole) return _whole->ReadPartsAgain();
    const std::vector<PictureImage> images = ReadImages(false);
    Take(images.empty() ? MakeMissing() : images[0]);
}

void Picture::ReadPartsAgain() const {
    const std::vector<PictureImage> images = ReadImages(true);
    for (size_t i = 0; i < _parts.size(); ++i) _parts[i]->Take(i < images.size() ? images[i] : MakeMissing());
}

const std::vector<std::unique_ptr<Picture>>& Picture::GetParts() const {
    if (_hasParts) return _parts;
    _hasParts = true;
    for (const PictureImage& image : ReadImages(true)) _parts.push_back(std::make_unique<Picture>(image, this));
    return _parts;
}

const Picture* Picture::FindPart(std::string_view id) const {
    const auto& parts = GetParts();
    const auto found = std::find_if(parts.begin(), parts.end(), [&](const auto& part) { return part->GetId() == id; });
    return found == parts.end() ? nullptr : found->get();
}

static std::vector<uint32_t> CopyPixels(const Atlas::Place& place) {
    std::vector<uint32_t> pixels;
    pixels.reserve(size_t(place.area.width) * place.area.height);
    const uint32_t* page = Atlas::Get().GetPixels(place.page);
    for (int y = place.area.y; y < place.area.y + place.area.height; ++y) {
        const uint32_t* row = page + size_t(y) * Atlas::GetPageSize() + place.area.x;
        pixels.insert(pixels.end(), row, row + place.area.width);
    }
    return pixels;
}

/// Of four pixels, two of their bytes at a time.
static uint32_t GetMean(uint32_t a, uint32_t b, uint32_t c, uint32_t d) {
    constexpr uint32_t Bytes = 0x00FF00FF;
    constexpr uint32_t Half = 0x00020002;
    const uint32_t even = (a & Bytes) + (b & Bytes) + (c & Bytes) + (d & Bytes) + Half;
    const uint32_t odd = (a >> 8 & Bytes) + (b >> 8 & Bytes) + (c >> 8 & Bytes) + (d >> 8 & Bytes) + Half;
    return (even >> 2 & Bytes) | (odd >> 2 & Bytes) << 8;
}

/// Each pixel becomes the mean of four. An odd last row or column counts twice.
static std::vector<uint32_t> Halve(const Atlas::Place& place) {
    const auto [left, top, width, height] = place.area;
    const int pageSize = Atlas::GetPageSize();
    const uint32_t* pixels = Atlas::Get().GetPixels(place.page) + size_t(top) * pageSize + left;
    std::vector<uint32_t> half(size_t((width + 1) / 2) * ((height + 1) / 2));
    uint32_t* to = half.data();
    for (int y = 0; y < height; y += 2) {
        const uint32_t* upper = pixels + size_t(y) * pageSize;
        const uint32_t* lower = y + 1 < height ? upper + pageSize : upper;
        for (int x = 0; x + 1 < width; x += 2) *to++ = GetMean(upper[x], upper[x + 1], lower[x], lower[x + 1]);
        if (width % 2) *to++ = GetMean(upper[width - 1], upper[width - 1], lower[width - 1], lower[width - 1]);
    }
    return half;
}

const PageRegion& Picture::MakeRegion(int size, bool isFlat) const {
    Version& version = _data.versions[isFlat][size];
    Atlas& atlas = Atlas::Get();
    if (std::exchange(version.isOld, false) && atlas.HasOld()) {
        version.region = atlas.Move(version.region);
        version.isMade = true;
        return version.region;
    }
    const Version& whole = _data.versions[0][0];
    if (&version == &whole) {
        ReadFile();
        return version.region;
    }
    const Version& larger = size > 0 ? _data.versions[isFlat][size - 1] : whole;
    if (!larger.isMade) MakeRegion(std::max(size - 1, 0), size > 0 && isFlat);
    Atlas::Place place = atlas.GetPlace(larger.region);
    std::vector<uint32_t> pixels;
    Vec2 share(1.0f);
    if (size > 0) {
        pixels = Halve(place);
        const Vec2 exact = (larger.region.max - larger.region.min) * float(Atlas::GetPageSize()) * 0.5f;
        place.area.width = (place.area.width + 1) / 2;
        place.area.height = (place.area.height + 1) / 2;
        share = exact / Vec2(place.area.width, place.area.height);
    } else {
        pixels = CopyPixels(place);
        for (uint32_t& pixel : pixels) pixel = (pixel >> 24) * 0x01010101u;
    }
    place = atlas.Reserve(place.area.width, place.area.height);
    atlas.Write(place, pixels.data());
    version.region = atlas.GetRegion(place);
    version.region.max = version.region.min + (version.region.max - version.region.min) * share;
    version.isMade = true;
    return version.region;
}
