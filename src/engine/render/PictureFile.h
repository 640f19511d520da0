#pragma once

#include "engine/render/Picture.h"

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

/// A picture as it was read from its file, cut to what isn't transparent. Pixels are RGBA bytes, multiplied by
/// their alpha.
struct PictureImage {
    std::string name;
    Rect frame;
    Rect inked;
    PictureBorder border;
    float pixelsPerUnit = 1.0f;
    int32_t width = 0;
    int32_t height = 0;
    std::vector<uint32_t> pixels;
};

/// Reads SVG and PNG files. What was drawn from an SVG is kept in a cache folder, so that the next start reads
/// no SVG at all; a file that has changed since is drawn again.
class PictureFile {
public:
    enum class EContent { Whole, Parts };

    /// An empty cache folder: none is used.
    PictureFile(std::filesystem::path file, std::filesystem::path cacheFolder, std::string cacheName);

    /// One picture, or one for each part. `detail` is the number of pixels to a unit. Throws ReadError.
    std::vector<PictureImage> Read(EContent content, float detail) const;

private:
    std::vector<PictureImage> DrawSvg(EContent content, float detail) const;
    PictureImage ReadPng() const;
    std::filesystem::path GetCacheFile(EContent content, float detail) const;

    std::filesystem::path _file;
    std::filesystem::path _cacheFolder;
    std::string _cacheName;
};
