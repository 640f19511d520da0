/*
 * Carries each field of a record to a visitor: operator() picks at compile time, by the field's
 * type, which virtual function gets the value, and calls itself for what lists, optionals and maps
 * hold. Reading and writing share this path, and _isReading decides whether containers are filled
 * or only walked. In the memory form a field other than a record or Ref is first handed over as a
 * block. LeastBytes sends an empty value down the same path with a visitor that only counts, which
 * gives byte readers a measure for the counts they are told.
 */
#pragma once

// The bodies of the templates in Fields.h, which includes this file.

namespace FieldsDetail {

template <class T>
constexpr std::string_view TypeName() {
    // Cuts the type out of the function's signature: where that ends in "[T = Door]", dropping
    // everything through "T = " (4 characters) and then the closing bracket leaves "Door".
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_prefix(text.find("T = ") + 4);
    text.remove_suffix(1);
    return text;
}

template <class T>
struct IsVector : std::false_type {};
template <class T>
struct IsVector<std::vector<T>> : std::true_type {};

template <class T>
struct IsArray : std::false_type {};
template <class T, size_t N>
struct IsArray<std::array<T, N>> : std::true_type {};

template <class T>
struct IsOptional : std::false_type {};
template <class T>
struct IsOptional<std::optional<T>> : std::true_type {};

template <class T>
struct IsMap : std::false_type {};
template <class K, class V>
struct IsMap<OrderedMap<K, V>> : std::true_type {};
template <class K, class V>
struct IsMap<std::map<K, V>> : std::true_type {};

template <class T>
struct IsRef : std::false_type {};
template <class T>
struct IsRef<Ref<T>> : std::true_type {};

template <class T>
struct IsAssetLink : std::false_type {};
template <class T>
struct IsAssetLink<AssetLink<T>> : std::true_type {
    static AssetLinkField Make(AssetLink<T>& link) {
        // A null asset isn't accepted, since the cast of null gives null.
        return {&link.guid, [](const Asset* asset) { return dynamic_cast<const T*>(asset) != nullptr; }, TypeName<T>()};
    }
};

template <class T>
void CopyValue(T& to, const T& from);

// The lambda captures nothing, so it converts to a plain function pointer. T survives only in its
// casts: both addresses passed to it must be those of a T.
template <class T>
FieldBlock Block(T& value) {
    if constexpr (std::is_trivially_copyable_v<T>) {
        return {&value, sizeof(T), nullptr};
    } else {
        return {&value, sizeof(T), [](void* to, const void* from) { CopyValue(*static_cast<T*>(to), *static_cast<const T*>(from)); }};
    }
}

// The field travels as the address of the pointer, so that `set` can change it. T need not derive
// from Asset: `get` then casts across to the Asset part of the same object, which needs a
// polymorphic T.
template <class T>
AssetField MakeAssetField(const T*& pointer) {
    return {
        &pointer,
        [](const void* field) -> const Asset* {
            const T* target = *static_cast<const T* const*>(field);
            if constexpr (std::is_convertible_v<const T*, const Asset*>) return target;
            else return dynamic_cast<const Asset*>(target);
        },
        [](void* field, const Asset* asset) {
            const T* target = nullptr;
            if constexpr (std::is_same_v<T, Asset>) target = asset;
            else target = dynamic_cast<const T*>(asset);
            *static_cast<const T**>(field) = target;
            // An asset of the wrong class has cleared the pointer by now and gives false; a null
            // asset clears it too but counts as success.
            return target != nullptr || asset == nullptr;
        },
        TypeName<T>(),
    };
}

/// Counts the bytes of an empty value.
class LeastByteCounter final : public FieldVisitor {
public:
    LeastByteCounter() : FieldVisitor(EForm::Bytes, false) {}
    size_t count = 0;

private:
    void Visit(std::string_view, bool&) override { count += 1; }
    void Visit(std::string_view, uint8_t&) override { count += 1; }
    void Visit(std::string_view, int16_t&) override { count += 2; }
    void Visit(std::string_view, int32_t&) override { count += 4; }
    void Visit(std::string_view, uint32_t&) override { count += 4; }
    void Visit(std::string_view, int64_t&) override { count += 8; }
    void Visit(std::string_view, float&) override { count += 4; }
    void Visit(std::string_view, double&) override { count += 8; }
    void Visit(std::string_view, std::string&) override { count += 2; }
    void VisitEnum(std::string_view, int64_t&, size_t size, const std::vector<EnumEntry>&) override { count += size; }
    void VisitFloats(std::string_view, float*, size_t floats) override { count += 4 * floats; }
    void VisitRef(std::string_view, const RefField&) override {}
    void VisitAsset(std::string_view, const AssetField&) override {}
    bool BeginRecord(std::string_view) override { return true; }
    void EndRecord() override {}
    // The comma adds first and then returns false, so elements are never visited. This also ends
    // the walk for a record that holds a list of its own type.
    bool BeginList(std::string_view, size_t&, size_t) override { return count += 4, false; }
    void EndList() override {}
    bool BeginMap(std::string_view, size_t&, size_t) override { return count += 4, false; }
    bool MapKey(std::string&) override { return true; }
    bool MapKey(uint32_t&) override { return true; }
    void EndMap() override {}
    bool BeginOptional(std::string_view, bool&) override { return count += 1, false; }
};

}

