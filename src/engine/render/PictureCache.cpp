/*
 * Stores drawn pictures in a file as a header, then for each picture a record of fixed size, its
 * id and its packed pixels. The header holds the size and time of the source, and ReadHeader
 * accepts the file only while they still match. Read gives all pictures or none, so a damaged file
 * counts as a missing one. Write fills a file aside and renames it, so that a half-written one
 * isn't found under the real name.
 */
#include "engine/render/PictureCache.h"

#include "engine/core/Log.h"
#include "engine/render/Atlas.h"

#include <unistd.h>

#include <algorithm>
#include <cstddef>
#include <cstring>
#include <fstream>
#include <utility>

static constexpr uintmax_t LeastRoom = 200'000'000;

/// What a file must begin with to be of use: its kind, and the source that it was made from.
struct PictureCache::Header {
    // ReadHeader compares these fields as raw bytes, so their order and sizes must leave no
    // padding between them. The version has to go up when the records or the packing change, or
    // else older files would be read in the new way.
    uint32_t kind = 0x31434950;
    uint32_t version = 2;
    uint64_t sourceSize = 0;
    int64_t sourceTime = 0;
    uint64_t pictureCount = 0;
};

/// The part of a picture that has a fixed size; its id and its packed pixels follow.
struct PictureRecord {
    // Written and read as raw bytes: whatever changes PictureMeasures changes the file as well,
    // and it must stay free of pointers.
    PictureMeasures measures;
    uint32_t idLength;
    uint32_t packedLength;
};

/// With a count: so many equal pixels follow, which stand there once. Without it, so many different ones.
static constexpr uint32_t Equal = 0x80000000;

/// Drawn pictures are mostly plain areas: this makes their files a quarter as large, and reading them takes no longer.
static std::vector<uint32_t> Pack(const std::vector<uint32_t>& pixels) {
    constexpr std::ptrdiff_t FewestEqual = 16;
    std::vector<uint32_t> packed;
    // The start of the pixels that still wait to be written as different. Runs shorter than 16
    // just join them. 3 different pixels and then 20 equal ones become a count of 3, the 3 pixels,
    // Equal | 20 and one pixel: 6 numbers instead of 23.
    auto different = pixels.begin();
    const auto packDifferent = [&](auto end) {
        if (different == end) return;
        packed.push_back(uint32_t(end - different));
        packed.insert(packed.end(), different, end);
    };
    for (auto pixel = pixels.begin(); pixel != pixels.end();) {
        const auto next = std::find_if(pixel, pixels.end(), [&](uint32_t other) { return other != *pixel; });
        if (next - pixel >= FewestEqual) {
            packDifferent(pixel);
            packed.push_back(Equal | uint32_t(next - pixel));
            packed.push_back(*pixel);
            different = next;
        }
        pixel = next;
    }
    packDifferent(pixels.end());
    return packed;
}

/// False where they aren't exactly so many.
static bool Unpack(const std::vector<uint32_t>& packed, size_t pixelCount, std::vector<uint32_t>& pixels) {
    pixels.reserve(pixelCount);
    for (auto from = packed.begin(); from != packed.end();) {
        const bool isEqual = *from & Equal;
        const size_t count = *from++ & ~Equal;
        // Checked before anything is copied: the count must fit into what is still wanted and into
        // what is still packed. As `pixels` thus can't outgrow `pixelCount`, the subtraction
        // doesn't wrap around.
        if (count > pixelCount - pixels.size() || (isEqual ? 1 : count) > size_t(packed.end() - from)) return false;
        if (isEqual) {
            pixels.insert(pixels.end(), count, *from++);
        } else {
            pixels.insert(pixels.end(), from, from + std::ptrdiff_t(count));
            from += std::ptrdiff_t(count);
        }
    }
    return pixels.size() == pixelCount;
}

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
    // The count can't be known beforehand, so it is taken from the file and only the other fields
    // are really compared. Afterwards the stream stands at the first record, where Read goes on.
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
    // The directory is made first, since the space can only be asked for a path that exists.
    std::filesystem::create_directories(_file.parent_path(), error);
    const std::filesystem::space_info room = std::filesystem::space(_file.parent_path(), error);
    // Where the room can't be found out, it counts as enough. Write then tries, and logs a failure
    // itself.
    return error || room.available >= LeastRoom;
}

bool PictureCache::Read(std::vector<PictureImage>& images) const {
    std::ifstream stream(_file, std::ios::binary);
    const std::optional<uint64_t> count = ReadHeader(stream);
    if (!count) return false;
    uint64_t soundCount = 0;
    std::vector<uint32_t> packed;
    for (uint64_t i = 0; i < *count; ++i) {
        PictureRecord record;
        if (!stream.read(reinterpret_cast<char*>(&record), sizeof record)) break;
        const auto [shorter, longer] = std::minmax(record.measures.width, record.measures.height);
        const bool isSound = shorter > 0 && longer <= Atlas::GetLargestSide() && record.idLength < 1024;
        const size_t pixelCount = isSound ? size_t(shorter) * longer : 0;
        // Pack adds a count to each stretch of different pixels, but runs between them save far
        // more, so n pixels make at most n + 1 numbers. Twice as many thus fits even a single
        // pixel, which takes two.
        if (!isSound || record.packedLength > pixelCount * 2) break;
        PictureImage& image = images.emplace_back(PictureImage{record.measures, {}, {}});
        image.id.resize(record.idLength);
        packed.resize(record.packedLength);
        stream.read(image.id.data(), record.idLength);
        // This also notices a failed read of the id, because a stream that has failed stays so.
        if (!stream.read(reinterpret_cast<char*>(packed.data()), packed.size() * sizeof(uint32_t)) || !Unpack(packed, pixelCount, image.pixels)) break;
        ++soundCount;
    }
    if (soundCount == *count) return true;
    images.clear();
    return false;
}

void PictureCache::Write(const std::vector<PictureImage>& images) const {
    if (!HasRoom()) return;
    // Written aside and then moved there, since other threads and programs may be reading or writing the same file.
    std::filesystem::path aside = _file;
    // The thread's number keeps two writers from sharing one file. It lies in the same directory,
    // so that the rename needn't cross file systems.
    aside += "." + std::to_string(gettid());
    std::ofstream stream(aside, std::ios::binary);
    Header header = MakeHeader();
    header.pictureCount = images.size();
    stream.write(reinterpret_cast<const char*>(&header), sizeof header);
    for (const PictureImage& image : images) {
        const std::vector<uint32_t> packed = Pack(image.pixels);
        // Only the measures of `image` are copied here, without its id and pixels.
        const PictureRecord record{image, uint32_t(image.id.size()), uint32_t(packed.size())};
        stream.write(reinterpret_cast<const char*>(&record), sizeof record);
        stream.write(image.id.data(), image.id.size());
        stream.write(reinterpret_cast<const char*>(packed.data()), packed.size() * sizeof(uint32_t));
    }
    // Closed before the stream is asked, because the last buffered bytes are written only now and
    // may fail.
    stream.close();
    std::error_code error;
    if (stream) std::filesystem::rename(aside, _file, error);
    if (stream && !error) return;
    std::filesystem::remove(aside, error);
    Log::Warning("PictureCache::Write :: can't write " + _file.string());
}
