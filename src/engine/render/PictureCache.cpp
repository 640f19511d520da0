#include "engine/render/PictureCache.h"

#include "engine/core/Log.h"
#include "engine/render/Atlas.h"

#include <unistd.h>

#include <cstring>
#include <fstream>

static constexpr uintmax_t LeastRoom = 200'000'000;

/// What a file must begin with to be of use: its kind, and the source that it was made from.
struct PictureCache::Header {
    uint32_t kind = 0x31434950;
    uint32_t version = 1;
    uint64_t sourceSize = 0;
    int64_t sourceTime = 0;
    uint64_t pictureCount = 0;
};

/// The part of a picture that has a fixed size; its id and pixels follow.
struct PictureRecord {
    Rect frame;
    Rect inked;
    PictureBorder border;
    float pixelsPerUnit;
    int32_t width;
    int32_t height;
    uint32_t idLength;
};

PictureCache::PictureCache(std::filesystem::path file, std::filesystem::path source) : _file(std::move(file)), _source(std::move(source)) {}

PictureCache::Header PictureCache::MakeHeader() const {
    Header header;
    std::error_code error;
    header.sourceSize = std::filesystem::file_size(_source, error);
    header.sourceTime = std::filesystem::last_write_time(_source, error).time_since_epoch().count();
    return header;
}

std::optional<uint64_t> PictureCache::ReadHeader(std::istream& stream) const {
    Header found;
    if (!stream.read(reinterpret_cast<char*>(&found), sizeof found)) return {};
    Header wanted = MakeHeader();
    wanted.pictureCount = found.pictureCount;
    if (std::memcmp(&found, &wanted, sizeof found) != 0) return {};
    return found.pictureCount;
}

bool PictureCache::IsCurrent() const {
    std::ifstream stream(_file, std::ios::binary);
    return ReadHeader(stream).has_value();
}

bool PictureCache::HasRoom() const {
    std::error_code error;
    std::filesystem::create_directories(_file.parent_path(), error);
    const std::filesystem::space_info room = std::filesystem::space(_file.parent_path(), error);
    return error || room.available >= LeastRoom;
}

bool PictureCache::Read(std::vector<PictureImage>& images) const {
    std::ifstream stream(_file, std::ios::binary);
    const std::optional<uint64_t> count = ReadHeader(stream);
    if (!count) return false;
    for (uint64_t i = 0; i < *count; ++i) {
        PictureRecord record;
        if (!stream.read(reinterpret_cast<char*>(&record), sizeof record)) break;
        const bool isSound = record.width > 0 && record.height > 0 && std::max(record.width, record.height) <= Atlas::GetLargestSide() && record.idLength < 1024;
        if (!isSound) break;
        PictureImage& image = images.emplace_back();
        image.frame = record.frame;
        image.inked = record.inked;
        image.border = record.border;
        image.pixelsPerUnit = record.pixelsPerUnit;
        image.width = record.width;
        image.height = record.height;
        image.id.resize(record.idLength);
        image.pixels.resize(size_t(record.width) * record.height);
        stream.read(image.id.data(), record.idLength);
        if (!stream.read(reinterpret_cast<char*>(image.pixels.data()), image.pixels.size() * sizeof(uint32_t))) break;
    }
    if (stream && images.size() == *count) return true;
    images.clear();
    return false;
}

void PictureCache::Write(const std::vector<PictureImage>& images) const {
    if (!HasRoom()) return;
    // Written aside and then moved there, since other threads and programs may be reading or writing the same file.
    std::filesystem::path aside = _file;
    aside += "." + std::to_string(gettid());
    std::ofstream stream(aside, std::ios::binary);
    Header header = MakeHeader();
    header.pictureCount = images.size();
    stream.write(reinterpret_cast<const char*>(&header), sizeof header);
    for (const PictureImage& image : images) {
        const PictureRecord record{image.frame, image.inked, image.border, image.pixelsPerUnit, image.width, image.height, uint32_t(image.id.size())};
        stream.write(reinterpret_cast<const char*>(&record), sizeof record);
        stream.write(image.id.data(), image.id.size());
        stream.write(reinterpret_cast<const char*>(image.pixels.data()), image.pixels.size() * sizeof(uint32_t));
    }
    stream.close();
    std::error_code error;
    if (stream) std::filesystem::rename(aside, _file, error);
    if (stream && !error) return;
    std::filesystem::remove(aside, error);
    Log::Warning("PictureCache::Write :: can't write " + _file.string());
}
