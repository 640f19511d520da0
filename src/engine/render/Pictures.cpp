/*
 * Looks up pictures and their parts among the assets, limits the room they take in the atlas,
 * fills a folder with drawn SVG files and makes three white pictures by code. ReleaseUnseen only
 * leaves a wish; KeepRoom takes it up, renews the atlas strip by strip over several calls and
 * notes what was left, from which the next limit follows. The cache functions and the detail share
 * one set of settings.
 */
#include "engine/render/Pictures.h"

#include "engine/assets/Assets.h"
#include "engine/core/Async.h"
#include "engine/core/Log.h"
#include "engine/core/SharedState.h"
#include "engine/render/Atlas.h"
#include "engine/render/PictureFile.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <utility>

namespace {

struct Settings {
    std::filesystem::path cacheFolder;
    float detail = 1.0f;
};

struct Release {
    bool isWanted = false;
    /// How many were left when the others were given back.
    size_t seenPixels = 0;
};

/// They have no file from which they could be read again.
struct MadePictures {
    /// Of the pages that they lie on.
    uint32_t age = 0;
    std::unique_ptr<Picture> white;
    std::unique_ptr<Picture> softEdge;
    std::unique_ptr<Picture> glow;
};

}

/// What the battle and a menu need together: 32 MB.
static constexpr size_t MostPixels = 8'000'000;

static SharedState<Release> release;
static SharedState<Settings> settings;
static SharedState<MadePictures> made;

const Picture* Pictures::Get(std::string_view path) {
    const Assets::Entry* entry = Assets::Get().Find(path);
    // An unknown path and an asset of another kind both end as null here, so one message covers
    // both.
    const auto* picture = dynamic_cast<const Picture*>(entry ? Assets::Get().Load(*entry) : nullptr);
    if (!picture) Log::Error("Pictures::Get :: there is no picture \"" + std::string(path) + "\"");
    return picture;
}

const Picture* Pictures::GetPart(std::string_view path, std::string_view id) {
    const Picture* picture = Get(path);
    const Picture* part = picture ? picture->FindPart(id) : nullptr;
    // Get has already logged a missing picture; only the missing part is news.
    if (picture && !part) Log::Error("Pictures::GetPart :: \"" + std::string(path) + "\" has no part \"" + std::string(id) + "\"");
    return part;
}

void Pictures::ReadAll() {
    for (const auto& entry : Assets::Get().GetEntries()) {
        // Other assets are loaded too and then passed over. The frame is dropped: the call matters
        // only for what it sets off.
        if (const auto* picture = dynamic_cast<const Picture*>(Assets::Get().Load(*entry))) picture->GetFrame();
    }
}

// The last count goes along with the atlas's content, so the limit is back at MostPixels and no
// wish is pending.
void Pictures::ReleaseAll() {
    Atlas::Get().Clear();
    *release = {};
}

void Pictures::ReleaseUnseen() { release->isWanted = true; }

bool Pictures::KeepRoom() {
    Atlas& atlas = Atlas::Get();
    // A round that has begun is carried to its end without looking at the limits. A wish that
    // comes meanwhile waits for the next one.
    if (!atlas.IsRenewing()) {
        const size_t seen = release->seenPixels;
        // The wish is used up even if nothing comes of it: with 4 million seen, an atlas of up to
        // 5 million is left alone. Unasked, the limit grows with what was seen, 9 million allowing
        // 12; otherwise a scene that needs more than MostPixels would start a new round at once.
        const size_t most = std::exchange(release->isWanted, false) ? seen * 5 / 4 : std::max(MostPixels, seen * 4 / 3);
        if (atlas.GetPixelCount() <= most) return false;
    }
    if (atlas.RenewNextStrip()) return true;
    // No strip is left to renew, so what the atlas holds now is what was seen.
    release->seenPixels = atlas.GetPixelCount();
    return false;
}

void Pictures::SetCacheFolder(std::filesystem::path folder) { settings->cacheFolder = std::move(folder); }

