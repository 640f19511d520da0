/*
 * Fills records for tests by walking their field list with a visitor that writes random values
 * into what it is shown. MakeRandom begins with an empty T and hands it to the visitor; nested
 * records, lists, maps and optionals are all entered, with sizes drawn here. All draws come from
 * the caller's generator, held by reference, so records made one after the other differ.
 */
#pragma once

#include "engine/core/Fields.h"

#include <random>

/// Fills a record with random values, everything that its list names.
class RandomFields final : public FieldVisitor {
public:
    explicit RandomFields(std::mt19937& random) : FieldVisitor(EForm::Text, true), _random(random) {}

private:
    void Visit(std::string_view, bool& value) override { value = Below(2); }
    void Visit(std::string_view, uint8_t& value) override { value = static_cast<uint8_t>(_random()); }
    void Visit(std::string_view, int16_t& value) override { value = static_cast<int16_t>(_random()); }
    void Visit(std::string_view, int32_t& value) override { value = static_cast<int32_t>(_random()); }
    void Visit(std::string_view, uint32_t& value) override { value = static_cast<uint32_t>(_random()); }
    // Two draws fill the upper and the lower 32 bits, so negative numbers come up too.
    void Visit(std::string_view, int64_t& value) override { value = static_cast<int64_t>(uint64_t(_random()) << 32 | _random()); }
    // Eighths have an exact binary form and a short decimal one: 999 gives 124.875, the largest.
    void Visit(std::string_view, float& value) override { value = static_cast<float>(Below(1000)) / 8.0f; }
    void Visit(std::string_view, double& value) override { value = Below(1000) / 8.0; }
    void Visit(std::string_view, std::string& value) override {
        // Empty, plain, one three-byte UTF-8 character, and characters that JSON has to escape.
        static constexpr std::string_view texts[] = {"", "1.0.3", "2024-02-29 23:59:59", "\xEA\xB0\x80", "\"\\\n"};
        value = texts[Below(std::size(texts))];
    }
    // Needs two entries or more, as Below can't take 0.
    void VisitEnum(std::string_view, int64_t& value, size_t, const std::vector<EnumEntry>& entries) override {
        // The first member stands for none.
        value = entries[1 + Below(entries.size() - 1)].value;
    }
    void VisitFloats(std::string_view, float* values, size_t count) override {
        for (size_t i = 0; i < count; ++i) Visit("", values[i]);
    }
    // References and assets keep what the record began with.
    void VisitRef(std::string_view, const RefField&) override {}
    void VisitAsset(std::string_view, const AssetField&) override {}
    bool BeginRecord(std::string_view) override { return true; }
    void EndRecord() override {}
    // The assignment comes before the comma: count becomes 0 to 3, and the result is true.
    bool BeginList(std::string_view, size_t& count, size_t) override { return count = Below(4), true; }
    void EndList() override {}
    bool BeginMap(std::string_view, size_t& count, size_t) override { return count = Below(4), true; }
    bool MapKey(std::string& key) override { return key = std::to_string(Below(1000)), true; }
    bool MapKey(uint32_t& key) override { return key = Below(2) ? static_cast<uint32_t>(Below(4)) : static_cast<uint32_t>(_random()), true; }
    void EndMap() override {}
    bool BeginOptional(std::string_view, bool& hasValue) override { return hasValue = Below(2), true; }

    // A limit of 0 would divide by zero.
    size_t Below(size_t limit) { return _random() % limit; }

    std::mt19937& _random;
};

/// A record or a single value.
template <class T>
T MakeRandom(std::mt19937& random) {
    T value{};
    RandomFields fields(random);
    fields("", value);
    return value;
}
