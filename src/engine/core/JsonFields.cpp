/*
 * Writes records as JSON and reads them back, as two visitors that the field lists drive. The
 * writer owns a tree and keeps a stack of the values still open in it; whatever it stores gets its
 * spot from Place. The reader keeps a similar stack of levels over a document it doesn't own, and
 * takes values through Find, by name in records and by position in lists and maps. A field that is
 * missing leaves the value as it was, and a problem goes to the report along with its path. Text
 * and Read at the end join both to actual text.
 */
#include "engine/core/JsonFields.h"

#include "engine/core/Numbers.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

using Json = nlohmann::ordered_json;

Json ParseJson(std::string_view text) {
    try {
        return Json::parse(text);
    } catch (const Json::exception& error) {
        // "[json.exception.parse_error.101] parse error at line 2, column 5: …; last read: …". What was read last may be a secret.
        std::string_view problem = error.what();
        // Drops the bracketed tag up to the first space. Without a space, npos + 1 is 0 and
        // nothing is dropped.
        problem.remove_prefix(problem.find(' ') + 1);
        std::string place;
        // "number overflow parsing '1e999'" lacks it.
        if (error.id == 406) {
            const size_t quote = problem.find('\'');
            // Takes the number from between the quotes, here 1e999, and looks for it in the input;
            // the line is one more than the newlines before its first occurrence.
            const std::string_view before = text.substr(0, text.find(problem.substr(quote + 1, problem.size() - quote - 2)));
            place = " at line " + std::to_string(1 + std::count(before.begin(), before.end(), '\n'));
        }
        throw ReadError("is no JSON: " + std::string(problem.substr(0, problem.find("; last read: "))) + place);
    }
}

// ---- writing

JsonFieldWriter::JsonFieldWriter() : FieldVisitor(EForm::Text, false), _result(std::make_unique<Json>(Json::object())) {
    // The root stays at the bottom of the stack, so Place always finds a parent.
    _stack.push_back(_result.get());
}
JsonFieldWriter::~JsonFieldWriter() = default;

Json& JsonFieldWriter::GetResult() { return *_result; }

// Gives the spot for the next value. Lists append and ignore the name; after MapKey the key is
// used up once; otherwise the name decides. Children are added only to the innermost open value,
// so when its storage grows and moves them, no pointer on the stack is affected.
Json& JsonFieldWriter::Place(std::string_view name) {
    Json& parent = *_stack.back();
    if (parent.is_array()) return parent.emplace_back();
    if (_hasKey) {
        _hasKey = false;
        return parent[_key];
    }
    return parent[std::string(name)];
}

void JsonFieldWriter::Visit(std::string_view name, bool& value) { Place(name) = value; }
void JsonFieldWriter::Visit(std::string_view name, uint8_t& value) { Place(name) = value; }
void JsonFieldWriter::Visit(std::string_view name, int16_t& value) { Place(name) = value; }
void JsonFieldWriter::Visit(std::string_view name, int32_t& value) { Place(name) = value; }
void JsonFieldWriter::Visit(std::string_view name, uint32_t& value) { Place(name) = value; }
void JsonFieldWriter::Visit(std::string_view name, int64_t& value) { Place(name) = value; }
void JsonFieldWriter::Visit(std::string_view name, double& value) { Place(name) = value; }
void JsonFieldWriter::Visit(std::string_view name, std::string& value) { Place(name) = value; }

void JsonFieldWriter::Visit(std::string_view name, float& value) {
    // The shortest text that reads back as this float, not the digits of the nearest double.
    char text[32];
    const auto [end, error] = std::to_chars(text, text + sizeof text, value);
    double shortest = value;
    // 0.1f becomes "0.1" and then the double 0.1, where plain widening would print
    // 0.10000000149011612. If the conversion fails, the widened value stays.
    if (error == std::errc()) std::from_chars(text, end, shortest);
    Place(name) = shortest;
}