Task<> Pictures::FillCacheAsync(std::vector<std::string> beginnings, bool areFigures) {
    std::vector<PictureFile> files;
    for (const std::string& beginning : beginnings) {
        for (const auto& entry : Assets::Get().GetEntries()) {
            if (entry->path.starts_with(beginning) && entry->file.extension() == ".svg") files.emplace_back(entry->file, GetCacheFile(entry->path));
        }
    }
    const auto content = areFigures ? PictureFile::EContent::Parts : PictureFile::EContent::Whole;
    // Read once before the first wait, so that a later SetDetail doesn't mix two sizes in one run.
    const float detail = GetDetail();
    // The list moves into the lambda and back out, which is why it is mutable.
    files = co_await RunOnPool([files = std::move(files), content, detail]() mutable {
        std::erase_if(files, [=](const PictureFile& file) { return file.IsKept(content, detail); });
        return std::move(files);
    });
    // One by one: sounds are decoded by the same threads.
    for (const PictureFile& file : files) {
        // One failure ends the run, as the files after it would need room on the same disk.
        if (!co_await RunOnPool([=] { return file.Keep(content, detail); })) break;
    }
}

void Pictures::ClearCacheFolder() {
    std::error_code error;
    // Removes the folder itself with everything in it, so nothing else may be kept there. With the
    // error code a failure doesn't throw, and it is passed over.
    if (!settings->cacheFolder.empty()) std::filesystem::remove_all(settings->cacheFolder, error);
}

std::filesystem::path Pictures::GetCacheFile(std::string_view path) {
    // Subfolders of the content are kept. The path must be relative, since an absolute one would
    // replace the folder.
    return settings->cacheFolder.empty() ? std::filesystem::path() : settings->cacheFolder / path;
}

void Pictures::SetDetail(float pixelsPerUnit) { settings->detail = pixelsPerUnit; }
float Pictures::GetDetail() { return settings->detail; }

/// A white picture, made on first use, whose alpha at each pixel the function gives.
static const Picture& Make(std::unique_ptr<Picture>& picture, int size, float units, float (*getAlpha)(Vec2 pixel)) {
    // Drops all three pictures once the pages have changed, so references handed out earlier end
    // here: ask again instead of keeping them. The parameter refers to a member of made and is
    // simply null afterwards.
    if (made->age != *PageRegion::Age) *made = {.age = *PageRegion::Age};
    if (picture) return *picture;
    PictureImage image;
    image.frame = image.inked = {Vec2(-units * 0.5f), Vec2(units)};
    image.pixelsPerUnit = float(size) / units;
    image.width = image.height = size;
    // Row by row: with size 8, i = 9 is pixel (1, 1). White multiplied by its alpha has the same
    // value in all four bytes, so 0.5 becomes 0x80808080.
    for (int i = 0; i < size * size; ++i) image.pixels.push_back(uint32_t(std::lround(getAlpha(Vec2(i % size, i / size)) * 255.0f)) * 0x01010101u);
    picture = std::make_unique<Picture>(std::move(image));
    return *picture;
}

const Picture& Pictures::White() {
    return Make(made->white, 4, 4.0f, [](Vec2) { return 1.0f; });
}

const Picture& Pictures::SoftEdge() {
    // Pixels count from 0 to 7, so 0 and 7 are transparent and 1 to 6 are opaque.
    return Make(made->softEdge, 8, 8.0f, [](Vec2 pixel) { return std::min(pixel.x, pixel.y) < 1.0f || std::max(pixel.x, pixel.y) > 6.0f ? 0.0f : 1.0f; });
}

const Picture& Pictures::Glow() {
    return Make(made->glow, 64, 64.0f, [](Vec2 pixel) {
        const Vec2 fromMiddle = (pixel + 0.5f) / 32.0f - 1.0f;
        // Without the lower limit the corners would shine: there the rest is about -0.94, and
        // squaring makes it 0.88.
        const float rest = std::max(1.0f - fromMiddle.x * fromMiddle.x - fromMiddle.y * fromMiddle.y, 0.0f);
        return rest * rest;
    });
}
