/*
 * Turns the visits of a record's fields into packet bytes and back. Each method of the writer has
 * its counterpart in the reader, and the two must keep the same widths and order, since the bytes
 * hold no names or types. GoesOn lets a record ask whether a reader still has bytes for fields
 * that were added at its end.
 */
#include "records/values/PacketFields.h"

#include "engine/core/Numbers.h"
#include "records/values/LaterFields.h"

void PacketFieldWriter::VisitEnum(std::string_view, int64_t& value, size_t size, const std::vector<EnumEntry>&) {
    // Only the lowest `size` bytes are stored, lowest first.
    for (size_t i = 0; i < size; ++i) _packet.Write(static_cast<uint8_t>(value >> (8 * i)));
}

void PacketFieldWriter::VisitFloats(std::string_view, float* values, size_t count) {
    for (size_t i = 0; i < count; ++i) _packet.Write(values[i]);
}

void PacketFieldWriter::VisitRef(std::string_view name, const RefField&) { Refuse(name, "references have no bytes"); }
void PacketFieldWriter::VisitAsset(std::string_view name, const AssetField&) { Refuse(name, "assets have no bytes"); }

bool PacketFieldWriter::BeginList(std::string_view, size_t& count, size_t) {
    _packet.Write(static_cast<int32_t>(count));
    return true;
}

bool PacketFieldWriter::BeginMap(std::string_view, size_t& count, size_t) {
    _packet.Write(static_cast<int32_t>(count));
    return true;
}

bool PacketFieldWriter::MapKey(std::string& key) {
    // The byte form knows only uint32 keys, so a text key has to be such a number. What was
    // written before the throw stays in the packet.
    const std::optional<uint32_t> number = ParseNumber<uint32_t>(key);
    if (!number) throw std::invalid_argument("Packet :: the key \"" + key + "\" is no number");
    _packet.Write(*number);
    return true;
}

bool PacketFieldWriter::MapKey(uint32_t& key) {
    _packet.Write(key);
    return true;
}

bool PacketFieldWriter::BeginOptional(std::string_view, bool& hasValue) {
    _packet.Write(hasValue);
    // Without a value the flag is all that is written.
    return hasValue;
}

void PacketFieldReader::VisitEnum(std::string_view, int64_t& value, size_t size, const std::vector<EnumEntry>&) {
    uint64_t bits = 0;
    for (size_t i = 0; i < size; ++i) bits |= uint64_t(_packet.ReadByte()) << (8 * i);
    const int unused = 64 - static_cast<int>(8 * size);
    // Shifting up and back down copies the sign bit into the bytes that weren't stored. A one-byte
    // FF gives bits = 255 and unused = 56, and comes out as -1, not 255.
    value = static_cast<int64_t>(bits << unused) >> unused;
}

void PacketFieldReader::VisitFloats(std::string_view, float* values, size_t count) {
    for (size_t i = 0; i < count; ++i) values[i] = _packet.ReadFloat();
}

void PacketFieldReader::VisitRef(std::string_view name, const RefField&) { Refuse(name, "references have no bytes"); }
void PacketFieldReader::VisitAsset(std::string_view name, const AssetField&) { Refuse(name, "assets have no bytes"); }

bool PacketFieldReader::BeginList(std::string_view, size_t& count, size_t leastBytes) {
    count = _packet.ReadCount(leastBytes);
    return true;
}

bool PacketFieldReader::BeginMap(std::string_view, size_t& count, size_t leastBytes) {
    // A negative count stands for an empty map.
    const int32_t entries = _packet.ReadInt();
    count = entries > 0 ? size_t(entries) : 0;
    // ReadInt has no check of its own for counts, so this one must come before the caller uses the
    // count.
    _packet.CheckCount(count, leastBytes);
    return true;
}

bool PacketFieldReader::MapKey(std::string& key) {
    // The counterpart of the writer's parsing: the number 42 becomes the key "42".
    key = std::to_string(_packet.ReadUInt());
    return true;
}

bool PacketFieldReader::MapKey(uint32_t& key) {
    key = _packet.ReadUInt();
    return true;
}

bool PacketFieldReader::BeginOptional(std::string_view, bool& hasValue) {
    hasValue = _packet.ReadBool();
    return true;
}

bool GoesOn(const FieldVisitor& fields) {
    const auto* reader = dynamic_cast<const PacketFieldReader*>(&fields);
    // For a writer the cast gives null and the answer is true, so later fields are written every
    // time; only a packet reader can run out.
    return !reader || reader->HasBytesLeft();
}