void JsonFieldWriter::VisitEnum(std::string_view name, int64_t& value, size_t, const std::vector<EnumEntry>& entries) {
    Json& place = Place(name);
    // An exact match comes first, so a combination that has a name of its own is written by that
    // name.
    if (const std::string_view text = EnumNameOf(entries, value); !text.empty()) {
        place = std::string(text);
        return;
    }
    // A set of bits: the names of its members, joined.
    std::string text;
    int64_t rest = value;
    for (const EnumEntry& entry : entries) {
        // A power of two shares no bit with its predecessor: 4 & 3 is 0, but 6 & 5 is 4. Entries
        // that combine several bits are thereby left out.
        const bool isBit = entry.value > 0 && (entry.value & (entry.value - 1)) == 0;
        if (!isBit || !(rest & entry.value)) continue;
        text += (text.empty() ? "" : "|") + std::string(entry.name);
        rest &= ~entry.value;
    }
    // With A = 1 and B = 4, 5 becomes "A|B". If 8 is set too and has no name, the whole value is
    // written as a number, so no bit is lost. Zero without a name becomes an empty text, which the
    // reader takes as 0.
    if (rest == 0) place = text;
    else place = value;
}

void JsonFieldWriter::VisitFloats(std::string_view name, float* values, size_t count) {
    Json& list = Place(name) = Json::array();
    for (size_t i = 0; i < count; ++i) list.push_back(values[i]);
}

// Nothing is placed, so not even the field's name appears.
void JsonFieldWriter::VisitRef(std::string_view, const RefField&) {}
void JsonFieldWriter::VisitAsset(std::string_view, const AssetField&) {}

bool JsonFieldWriter::BeginRecord(std::string_view name) {
    // The assignment yields the stored value itself, so the stack points into the tree and not at
    // a temporary.
    _stack.push_back(&(Place(name) = Json::object()));
    return true;
}
void JsonFieldWriter::EndRecord() { _stack.pop_back(); }

bool JsonFieldWriter::BeginList(std::string_view name, size_t&, size_t) {
    _stack.push_back(&(Place(name) = Json::array()));
    return true;
}
void JsonFieldWriter::EndList() { _stack.pop_back(); }

// A map looks like a record in JSON; only the source of the names differs, which MapKey supplies
// before each value.
bool JsonFieldWriter::BeginMap(std::string_view name, size_t&, size_t) { return BeginRecord(name); }
bool JsonFieldWriter::MapKey(std::string& key) {
    _key = key;
    // Sets the flag and returns true in one go.
    return _hasKey = true;
}
bool JsonFieldWriter::MapKey(uint32_t& key) {
    _key = std::to_string(key);
    return _hasKey = true;
}
void JsonFieldWriter::EndMap() { _stack.pop_back(); }

bool JsonFieldWriter::BeginOptional(std::string_view name, bool& hasValue) {
    // Only a missing value is placed here. If there is one, operator() visits it next under the
    // same name, and that visit places it.
    if (!hasValue) Place(name) = nullptr;
    return hasValue;
}

// ---- reading

// One object, list or map that is being read. In a list or map `at` is the element that is read next.
struct JsonFieldReader::Level {
    // Points into the document, which must outlive the reader.
    const Json* json;
    std::string name;
    // Means something only where isRecord is false.
    Json::const_iterator at;
    bool isRecord = true;
    // Names asked for so far, whether found or not; filled only while unknown fields are refused.
    std::vector<std::string_view> seen;
    // How many elements Find has taken, so the current one is index - 1.
    size_t index = 0;
};

JsonFieldReader::JsonFieldReader(const Json& json, Report report) : FieldVisitor(EForm::Text, true), _report(std::move(report)) {
    _levels.push_back({&json, "", json.end(), true, {}, 0});
}
JsonFieldReader::~JsonFieldReader() = default;

