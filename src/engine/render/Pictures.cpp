#include "engine/render/Pictures.h"

#include "engine/core/Log.h"
#include "engine/core/SharedState.h"
#include "engine/render/PictureFile.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <unordered_map>

namespace {

struct TextHash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>{}(text); }
};
template <class T>
using ByPath = std::unordered_map<std::string, T, TextHash, std::equal_to<>>;

struct Store {
    std::filesystem::path assets = "assets";
    std::filesystem::path cache;
    float detail = 1.0f;
    /// Everything ever handed out, under its name; nothing where there is no such picture.
    ByPath<std::unique_ptr<Picture>> pictures;
    ByPath<std::vector<const Picture*>> parts;
};

}

static SharedState<Store> store;

static std::vector<PictureImage> Read(std::string_view path, PictureFile::EContent content) {
    std::filesystem::path file = store->assets / path;
    // Names may hold dots, so that the ending is added, not replaced.
    file += ".svg";
    if (!std::filesystem::exists(file)) file.replace_extension(".png");
    try {
        return PictureFile(file, store->cache, std::string(path)).Read(content, store->detail);
    } catch (const std::exception& error) {
        Log::Error("Pictures :: " + (store->assets / path).string() + " " + error.what());
        return {};
    }
}

const Picture* Pictures::Get(std::string_view path) {
    if (const auto found = store->pictures.find(path); found != store->pictures.end()) return found->second.get();
    const std::vector<PictureImage> images = Read(path, PictureFile::EContent::Whole);
    std::unique_ptr<Picture>& picture = store->pictures[std::string(path)];
    if (!images.empty()) picture = std::make_unique<Picture>(std::string(path), images[0]);
    return picture.get();
}

const std::vector<const Picture*>& Pictures::GetParts(std::string_view path) {
    if (const auto found = store->parts.find(path); found != store->parts.end()) return found->second;
    std::vector<const Picture*>& parts = store->parts[std::string(path)];
    for (const PictureImage& image : Read(path, PictureFile::EContent::Parts)) {
        std::unique_ptr<Picture>& part = store->pictures[std::string(path) + "#" + image.name];
        if (part) continue;
        part = std::make_unique<Picture>(image.name, image);
        parts.push_back(part.get());
    }
    return parts;
}

const Picture* Pictures::GetPart(std::string_view path, std::string_view part) {
    for (const Picture* picture : GetParts(path)) {
        if (picture->GetName() == part) return picture;
    }
    Log::Error("Pictures :: " + std::string(path) + " has no part \"" + std::string(part) + "\"");
    return nullptr;
}

void Pictures::SetFolders(std::filesystem::path assets, std::filesystem::path cache) {
    store->assets = std::move(assets);
    store->cache = std::move(cache);
}

void Pictures::SetDetail(float pixelsPerUnit) { store->detail = pixelsPerUnit; }

/// A white picture, made here, whose alpha at each point (from -1 to 1 on both axes) the function gives.
static const Picture& Make(const char* name, int size, float units, float (*alpha)(Vec2 point)) {
    std::unique_ptr<Picture>& picture = store->pictures[name];
    if (picture) return *picture;
    PictureImage image;
    image.frame = image.inked = {Vec2(-units * 0.5f), Vec2(units)};
    image.pixelsPerUnit = size / units;
    image.width = image.height = size;
    for (int i = 0; i < size * size; ++i) {
        const Vec2 point = (Vec2(i % size, i / size) + 0.5f) / float(size) * 2.0f - 1.0f;
        image.pixels.push_back(uint32_t(std::lround(std::clamp(alpha(point), 0.0f, 1.0f) * 255.0f)) * 0x01010101u);
    }
    picture = std::make_unique<Picture>(name, image);
    return *picture;
}

const Picture& Pictures::White() {
    return Make("white", 4, 1.0f, [](Vec2) { return 1.0f; });
}

const Picture& Pictures::Band() {
    // Its outermost rows are transparent, so that smooth sampling rounds the edges off.
    return Make("band", 64, 64.0f, [](Vec2 point) { return std::abs(point.y) > 0.98f ? 0.0f : 1.0f; });
}

const Picture& Pictures::Glow() {
    return Make("glow", 64, 64.0f, [](Vec2 point) {
        const float rest = std::max(1.0f - point.x * point.x - point.y * point.y, 0.0f);
        return rest * rest;
    });
}
