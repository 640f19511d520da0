/*
 * Carries records to and from the bytes of a Packet through two field visitors, one for each
 * direction. WritePacket and ReadPacket make the visitor, and VisitFields then leads it through
 * the record's own list of fields. That list is the whole format: position alone tells which field
 * some bytes belong to. The writer appends at the end of the buffer while the reader moves the
 * packet's read position, so several records can follow each other in one packet.
 */
#pragma once

#include "engine/core/Fields.h"
#include "records/values/Packet.h"

/// Writes a record's fields into a packet, in the order of its list and without names. Lists are an int32
/// count and their elements; maps are an int32 count and pairs of a uint32 key and the value.
class PacketFieldWriter final : public FieldVisitor {
public:
    // The visitor keeps a reference, so the packet has to outlive it.
    explicit PacketFieldWriter(Packet& packet) : FieldVisitor(EForm::Bytes, false), _packet(packet) {}

private:
    // The type of the field decides the width: an int16_t takes two bytes, an int32_t four.
    // Changing a field's type therefore changes the format just as moving the field does.
    void Visit(std::string_view, bool& value) override { _packet.Write(value); }
    void Visit(std::string_view, uint8_t& value) override { _packet.Write(value); }
    void Visit(std::string_view, int16_t& value) override { _packet.Write(value); }
    void Visit(std::string_view, int32_t& value) override { _packet.Write(value); }
    void Visit(std::string_view, uint32_t& value) override { _packet.Write(value); }
    void Visit(std::string_view, int64_t& value) override { _packet.Write(value); }
    void Visit(std::string_view, float& value) override { _packet.Write(value); }
    void Visit(std::string_view, double& value) override { _packet.Write(value); }
    // Throws std::length_error when the text has more than 32767 bytes.
    void Visit(std::string_view, std::string& value) override { _packet.Write(std::string_view(value)); }
    void VisitEnum(std::string_view name, int64_t& value, size_t size, const std::vector<EnumEntry>& entries) override;
    void VisitFloats(std::string_view name, float* values, size_t count) override;
    void VisitRef(std::string_view name, const RefField& field) override;
    void VisitAsset(std::string_view name, const AssetField& field) override;
    // Records leave no mark in the bytes, neither a length nor an end, so a reader can't skip one
    // whose fields it doesn't know.
    bool BeginRecord(std::string_view) override { return true; }
    void EndRecord() override {}
    // The writer has no use for leastBytes; the reader checks the stored count with it.
    bool BeginList(std::string_view name, size_t& count, size_t leastBytes) override;
    void EndList() override {}
    bool BeginMap(std::string_view name, size_t& count, size_t leastBytes) override;
    bool MapKey(std::string& key) override;
    bool MapKey(uint32_t& key) override;
    void EndMap() override {}
    bool BeginOptional(std::string_view name, bool& hasValue) override;

    Packet& _packet;
};

/// Reads what PacketFieldWriter wrote. Throws ReadError where the bytes can't be what they should be.
class PacketFieldReader final : public FieldVisitor {
public:
    explicit PacketFieldReader(Packet& packet) : FieldVisitor(EForm::Bytes, true), _packet(packet) {}

    // This looks at the whole packet, not at one record. If another record follows, its bytes
    // count as left too, which is why fields that depend on GoesOn belong at the very end of what
    // is stored.
    bool HasBytesLeft() const { return _packet.GetBytesLeft() > 0; }

private:
    // Any byte but 0 is read as true.
    void Visit(std::string_view, bool& value) override { value = _packet.ReadBool(); }
    void Visit(std::string_view, uint8_t& value) override { value = _packet.ReadByte(); }
    void Visit(std::string_view, int16_t& value) override { value = _packet.ReadShort(); }
    void Visit(std::string_view, int32_t& value) override { value = _packet.ReadInt(); }
    void Visit(std::string_view, uint32_t& value) override { value = _packet.ReadUInt(); }
    void Visit(std::string_view, int64_t& value) override { value = _packet.ReadLong(); }
    void Visit(std::string_view, float& value) override { value = _packet.ReadFloat(); }
    void Visit(std::string_view, double& value) override { value = _packet.ReadDouble(); }
    // A text with broken UTF-8 comes back repaired, so it can differ from the stored bytes.
    void Visit(std::string_view, std::string& value) override { value = _packet.ReadString(); }
    void VisitEnum(std::string_view name, int64_t& value, size_t size, const std::vector<EnumEntry>& entries) override;
    void VisitFloats(std::string_view name, float* values, size_t count) override;
    void VisitRef(std::string_view name, const RefField& field) override;
    void VisitAsset(std::string_view name, const AssetField& field) override;
    bool BeginRecord(std::string_view) override { return true; }
    void EndRecord() override {}
    bool BeginList(std::string_view name, size_t& count, size_t leastBytes) override;
    void EndList() override {}
    bool BeginMap(std::string_view name, size_t& count, size_t leastBytes) override;
    bool MapKey(std::string& key) override;
    bool MapKey(uint32_t& key) override;
    void EndMap() override {}
    bool BeginOptional(std::string_view name, bool& hasValue) override;

    Packet& _packet;
};

/// Appends the record's bytes.
template <Record T>
void WritePacket(Packet& packet, const T& record) {
    PacketFieldWriter writer(packet);
    // A writer only looks at the fields.
    VisitFields(writer, const_cast<T&>(record));
}

/// Reads the record's bytes at the packet's position.
template <Record T>
void ReadPacket(Packet& packet, T& record) {
    PacketFieldReader reader(packet);
    VisitFields(reader, record);
    // The hook runs once the fields are in, for types that have one; SerializableDictionary builds
    // its map there. When a read throws, the hook is skipped and the record may be left partly
    // filled.
    if constexpr (requires { record.OnFieldsRead(); }) record.OnFieldsRead();
}