// The ignored names apply to the outermost record only. They are views, so their text must live
// until Finish has run. EndRecord calls Finish for nested records; VisitFields doesn't call
// EndRecord for the outermost one, whose check thus needs a call of its own.
void JsonFieldReader::RefuseUnknownFields(std::vector<std::string_view> ignored) {
    _refusesUnknown = true;
    _ignored = std::move(ignored);
}

// Joins the names of the open levels: "speed" in the third element of "doors" gives
// "doors/2/speed". The root has no name and adds nothing.
std::string JsonFieldReader::GetPlace(std::string_view name) const {
    std::string place;
    for (const Level& level : _levels) {
        if (!level.name.empty()) place += level.name + "/";
    }
    return place + (name.empty() ? GetElementName() : std::string(name));
}

std::string JsonFieldReader::GetElementName() const {
    const Level& level = _levels.back();
    if (level.isRecord || level.index == 0) return {};
    // `at` has already moved past the element being read, so its number or key is the one before.
    return level.json->is_array() ? std::to_string(level.index - 1) : std::prev(level.at).key();
}

void JsonFieldReader::Refuse(std::string_view name, const std::string& problem) { _report(GetPlace(name), problem); }

// In a list or map every call uses up an element, so each value must be looked up exactly once.
// Null stands for a missing value only; a JSON null is returned like any other and left to the
// caller to judge.
const Json* JsonFieldReader::Find(std::string_view name) {
    Level& level = _levels.back();
    if (!level.isRecord) {
        if (level.at == level.json->end()) return nullptr;
        ++level.index;
        return &*level.at++;
    }
    if (_refusesUnknown) level.seen.push_back(name);
    const auto found = level.json->find(std::string(name));
    return found == level.json->end() ? nullptr : &*found;
}

template <class Integer>
void JsonFieldReader::VisitInteger(std::string_view name, Integer& value) {
    const Json* json = Find(name);
    if (!json) return;
    if (json->is_number_integer()) {
        // An unsigned number above the int64_t range would wrap around: 18446744073709551615 would
        // come out as -1 and pass for a small number.
        const bool isHuge = json->is_number_unsigned() && json->get<uint64_t>() > uint64_t(std::numeric_limits<int64_t>::max());
        const int64_t number = json->get<int64_t>();
        if (!isHuge && std::in_range<Integer>(number)) {
            value = static_cast<Integer>(number);
            return;
        }
    } else if (json->is_number_float()) {
        // "1e6" is a whole number too.
        const double number = json->get<double>();
        // The bound comes before the cast, which is undefined for doubles outside int64_t. Below
        // 9e15 doubles still hold every whole number exactly. 1e6 fits an int32_t but is refused
        // for an int16_t, and 2.5 fails the comparison with its floor.
        if (number == std::floor(number) && std::abs(number) < 9e15 && std::in_range<Integer>(static_cast<int64_t>(number))) {
            value = static_cast<Integer>(number);
            return;
        }
    }
    // Both kinds of number arrive here when they don't fit, and the value keeps what it had.
    Refuse(name, json->dump() + " is no whole number of the right size");
}

void JsonFieldReader::Visit(std::string_view name, uint8_t& value) { VisitInteger(name, value); }
void JsonFieldReader::Visit(std::string_view name, int16_t& value) { VisitInteger(name, value); }
void JsonFieldReader::Visit(std::string_view name, int32_t& value) { VisitInteger(name, value); }
void JsonFieldReader::Visit(std::string_view name, uint32_t& value) { VisitInteger(name, value); }
void JsonFieldReader::Visit(std::string_view name, int64_t& value) { VisitInteger(name, value); }

void JsonFieldReader::Visit(std::string_view name, bool& value) {
    const Json* json = Find(name);
    if (!json) return;
    if (json->is_boolean()) value = json->get<bool>();
    else Refuse(name, json->dump() + " is neither true nor false");
}

void JsonFieldReader::Visit(std::string_view name, double& value) {
    const Json* json = Find(name);
    if (!json) return;
    if (json->is_number()) value = json->get<double>();
    else Refuse(name, json->dump() + " is no number");
}