/// Defined in engine/scene/SceneObject.h, for those who have Ref fields.
template <class T>
RefField MakeRefField(Ref<T>& ref);

template <class T>
size_t LeastBytes() {
    if constexpr (requires { T::LeastByteCount; }) {
        return T::LeastByteCount;
    } else {
        // Counted once per type and then kept; T must be default constructible. A record of a
        // bool, a string and a vector gives 1 + 2 + 4 = 7.
        static const size_t bytes = [] {
            FieldsDetail::LeastByteCounter counter;
            T value{};
            counter("", value);
            return counter.count;
        }();
        return bytes;
    }
}

template <Record T>
void VisitFields(FieldVisitor& fields, T& record) {
    if constexpr (requires { record.ByteFields(fields); }) {
        if (fields.IsBytes()) record.ByteFields(fields);
        else record.Fields(fields);
    } else {
        record.Fields(fields);
    }
}

template <class T>
void FieldVisitor::VisitBegunRecord(T& value) {
    VisitFields(*this, value);
    // Mirrors TryBeginRecord, which skips BeginRecord for bytes; the two must stay in step or a
    // visitor's stack of open records gets out of balance.
    if (!IsBytes()) EndRecord();
    if constexpr (requires { value.OnFieldsRead(); }) {
        // Runs after EndRecord, when nested records have already had their own hooks. The memory
        // form counts as well, whatever _isReading says.
        if (_isReading || _form == EForm::Memory) AfterRecord(&value, [](void* record) { static_cast<T*>(record)->OnFieldsRead(); });
    }
}

template <class Key>
bool FieldVisitor::VisitKey(Key& key) {
    if constexpr (std::is_enum_v<Key>) {
        // Enumeration keys travel as names. When reading, this is the name of the default key and
        // MapKey overwrites it; when writing, the name is turned back into the same value below.
        std::string name(EnumName(key));
        if (!MapKey(name)) return false;
        const std::optional<Key> value = EnumValue<Key>(name);
        // False matters for visitors whose Refuse returns instead of throwing: the caller then
        // skips the entry.
        if (!value) return Refuse(name, "none of the known names"), false;
        key = *value;
        return true;
    } else {
        return MapKey(key);
    }
}

template <class Map>
void FieldVisitor::VisitMap(std::string_view name, Map& map) {
    using Key = std::remove_const_t<typename Map::value_type::first_type>;
    using Value = typename Map::value_type::second_type;
    size_t count = map.size();
    const size_t leastBytes = _isReading && IsBytes() ? 4 + LeastBytes<Value>() : 0;
    if (!BeginMap(name, count, leastBytes)) return;
    if (_isReading) {
        // Entries that the map already has stay, unlike those of a vector, so room is needed for
        // both. std::map has no reserve and passes over this.
        if constexpr (requires { map.reserve(count); }) map.reserve(map.size() + count);
        for (size_t i = 0; i < count; ++i) {
            Key key{};
            if (!VisitKey(key)) {
                // The value of this entry is never visited, so the visitor has to be moved past it
                // by hand.
                SkipEntry();
                continue;
            }
            if constexpr (Record<Value>) {
                // Asked before map[key], so that a value that is no record leaves no empty entry
                // behind. No SkipEntry here: the attempt to begin the record has already taken the
                // element.
                if (!TryBeginRecord("")) continue;
            }
            // An unchanged size after map[key] means that the key was there. Its value is reset
            // first, or fields that the later entry leaves out would keep what the former one had.
            const size_t former = map.size();
            Value& value = map[key];
            // A key that comes twice: the later entry wins, in the place of the first.
            if (map.size() == former) value = Value{};
            if constexpr (Record<Value>) VisitBegunRecord(value);
            else (*this)("", value);
        }
    } else {
        for (auto& [constKey, value] : map) {
            // MapKey takes a reference it may write to, while keys inside a map are const, hence
            // the copy.
            Key key = constKey;
            if (VisitKey(key)) (*this)("", value);
        }
    }
    EndMap();
}

