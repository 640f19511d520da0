#pragma once

#include "engine/assets/Asset.h"

#include <filesystem>

/// A piece of music or an effect, from an Opus file. What is heard of it is decoded only while it is needed.
class SoundClip final : public Asset {
public:
    /// Throws where the file is no Opus.
    explicit SoundClip(std::filesystem::path file);

    /// In seconds.
    double GetLength() const { return _length; }
    const std::filesystem::path& GetFile() const { return _file; }

private:
    std::filesystem::path _file;
    double _length;
};
