#pragma once

#include "engine/core/Fields.h"

#include <nlohmann/json_fwd.hpp>

#include <functional>
#include <memory>

/// Reads any JSON text; throws ReadError with the line and column where it is none.
nlohmann::ordered_json ParseJson(std::string_view text);

/// Writes a record's fields into a JSON object.
class JsonFieldWriter : public FieldVisitor {
public:
    JsonFieldWriter();
    ~JsonFieldWriter() override;

    nlohmann::ordered_json& GetResult();

protected:
    void VisitRef(std::string_view name, const RefField& field) override;
    void VisitAsset(std::string_view name, const AssetField& field) override;

private:
    void Visit(std::string_view name, bool& value) override;
    void Visit(std::string_view name, uint8_t& value) override;
    void Visit(std::string_view name, int16_t& value) override;
    void Visit(std::string_view name, int32_t& value) override;
    void Visit(std::string_view name, uint32_t& value) override;
    void Visit(std::string_view name, int64_t& value) override;
    void Visit(std::string_view name, float& value) override;
    void Visit(std::string_view name, double& value) override;
    void Visit(std::string_view name, std::string& value) override;
    void VisitEnum(std::string_view name, int64_t& value, size_t size, const std::vector<EnumEntry>& entries) override;
    void VisitFloats(std::string_view name, float* values, size_t count) override;
    bool BeginRecord(std::string_view name) override;
    void EndRecord() override;
    bool BeginList(std::string_view name, size_t& count, size_t leastBytes) override;
    void EndList() override;
    bool BeginMap(std::string_view name, size_t& count, size_t leastBytes) override;
    bool MapKey(std::string& key) override;
    bool MapKey(uint32_t& key) override;
    void EndMap() override;
    bool BeginOptional(std::string_view name, bool& hasValue) override;

    nlohmann::ordered_json& Place(std::string_view name);

    std::unique_ptr<nlohmann::ordered_json> _result;
    std::vector<nlohmann::ordered_json*> _stack;
    std::string _key;
    bool _hasKey = false;
};

/// Reads a record's fields from a JSON object. What the object leaves out keeps its value.
///
/// Every problem goes to `report` with its place ("stats/3/level"). Readers of saved data throw there or skip
/// what can't be read; the content loader collects all of them.
class JsonFieldReader : public FieldVisitor {
public:
    using Report = std::function<void(const std::string& place, const std::string& problem)>;

    JsonFieldReader(const nlohmann::ordered_json& json, Report report);
    ~JsonFieldReader() override;

    /// Fields of the object that no list names are problems too; `ignored` are those that somebody else reads.
    void RefuseUnknownFields(std::vector<std::string_view> ignored = {});
    /// After the whole record was visited.
    void Finish();

protected:
    void VisitRef(std::string_view name, const RefField& field) override;
    void VisitAsset(std::string_view name, const AssetField& field) override;

    /// The value of this field, or none when the file leaves it out.
    const nlohmann::ordered_json* Find(std::string_view name);
    void Refuse(std::string_view name, const std::string& problem) override;
    /// "stats/3/level"
    std::string GetPlace(std::string_view name) const;

private:
    struct Level;

    void Visit(std::string_view name, bool& value) override;
    void Visit(std::string_view name, uint8_t& value) override;
    void Visit(std::string_view name, int16_t& value) override;
    void Visit(std::string_view name, int32_t& value) override;
    void Visit(std::string_view name, uint32_t& value) override;
    void Visit(std::string_view name, int64_t& value) override;
    void Visit(std::string_view name, float& value) override;
    void Visit(std::string_view name, double& value) override;
    void Visit(std::string_view name, std::string& value) override;
    void VisitEnum(std::string_view name, int64_t& value, size_t size, const std::vector<EnumEntry>& entries) override;
    void VisitFloats(std::string_view name, float* values, size_t count) override;
    bool BeginRecord(std::string_view name) override;
    void EndRecord() override;
    bool BeginList(std::string_view name, size_t& count, size_t leastBytes) override;
    void EndList() override;
    bool BeginMap(std::string_view name, size_t& count, size_t leastBytes) override;
    bool MapKey(std::string& key) override;
    bool MapKey(uint32_t& key) override;
    void SkipEntry() override;
    void EndMap() override;
    bool BeginOptional(std::string_view name, bool& hasValue) override;

    template <class Integer>
    void VisitInteger(std::string_view name, Integer& value);

    std::string GetElementName() const;

    Report _report;
    std::vector<Level> _levels;
    std::vector<std::string_view> _ignored;
    bool _refusesUnknown = false;
};

/// A record as JSON text.
template <Record T>
std::string ToJson(const T& record, int indent = -1);

/// Reads a record from JSON text; throws ReadError for what is no JSON object. A field of a wrong kind throws
/// likewise, unless there is a `report`: after that the field keeps its value and the rest is read.
template <Record T>
void FromJson(std::string_view text, T& record, JsonFieldReader::Report report = nullptr);

/// Records are equal when all their fields are.
template <Record T>
bool SameFields(const T& a, const T& b) {
    return ToJson(a) == ToJson(b);
}

namespace JsonFieldsDetail {
std::string Text(JsonFieldWriter& writer, int indent);
void Read(std::string_view text, JsonFieldReader::Report report, const std::function<void(FieldVisitor&)>& visit);
}

template <Record T>
std::string ToJson(const T& record, int indent) {
    JsonFieldWriter writer;
    // A writer only looks at the fields.
    VisitFields(writer, const_cast<T&>(record));
    return JsonFieldsDetail::Text(writer, indent);
}

template <Record T>
void FromJson(std::string_view text, T& record, JsonFieldReader::Report report) {
    JsonFieldsDetail::Read(text, std::move(report), [&](FieldVisitor& reader) { VisitFields(reader, record); });
    if constexpr (requires { record.OnFieldsRead(); }) record.OnFieldsRead();
}
