/*
 * Copies a value by the simplest means its type allows. CopyValue assigns what is plain, goes into
 * containers element by element, and calls itself until it meets a record that isn't plain. For
 * that one a FieldCopier visits the fields of the source and writes each at the same offset in the
 * target. CloneFields is the way in for a whole record.
 */
#pragma once

// How Fields.h, which includes this file, copies values that C++ can't.

namespace FieldsDetail {

/// Whether C++ copies a value as a list of fields would. Records say what they store, and may hold what can't be copied.
template <class T>
struct IsPlain : std::bool_constant<!Record<T> || std::is_trivially_copyable_v<T>> {};
// A container is as plain as what it holds: a vector of int is assigned at once, one of records
// that aren't trivially copyable goes element by element.
template <class T>
struct IsPlain<std::vector<T>> : IsPlain<T> {};
template <class T, size_t N>
struct IsPlain<std::array<T, N>> : IsPlain<T> {};
template <class T>
struct IsPlain<std::optional<T>> : IsPlain<T> {};
// Only the value counts, since CopyValue copies the keys in either case.
template <class K, class V>
struct IsPlain<OrderedMap<K, V>> : IsPlain<V> {};
template <class K, class V>
struct IsPlain<std::map<K, V>> : IsPlain<V> {};

/// Visits a record and copies each of its fields to the same place in another one.
class FieldCopier final : public FieldVisitor {
public:
    // Both must point to whole objects of the same type, with size bytes each, as offsets in one
    // are used in the other.
    FieldCopier(void* to, const void* from, size_t size)
        : FieldVisitor(EForm::Memory, false), _to(static_cast<char*>(to)), _from(static_cast<const char*>(from)), _size(size) {}

private:
    void VisitBlock(const FieldBlock& block) override;
    void VisitRef(std::string_view, const RefField& field) override;
    // The visited record is the source; Find turns its address into that of the copy, so the hook
    // works on the copy.
    void AfterRecord(void* record, void (*hook)(void* record)) override { hook(Find(record)); }
    char* Find(const void* field) const;

    // Blocks are copied whole.
    bool BeginRecord(std::string_view) override { return true; }
    void EndRecord() override {}
    bool BeginList(std::string_view, size_t&, size_t) override { return false; }
    void EndList() override {}
    bool BeginMap(std::string_view, size_t&, size_t) override { return false; }
    bool MapKey(std::string&) override { return false; }
    bool MapKey(uint32_t&) override { return false; }
    void EndMap() override {}
    bool BeginOptional(std::string_view, bool&) override { return false; }
    void Visit(std::string_view, bool&) override {}
    void Visit(std::string_view, uint8_t&) override {}
    void Visit(std::string_view, int16_t&) override {}
    void Visit(std::string_view, int32_t&) override {}
    void Visit(std::string_view, uint32_t&) override {}
    void Visit(std::string_view, int64_t&) override {}
    void Visit(std::string_view, float&) override {}
    void Visit(std::string_view, double&) override {}
    void Visit(std::string_view, std::string&) override {}
    void VisitEnum(std::string_view, int64_t&, size_t, const std::vector<EnumEntry>&) override {}
    void VisitFloats(std::string_view, float*, size_t) override {}
    void VisitAsset(std::string_view, const AssetField&) override {}

    char* _to;
    const char* _from;
    size_t _size;
};

template <class T>
void CopyValue(T& to, const T& from) {
    if constexpr (IsPlain<T>::value) {
        to = from;
    } else if constexpr (IsVector<T>::value) {
        // Emptied first, so that nothing the target held before remains.
        to.clear();
        to.reserve(from.size());
        // Each element is first made by its default constructor, then filled.
        for (const auto& element : from) CopyValue(to.emplace_back(), element);
    } else if constexpr (IsArray<T>::value) {
        for (size_t i = 0; i < from.size(); ++i) CopyValue(to[i], from[i]);
    } else if constexpr (IsOptional<T>::value) {
        to.reset();
        // An empty source leaves the target empty.
        if (from) CopyValue(to.emplace(), *from);
    } else if constexpr (IsMap<T>::value) {
        to = T{};
        // The key creates a default value in the target, which is then filled in place.
        for (const auto& [key, value] : from) CopyValue(to[key], value);
    } else {
        // Copying only looks at the original.
        T& original = const_cast<T&>(from);
        FieldCopier copier(&to, &from, sizeof(T));
        VisitFields(copier, original);
        // Comes after the visit, when the copy has its fields.
        if constexpr (requires { to.OnFieldsRead(); }) to.OnFieldsRead();
    }
}

}

template <Record T>
T CloneFields(const T& record) {
    // In a record that isn't plain, members that its fields don't cover keep what the default
    // constructor gave them, unless OnFieldsRead sets them. A plain one is assigned whole.
    T copy;
    FieldsDetail::CopyValue(copy, record);
    return copy;
}