void JsonFieldReader::Visit(std::string_view name, float& value) {
    // Starts from the present value, so that a missing or refused number writes the same float
    // back.
    double number = value;
    Visit(name, number);
    value = static_cast<float>(number);
}

void JsonFieldReader::Visit(std::string_view name, std::string& value) {
    const Json* json = Find(name);
    if (!json) return;
    if (json->is_string()) value = json->get<std::string>();
    else Refuse(name, json->dump() + " is no text");
}

void JsonFieldReader::VisitEnum(std::string_view name, int64_t& value, size_t size, const std::vector<EnumEntry>& entries) {
    const Json* json = Find(name);
    if (!json) return;
    if (json->is_number_integer()) {
        const int64_t number = json->get<int64_t>();
        // One byte gives 256, so -255 to 255 pass: wide enough for signed and unsigned
        // enumerations alike. The number need not belong to a named entry.
        const int64_t limit = size >= 8 ? std::numeric_limits<int64_t>::max() : int64_t{1} << (size * 8);
        if (number > -limit && number < limit) {
            value = number;
            return;
        }
    }
    if (json->is_string()) {
        const std::string text = json->get<std::string>();
        int64_t bits = 0;
        // "A|B" is cut at 0 to 1 and 2 to 3, then `at` is 4 and the loop ends. Because of <=, an
        // empty part after a trailing "|" is looked up too, and refused if no entry has that name.
        for (size_t at = 0; at <= text.size();) {
            const size_t end = std::min(text.find('|', at), text.size());
            const std::optional<int64_t> member = EnumValueOf(entries, std::string_view(text).substr(at, end - at));
            // Only a wholly empty text may lack a name; it counts as no bits, as the writer puts
            // it.
            if (!member && !text.empty()) return Refuse(name, "\"" + text + "\" is none of the known names");
            bits |= member.value_or(0);
            at = end + 1;
        }
        value = bits;
        return;
    }
    Refuse(name, json->dump() + " is no name");
}

void JsonFieldReader::VisitFloats(std::string_view name, float* values, size_t count) {
    const Json* json = Find(name);
    if (!json) return;
    // A vector may leave out its last parts: [1, 2] is a place in the plane.
    if (!json->is_array() || json->size() > count || json->size() < 2) return Refuse(name, json->dump() + " is no list of " + std::to_string(count) + " numbers");
    // Parts that the list leaves out keep their former value.
    for (size_t i = 0; i < json->size(); ++i) {
        if (!(*json)[i].is_number()) return Refuse(name, json->dump() + " is no list of numbers");
        values[i] = (*json)[i].get<float>();
    }
}

void JsonFieldReader::VisitRef(std::string_view name, const RefField&) {
    // A record may have such a field as long as the JSON doesn't name it.
    if (Find(name)) Refuse(name, "references are read in prefabs only");
}
void JsonFieldReader::VisitAsset(std::string_view name, const AssetField&) {
    if (Find(name)) Refuse(name, "assets are referred to in content only");
}

bool JsonFieldReader::BeginRecord(std::string_view name) {
    const Json* json = Find(name);
    if (!json) return false;
    if (!json->is_object()) return Refuse(name, json->dump() + " is no object"), false;
    // The element's name is taken after Find has counted it and before the new level is pushed,
    // while the list is still the innermost level.
    _levels.push_back({json, name.empty() ? GetElementName() : std::string(name), json->end(), true, {}, 0});
    return true;
}

void JsonFieldReader::EndRecord() {
    // Has to come before the pop, since it checks the innermost level.
    Finish();
    _levels.pop_back();
}