template <class T>
FieldVisitor& FieldVisitor::operator()(std::string_view name, T& value) {
    using namespace FieldsDetail;
    // Lists, optionals and maps go on after their block is handed over, because records and Refs
    // inside them need visits of their own; every other type ends here.
    if constexpr (!Record<T> && !IsRef<T>::value) {
        if (_form == EForm::Memory) {
            VisitBlock(Block(value));
            constexpr bool holdsOthers = IsVector<T>::value || IsArray<T>::value || IsOptional<T>::value || IsMap<T>::value;
            if constexpr (!holdsOthers) return *this;
        }
    }
    if constexpr (std::is_enum_v<T>) {
        int64_t number = static_cast<int64_t>(value);
        VisitEnum(name, number, sizeof(T), EnumEntries<T>());
        if (_isReading) value = static_cast<T>(number);
    } else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, std::string>) {
        // The Visit overloads take non-const references, which allow no conversion: a number type
        // without its own overload, such as uint64_t, doesn't compile.
        Visit(name, value);
    } else if constexpr (std::is_same_v<T, TextKey>) {
        VisitTextKey(name, value);
    } else if constexpr (IsRef<T>::value) {
        VisitRef(name, MakeRefField(value));
    } else if constexpr (std::is_pointer_v<T>) {
        static_assert(std::is_const_v<std::remove_pointer_t<T>>, "Assets are read, never written: make it a pointer to const");
        VisitAsset(name, MakeAssetField(value));
    } else if constexpr (IsAssetLink<T>::value) {
        VisitAssetLink(name, IsAssetLink<T>::Make(value));
    } else if constexpr (TextValue<T>) {
        // Starts empty when reading, so a field that is missing leaves the text empty and the
        // value untouched.
        std::string text = _isReading ? std::string() : value.ToFieldText();
        Visit(name, text);
        if (_isReading && !text.empty() && !value.FromFieldText(text)) {
            Refuse(name, "\"" + text + "\" is no " + std::string(TypeName<T>()));
        }
    } else if constexpr (FloatTuple<T>) {
        VisitFloats(name, &value[0], static_cast<size_t>(T::length()));
    } else if constexpr (IsVector<T>::value) {
        using Element = typename T::value_type;
        size_t count = value.size();
        // LeastBytes is asked only while reading bytes. LeastByteCounter doesn't read, so a type
        // that contains itself can't re-enter the initialization of its own static count.
        const size_t leastBytes = _isReading && IsBytes() ? LeastBytes<Element>() : 0;
        if (BeginList(name, count, leastBytes)) {
            if (_isReading) {
                // Reached only once the list was found and accepted; a missing list keeps the old
                // elements.
                value.clear();
                value.reserve(count);
            }
            for (size_t i = 0; i < count; ++i) {
                if (_isReading) value.emplace_back();
                if constexpr (std::is_same_v<Element, bool>) {
                    // A vector<bool> gives out proxies instead of bool&, so the element goes
                    // through a local and back.
                    bool element = value[i];
                    (*this)("", element);
                    value[i] = element;
                } else {
                    (*this)("", value[i]);
                }
            }
            EndList();
        }
    } else if constexpr (IsArray<T>::value) {
        size_t count = value.size();
        if (BeginList(name, count, 0)) {
            if (count > value.size()) Refuse(name, "more than " + std::to_string(value.size()) + " elements");
            // Where Refuse returns, surplus elements are left unread. A shorter list leaves the
            // remaining elements as they were.
            for (size_t i = 0; i < std::min(count, value.size()); ++i) (*this)("", value[i]);
            EndList();
        }
    } else if constexpr (IsOptional<T>::value) {
        bool hasValue = value.has_value();
        if (BeginOptional(name, hasValue)) {
            // Replaces a present value by a fresh one, so nothing of the old value shows through
            // where fields are missing.
            if (_isReading && hasValue) value.emplace();
            if (_isReading && !hasValue) value.reset();
            if (hasValue) (*this)(name, *value);
            EndOptional();
        }
    } else if constexpr (IsMap<T>::value) {
        VisitMap(name, value);
    } else {
        static_assert(Record<T>, "This type needs a Fields function");
        if (TryBeginRecord(name)) VisitBegunRecord(value);
    }
    return *this;
}
