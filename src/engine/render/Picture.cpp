/*
 * Reads a picture's pixels and puts them on atlas pages in up to three sizes, in colours or flat.
 * GetRegion in the header calls MakeRegion for a version that isn't There, which takes the pixels
 * from a larger version on a page, from those that the atlas keeps, or from the file again.
 * Regions can be given back, so `_age` is compared with PageRegion::Age before they are relied on.
 * The methods are const but change mutable state: merely asking for a size may read the file.
 */
#include "engine/render/Picture.h"

#include "engine/assets/Assets.h"
#include "engine/render/Atlas.h"
#include "engine/render/PictureFile.h"
#include "engine/render/Pictures.h"

#include <algorithm>
#include <utility>
#include <vector>

Picture::Picture(PictureImage image, const Picture* whole) : _id(image.id), _whole(whole) {
    Take(std::move(image));
    // There is no file for its other sizes.
    if (!whole) MakeRegion(0, false);
}

Picture::~Picture() = default;

void Picture::Take(PictureImage image) const {
    // For a picture that wasn't read yet this also raises `_age` from 0, after which Measure no
    // longer reads the file.
    if (_age != *PageRegion::Age) FollowRegions();
    // Read again for another size, it keeps those that it has.
    if (image.width != _measures.width || image.height != _measures.height) _versions = {};
    _measures = image;
    Atlas::Get().Keep(*this, std::move(image.pixels));
}

std::vector<PictureImage> Picture::ReadImages(bool isParts) const {
    try {
        const PictureFile file(_file, Pictures::GetCacheFile(GetPath()));
        return file.Read(isParts ? PictureFile::EContent::Parts : PictureFile::EContent::Whole, Pictures::GetDetail());
    } catch (const std::exception& error) {
        // A failure ends here as an empty list. ReadFile and ReadPartsAgain then show the missing
        // picture, while GetParts finds no parts.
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

void Picture::FollowRegions() const {
    for (auto& versions : _versions) {
        for (Version& version : versions) {
            const bool wasThere = version.state == ERegionState::There;
            // The age has moved on since the last look, so a region that was Leaving then is Gone
            // now. Only those that were There are looked up, by the old `_age`, which is why that
            // is renewed after the loop.
            version.state = wasThere ? Atlas::Get().GetState(version.region, _age) : ERegionState::Gone;
        }
    }
    _age = *PageRegion::Age;
}

void Picture::ReadFile() const {
    // One reading gives the pixels of all parts, so the whole picture reads them and hands each
    // part its own.
    if (_whole) return _whole->ReadPartsAgain();
    std::vector<PictureImage> images = ReadImages(false);
    Take(images.empty() ? MakeMissing() : std::move(images[0]));
}

void Picture::ReadPartsAgain() const {
    std::vector<PictureImage> images = ReadImages(true);
    // Matched by their order, not by id. Parts beyond the end of a shorter list become the missing
    // picture.
    for (size_t i = 0; i < _parts.size(); ++i) _parts[i]->Take(i < images.size() ? std::move(images[i]) : MakeMissing());
}

const std::vector<std::unique_ptr<Picture>>& Picture::GetParts() const {
    if (_hasParts) return _parts;
    // Set before reading, so that a file that can't be read isn't tried again with each call.
    _hasParts = true;
    // Parts point back to this picture, which owns them and so outlives them.
    for (PictureImage& image : ReadImages(true)) _parts.push_back(std::make_unique<Picture>(std::move(image), this));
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

/// Of a side in a smaller size.
static int GetLength(int whole, int size) { return (whole + (1 << size) - 1) >> size; }

/// Of four pixels, two of their bytes at a time.
static uint32_t GetMean(uint32_t a, uint32_t b, uint32_t c, uint32_t d) {
    constexpr uint32_t Bytes = 0x00FF00FF;
    constexpr uint32_t Half = 0x00020002;
    // Each byte has 16 bits to itself here, and four of them with the rounding make at most 1022,
    // so nothing spills into its neighbour. 255, 255, 0 and 0 give 512 >> 2 = 128.
    const uint32_t even = (a & Bytes) + (b & Bytes) + (c & Bytes) + (d & Bytes) + Half;
    const uint32_t odd = (a >> 8 & Bytes) + (b >> 8 & Bytes) + (c >> 8 & Bytes) + (d >> 8 & Bytes) + Half;
    return (even >> 2 & Bytes) | (odd >> 2 & Bytes) << 8;
}

/// Each pixel becomes the mean of four. An odd last row or column counts twice.
static std::vector<uint32_t> Halve(const std::vector<uint32_t>& pixels, int width, int height) {
    std::vector<uint32_t> half(size_t((width + 1) / 2) * ((height + 1) / 2));
    uint32_t* to = half.data();
    for (int y = 0; y < height; y += 2) {
        const uint32_t* upper = pixels.data() + size_t(y) * width;
        const uint32_t* lower = y + 1 < height ? upper + width : upper;
        for (int x = 0; x + 1 < width; x += 2) *to++ = GetMean(upper[x], upper[x + 1], lower[x], lower[x + 1]);
        if (width % 2) *to++ = GetMean(upper[width - 1], upper[width - 1], lower[width - 1], lower[width - 1]);
    }
    return half;
}

std::vector<uint32_t> Picture::FetchPixels() const {
    std::vector<uint32_t> pixels = Atlas::Get().TakeKept(*this);
    if (!pixels.empty()) return pixels;
    // Take leaves the pixels with the atlas, from where the second TakeKept fetches them.
    ReadFile();
    return Atlas::Get().TakeKept(*this);
}

std::vector<uint32_t> Picture::MakePixels(int size) const {
    const auto& versions = _versions[0];
    // Of the next larger one that lies on a page.
    int from = size;
    while (from > 0 && versions[from].state != ERegionState::There) --from;
    const bool isThere = versions[from].state == ERegionState::There;
    std::vector<uint32_t> pixels = isThere ? CopyPixels(Atlas::Get().GetPlace(versions[from].region)) : FetchPixels();
    // For quarter size with only the half size on a page, `from` is 1 and this halves once. With
    // none there it is 0, and the pixels are fetched in whole size and halved twice.
    for (; from < size; ++from) pixels = Halve(pixels, GetLength(_measures.width, from), GetLength(_measures.height, from));
    return pixels;
}

const PageRegion& Picture::MakeRegion(int size, bool isFlat) const {
    Version& version = _versions[isFlat][size];
    Atlas& atlas = Atlas::Get();
    if (version.state == ERegionState::Leaving && atlas.IsRenewing()) {
        version = {atlas.Move(version.region), ERegionState::There};
        return version.region;
    }
    // The flat version is made from the coloured one of the same size, which MakePixels then
    // copies from its page.
    if (isFlat && _versions[0][size].state != ERegionState::There) MakeRegion(size, false);
    std::vector<uint32_t> pixels = MakePixels(size);
    if (isFlat) {
        // The highest byte is alpha. Repeated in all four it is white multiplied by that alpha:
        // 0x80 becomes 0x80808080.
        for (uint32_t& pixel : pixels) pixel = (pixel >> 24) * 0x01010101u;
    }
    // Reserved only after MakePixels, since reading the file again may have changed the measures.
    const Atlas::Place place = atlas.Reserve(GetLength(_measures.width, size), GetLength(_measures.height, size));
    atlas.Write(place, pixels.data());
    version = {atlas.GetRegion(place), ERegionState::There};
    // A smaller one may end within a pixel.
    version.region.max = version.region.min + Vec2(_measures.width, _measures.height) / float(Atlas::GetPageSize() << size);
    return version.region;
}
