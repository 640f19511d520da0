/*
 * Writes the whole state into a JSON tree on each call and walks down it by the dotted names, so a
 * path can reach just what the field visitor writes.
 */
#include "startup/driver/StateValue.h"

#include "engine/assets/Assets.h"
#include "engine/core/JsonFields.h"

#include <nlohmann/json.hpp>

// Only a name with a slash is looked up as an asset; one that isn't found stays as it is.
static std::string GetKey(const std::string& name) {
    const Assets::Entry* data = name.find('/') == std::string::npos ? nullptr : Assets::Get().Find(name);
    return data ? std::to_string(data->guid.GetShortId()) : name;
}

std::optional<std::string> FindStateValue(const NewModels::VT_GameState& state, std::string_view path) {
    JsonFieldWriter writer;
    VisitFields(writer, const_cast<NewModels::VT_GameState&>(state));
    const nlohmann::ordered_json* value = &writer.GetResult();
    while (!path.empty()) {
        const size_t end = std::min(path.find('.'), path.size());
        const std::string key = GetKey(std::string(path.substr(0, end)));
        // After the last name nothing is left, which ends the loop.
        path.remove_prefix(std::min(end + 1, path.size()));
        if (value->is_array()) {
            // At most nine digits, so that stoul can't overflow and throw.
            const bool isIndex = !key.empty() && key.size() < 10 && key.find_first_not_of("0123456789") == std::string::npos;
            if (!isIndex || std::stoul(key) >= value->size()) return std::nullopt;
            value = &(*value)[std::stoul(key)];
        } else {
            if (!value->is_object() || !value->contains(key)) return std::nullopt;
            value = &(*value)[key];
        }
    }
    return value->is_string() ? value->get<std::string>() : value->dump();
}
