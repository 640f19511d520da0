#pragma once

#include "engine/render/Picture.h"

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

/// A picture as it was read from its file, cut to what isn't transparent. Pixels are RGBA bytes, multiplied by
/// their alpha.
struct PictureImage : PictureMeasures {
    /// Of the part that it shows.
    std::string id;
    std::vector<uint32_t> pixels;
};

class PictureCache;

/// Reads an SVG or PNG file. What was drawn from an SVG is kept beside `cacheFile` (empty: nowhere), so that the
/// next start reads no SVG at all; a file that has changed since is drawn again.
class PictureFile {
public:
    enum class EContent { Whole, Parts };

    PictureFile(std::filesystem::path file, std::filesystem::path cacheFile);

    /// One picture, or one for each part. `detail` is the number of pixels to a unit. Throws where the file can't be read.
    std::vector<PictureImage> Read(EContent content, float detail) const;

    /// Whether an SVG need not be drawn again, as far as its first bytes tell.
    bool IsKept(EContent content, float detail) const;
    /// Draws an SVG for later. False where the disk has no room for that.
    bool Keep(EContent content, float detail) const;

private:
    PictureCache GetCache(EContent content, float detail) const;
    std::vector<PictureImage> DrawSvg(EContent content, float detail) const;
    PictureImage ReadPng() const;

    std::filesystem::path _file;
    std::filesystem::path _cacheFile;
};
