#pragma once

#include "engine/render/PictureFile.h"

#include <filesystem>
#include <iosfwd>
#include <optional>
#include <vector>

/// Keeps the pictures of one SVG file as pixels in a file of their own, which counts as long as the SVG is the
/// one that it was made from.
class PictureCache {
public:
    PictureCache(std::filesystem::path file, std::filesystem::path source);

    /// Whether there is something of use, as far as the first bytes tell.
    bool IsCurrent() const;
    /// False where room is scarce: the player's progress needs it more.
    bool HasRoom() const;
    /// False where there is nothing of use.
    bool Read(std::vector<PictureImage>& images) const;
    /// Not where room is scarce. A failure is logged and costs only time.
    void Write(const std::vector<PictureImage>& images) const;

private:
    struct Header;

    Header MakeHeader() const;
    /// How many pictures follow; none where they are of no use.
    std::optional<uint64_t> ReadHeader(std::istream& stream) const;

    std::filesystem::path _file;
    std::filesystem::path _source;
};
