#pragma once

#include "records/values/PacketFields.h"

#include <memory>

/// The new value of a changed field: a scalar or a whole record of the state. Its short class name travels before
/// its bytes, so that the receiver knows what to read.
class IReplicaFieldValue {
public:
    virtual ~IReplicaFieldValue() = default;

    virtual std::string_view GetShortClassName() const = 0;
    virtual void ReadPacket(Packet& packet) = 0;
    virtual void WritePacket(Packet& packet) const = 0;
};

/// The field has no value any more.
struct NoValue {
    static constexpr std::string_view ClassNameShort = "Nfv";
    void Fields(FieldVisitor&) {}
};

/// The map is empty now.
struct EmptyMap {
    static constexpr std::string_view ClassNameShort = "Dcfv";
    void Fields(FieldVisitor&) {}
};

template <class T>
inline constexpr std::string_view ShortClassName = T::ClassNameShort;
template <>
inline constexpr std::string_view ShortClassName<uint8_t> = "Btfv";
template <>
inline constexpr std::string_view ShortClassName<bool> = "Bfv";
template <>
inline constexpr std::string_view ShortClassName<int32_t> = "Ifv";
template <>
inline constexpr std::string_view ShortClassName<uint32_t> = "Uifv";
template <>
inline constexpr std::string_view ShortClassName<int64_t> = "Lfv";
template <>
inline constexpr std::string_view ShortClassName<float> = "Ffv";
template <>
inline constexpr std::string_view ShortClassName<double> = "Dfv";
template <>
inline constexpr std::string_view ShortClassName<std::string> = "Sfv";

template <class T>
class FieldValue final : public IReplicaFieldValue {
public:
    FieldValue() = default;
    explicit FieldValue(T value) : Value(std::move(value)) {}

    T Value{};

    std::string_view GetShortClassName() const override { return ShortClassName<T>; }
    void ReadPacket(Packet& packet) override {
        PacketFieldReader reader(packet);
        reader("", Value);
    }
    void WritePacket(Packet& packet) const override {
        PacketFieldWriter writer(packet);
        // A writer only looks at the fields.
        writer("", const_cast<T&>(Value));
    }
};

using ByteFieldValue = FieldValue<uint8_t>;
using BoolFieldValue = FieldValue<bool>;
using IntFieldValue = FieldValue<int32_t>;
using UIntFieldValue = FieldValue<uint32_t>;
using LongFieldValue = FieldValue<int64_t>;
using FloatFieldValue = FieldValue<float>;
using DoubleFieldValue = FieldValue<double>;
using StringFieldValue = FieldValue<std::string>;
using NullFieldValue = FieldValue<NoValue>;
using DictionaryFieldValue = FieldValue<EmptyMap>;

/// An empty value of the class with this short name; none for a name that no class has.
std::unique_ptr<IReplicaFieldValue> NewFieldValue(std::string_view shortClassName);
