#include "engine/audio/SoundClip.h"

#include <algorithm>
#include <fstream>
#include <stdexcept>
#include <string>

/// The little-endian number in these bytes.
static uint64_t ReadNumber(const std::string& bytes, size_t at, size_t size) {
    uint64_t number = 0;
    while (size > 0) number = number << 8 | uint8_t(bytes.at(at + --size));
    return number;
}

// The last page says how many samples the file has up to its end, the first how many of them are not to be heard.
static double ReadLength(const std::filesystem::path& file) {
    constexpr size_t LongestPage = 65307;
    std::ifstream stream(file, std::ios::binary);
    const auto read = [&](int64_t from, size_t size) {
        std::string bytes(size, 0);
        stream.clear();
        stream.seekg(from);
        stream.read(bytes.data(), std::streamsize(size));
        bytes.resize(size_t(stream.gcount()));
        return bytes;
    };
    const std::string start = read(0, 64);
    if (!start.starts_with("OggS") || start.find("OpusHead") != 28) throw std::runtime_error("is no Opus file");
    const uint64_t unheard = ReadNumber(start, 38, 2);
    const auto size = int64_t(std::filesystem::file_size(file));
    const std::string end = read(std::max<int64_t>(size - int64_t(LongestPage), 0), LongestPage);
    const size_t lastPage = end.rfind("OggS");
    const uint64_t samples = lastPage == std::string::npos || lastPage + 14 > end.size() ? 0 : ReadNumber(end, lastPage + 6, 8);
    if (samples <= unheard) throw std::runtime_error("is an Opus file without an end");
    return double(samples - unheard) / 48000.0;
}

SoundClip::SoundClip(std::filesystem::path file) : _file(std::move(file)), _length(ReadLength(_file)) {}