void JsonFieldReader::Finish() {
    const Level& level = _levels.back();
    if (!_refusesUnknown || !level.isRecord || !level.json->is_object()) return;
    for (const auto& [key, value] : level.json->items()) {
        const auto isKey = [&key = key](std::string_view name) { return name == key; };
        if (std::any_of(level.seen.begin(), level.seen.end(), isKey)) continue;
        // A size of 1 means the outermost record.
        if (_levels.size() == 1 && std::any_of(_ignored.begin(), _ignored.end(), isKey)) continue;
        Refuse(key, "unknown field");
    }
}

bool JsonFieldReader::BeginList(std::string_view name, size_t& count, size_t) {
    const Json* json = Find(name);
    if (!json) return false;
    if (!json->is_array()) return Refuse(name, json->dump() + " is no list"), false;
    count = json->size();
    // With isRecord false, Find goes through the elements in order from begin().
    _levels.push_back({json, name.empty() ? GetElementName() : std::string(name), json->begin(), false, {}, 0});
    return true;
}
void JsonFieldReader::EndList() { _levels.pop_back(); }

bool JsonFieldReader::BeginMap(std::string_view name, size_t& count, size_t) {
    const Json* json = Find(name);
    if (!json) return false;
    if (!json->is_object()) return Refuse(name, json->dump() + " is no object"), false;
    count = json->size();
    _levels.push_back({json, name.empty() ? GetElementName() : std::string(name), json->begin(), false, {}, 0});
    return true;
}

bool JsonFieldReader::MapKey(std::string& key) {
    // Only looks at the key. The visit of the value moves on through Find, or SkipEntry does where
    // there is no such visit.
    key = _levels.back().at.key();
    return true;
}

bool JsonFieldReader::MapKey(uint32_t& key) {
    const std::string& text = _levels.back().at.key();
    const std::optional<uint32_t> number = ParseNumber<uint32_t>(text);
    // Leading zeros are refused, since "07" and "7" would be the same key; "0" alone passes. `at`
    // still stands on this entry, so its key is passed as the name.
    if (!number || (text.size() > 1 && text[0] == '0')) return Refuse(text, "the key is no number"), false;
    key = *number;
    return true;
}
void JsonFieldReader::SkipEntry() { ++_levels.back().at; }
void JsonFieldReader::EndMap() { _levels.pop_back(); }

// Looks without taking, because operator() visits a present value next under the same name and
// Find takes it then. A missing field returns false and the optional stays as it is; a null
// returns true without a value, which clears it.
bool JsonFieldReader::BeginOptional(std::string_view name, bool& hasValue) {
    const Level& level = _levels.back();
    const Json* json = nullptr;
    if (!level.isRecord) {
        json = level.at == level.json->end() ? nullptr : &*level.at;
    } else if (const auto found = level.json->find(std::string(name)); found != level.json->end()) {
        json = &*found;
    }
    if (!json) {
        // Find would have noted the name; here it is done by hand.
        if (_refusesUnknown && level.isRecord) _levels.back().seen.push_back(name);
        return false;
    }
    hasValue = !json->is_null();
    // No visit follows a null, so it is taken here; otherwise a list would stay on it.
    if (!hasValue) Find(name);
    return true;
}

// ---- texts

namespace JsonFieldsDetail {

std::string Text(JsonFieldWriter& writer, int indent) {
    // With `replace`, bytes that are no valid UTF-8 become the replacement character, where the
    // default would throw.
    return writer.GetResult().dump(indent, ' ', false, Json::error_handler_t::replace);
}

void Read(std::string_view text, JsonFieldReader::Report report, const std::function<void(FieldVisitor&)>& visit) {
    const Json json = ParseJson(text);
    if (!json.is_object()) throw ReadError("FromJson :: the text is no JSON object");
    // Without a report the first problem ends the reading; with one that returns, reading goes on
    // and can report several.
    if (!report) report = [](const std::string& place, const std::string& problem) { throw ReadError(place + ": " + problem); };
    // The reader only refers to `json`, which is declared before it and so outlives it.
    JsonFieldReader reader(json, std::move(report));
    visit(reader);
}

}
