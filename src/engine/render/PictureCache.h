#pragma once

#include "engine/render/PictureFile.h"

#include <filesystem>
#include <vector>

/// Keeps the pictures of one SVG file as pixels in a file of their own, which counts as long as the SVG is the
/// one that it was made from.
class PictureCache {
public:
    PictureCache(std::filesystem::path file, std::filesystem::path source);

    /// False where there is nothing of use.
    bool Read(std::vector<PictureImage>& images) const;
    /// Not where room is scarce: the player's progress needs it more. A failure is logged and costs only time.
    void Write(const std::vector<PictureImage>& images) const;

private:
    struct Header;

    Header MakeHeader() const;

    std::filesystem::path _file;
    std::filesystem::path _source;
};
