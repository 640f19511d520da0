#pragma once

#include "engine/core/EnumNames.h"
#include "engine/core/Guid.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/Ref.h"

#include <array>
#include <concepts>
#include <cstdint>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

class Asset;
class Component;
class FieldVisitor;
class SceneObject;

/// Thrown inside a reader when what was handed in can't be read. Whoever was handed it catches this, logs,
/// and gives nothing.
class ReadError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// A record says once what it stores:
///
///     void Fields(FieldVisitor& fields) { fields("isUnlocked", isUnlocked)("level", level); }
///
/// From this come its JSON, its bytes, comparison, and the reading and copying of content. Optional companions:
/// `ByteFields(FieldVisitor&)` where the bytes differ from the list, with `LeastByteCount` where an empty record
/// isn't the shortest, and `OnFieldsRead()`, which runs after the record was read or copied.
template <class T>
concept Record = requires(T& record, FieldVisitor& fields) { record.Fields(fields); };

/// A small value that is stored as one text, such as a colour.
template <class T>
concept TextValue = requires(T& value, const T& constant, std::string_view text) {
    { constant.ToFieldText() } -> std::convertible_to<std::string>;
    { value.FromFieldText(text) } -> std::same_as<bool>;
};

/// A vector of two to four floats.
template <class T>
concept FloatTuple = requires(T& value) {
    requires std::same_as<typename T::value_type, float>;
    { T::length() };
    value[0];
};

/// The key of a text in the tables. The content check looks for every one that a file names.
struct TextKey : std::string {
    using std::string::string;
    using std::string::operator=;
    TextKey(std::string key) : std::string(std::move(key)) {}
};

/// Refers to an asset by its GUID; it is loaded when somebody asks for it. Files give its path.
template <class T>
struct AssetLink {
    Guid guid;

    bool IsSet() const { return !guid.IsEmpty(); }
    bool operator==(const AssetLink&) const = default;
};

/// One field that refers to an object or component of the same prefab, whatever its type.
struct RefField {
    void* ref;
    Component* (*getComponent)(const void* ref);
    SceneObject* (*getObject)(const void* ref);
    /// False when the object has no such component.
    bool (*setFromObject)(void* ref, SceneObject* object);
    bool (*setFromComponent)(void* ref, Component* component);
    std::string_view typeName;
};

/// One field that refers to an asset by its class, which may be abstract.
struct AssetField {
    void* pointer;
    const Asset* (*get)(const void* pointer);
    /// False when the asset is of another class.
    bool (*set)(void* pointer, const Asset* asset);
    std::string_view typeName;
};

/// One field that names an asset without loading it.
struct AssetLinkField {
    Guid* guid;
    bool (*accepts)(const Asset* asset);
    std::string_view typeName;
};

/// A field of any type as a block of memory, for those that copy fields.
struct FieldBlock {
    void* address;
    size_t size;
    /// None where the bytes themselves may be copied.
    void (*copy)(void* to, const void* from);
};

/// Visits the fields of records, one after the other. Readers put values in, writers take them out.
class FieldVisitor {
public:
    /// What the fields are visited for: as names and texts, as bytes, or as blocks of memory to be copied.
    enum class EForm { Text, Bytes, Memory };

    virtual ~FieldVisitor() = default;

    template <class T>
    FieldVisitor& operator()(std::string_view name, T& value);

    /// Values come in from outside; false while they are only looked at.
    bool IsReading() const { return _isReading; }
    bool IsBytes() const { return _form == EForm::Bytes; }

protected:
    FieldVisitor(EForm form, bool isReading) : _form(form), _isReading(isReading) {}

    virtual void Visit(std::string_view name, bool& value) = 0;
    virtual void Visit(std::string_view name, uint8_t& value) = 0;
    virtual void Visit(std::string_view name, int16_t& value) = 0;
    virtual void Visit(std::string_view name, int32_t& value) = 0;
    virtual void Visit(std::string_view name, uint32_t& value) = 0;
    virtual void Visit(std::string_view name, int64_t& value) = 0;
    virtual void Visit(std::string_view name, float& value) = 0;
    virtual void Visit(std::string_view name, double& value) = 0;
    virtual void Visit(std::string_view name, std::string& value) = 0;

    virtual void VisitTextKey(std::string_view name, std::string& key) { Visit(name, key); }
    /// An enumeration: by name in texts, by number in `size` bytes otherwise.
    virtual void VisitEnum(std::string_view name, int64_t& value, size_t size, const std::vector<EnumEntry>& entries) = 0;
    virtual void VisitFloats(std::string_view name, float* values, size_t count) = 0;
    virtual void VisitRef(std::string_view name, const RefField& field) = 0;
    virtual void VisitAsset(std::string_view name, const AssetField& field) = 0;
    virtual void VisitAssetLink(std::string_view name, const AssetLinkField& field) { Refuse(name, "assets are referred to in content only"); }

    /// A nested record. False: it isn't there.
    virtual bool BeginRecord(std::string_view name) = 0;
    virtual void EndRecord() = 0;

    /// A list. `count` is the number of elements, set by readers; `leastBytes` is what one element takes at
    /// least, so that a reader can refuse a count that the rest of its input can't hold.
    virtual bool BeginList(std::string_view name, size_t& count, size_t leastBytes) = 0;
    virtual void EndList() = 0;

    /// A map of keys that are texts or numbers. Before each entry its key is visited through MapKey.
    virtual bool BeginMap(std::string_view name, size_t& count, size_t leastBytes) = 0;
    /// False: this key can't be read, and its entry is skipped.
    virtual bool MapKey(std::string& key) = 0;
    virtual bool MapKey(uint32_t& key) = 0;
    virtual void SkipEntry() {}
    virtual void EndMap() = 0;

    /// A value that may be missing.
    virtual bool BeginOptional(std::string_view name, bool& hasValue) = 0;
    virtual void EndOptional() {}

    /// In the memory form every field that is neither a record nor a Ref comes here first, lists and maps whole;
    /// these are then looked into for what they hold.
    virtual void VisitBlock(const FieldBlock& block) {}

    /// Called after a record with such a hook was visited to be read or copied.
    virtual void AfterRecord(void* record, void (*hook)(void* record)) { hook(record); }

    /// A value that was read but can't be what it should be.
    virtual void Refuse(std::string_view name, const std::string& problem) { throw ReadError(std::string(name) + ": " + problem); }

private:
    /// Nothing marks a record among bytes; elsewhere it may not be there.
    bool TryBeginRecord(std::string_view name) { return IsBytes() || BeginRecord(name); }
    template <class T>
    void VisitBegunRecord(T& value);
    template <class Key>
    bool VisitKey(Key& key);
    template <class Map>
    void VisitMap(std::string_view name, Map& map);

    EForm _form;
    bool _isReading;
};

/// Visits the fields of one record, without a name around them.
template <Record T>
void VisitFields(FieldVisitor& fields, T& record);

/// A copy by the field list, also of records that C++ can't copy because they hold subscriptions:
///
///     auto stats = CloneFields(data.GetBaseStats());
///
/// What the list doesn't name starts anew, and OnFieldsRead runs as after reading.
template <Record T>
T CloneFields(const T& record);

/// The fewest bytes that a value of this type takes.
template <class T>
size_t LeastBytes();

#include "engine/core/FieldsDetail.h"
#include "engine/core/FieldCopier.h"
