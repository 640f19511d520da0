/*
 * Turns the JSON of one asset or component into field values that refer to other things. Each
 * Visit method looks its field up by name, resolves the text to an object, an asset or a guid, and
 * passes the result to the field. A field that the file leaves out keeps its value. A failed
 * lookup goes through Refuse to Assets::Report, and the next field is read as usual. On the way,
 * text keys, links and paths that were not found are gathered in lists of Assets.
 */
#include "engine/assets/ContentReader.h"

#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"

#include <nlohmann/json.hpp>

using Json = nlohmann::ordered_json;

ContentReader::ContentReader(Assets& assets, std::string file, std::string place, const Json& json, SceneObject* object)
    : JsonFieldReader(json, [&assets, file, place](const std::string& inner, const std::string& problem) {
          // The lambda needs its own copies of file and place: the base is built first, and the
          // members below then move the parameters away. With place "Body/Mover", a problem at
          // "speed" is reported at "Body/Mover/speed".
          assets.Report(file, place.empty() ? inner : place + "/" + inner, problem);
      }),
      _assets(assets), _file(std::move(file)), _place(std::move(place)), _object(object) {
    // PrefabReader takes "class" and "enabled" from the same JSON, so they must not count as
    // unknown here.
    RefuseUnknownFields({"class", "guid", "enabled"});
}

// "Body/Hand" is looked for below the object itself, then below each object above it, so that an author can name
// a neighbour as readily as a part.
static SceneObject* FindNear(SceneObject& from, std::string_view path) {
    // "/Body/Hand" starts at the root of the tree, wherever the object stands.
    if (path.starts_with('/')) return from.GetRoot().FindPath(path.substr(1));
    // A leading dot ties the path to this object, without the climb below.
    if (path.starts_with('.')) return from.FindPath(path);
    // The nearest match wins, since the climb stops at the first object below which the path is
    // found.
    for (SceneObject* object = &from; object; object = object->GetParent()) {
        if (SceneObject* found = object->FindPath(path)) return found;
    }
    return nullptr;
}

std::string ContentReader::GetPlaceInFile(std::string_view name) const { return _place.empty() ? GetPlace(name) : _place + "/" + GetPlace(name); }

void ContentReader::VisitTextKey(std::string_view name, std::string& key) {
    JsonFieldReader::VisitTextKey(name, key);
    // Runs after the base has read the field, so that the list receives the key that really stands
    // in it.
    if (!key.empty()) _assets._textKeys.push_back({_file, GetPlaceInFile(name), key});
}

void ContentReader::VisitRef(std::string_view name, const RefField& field) {
    const Json* json = Find(name);
    if (!json) return;
    if (json->is_null()) {
        // An explicit null clears the reference, unlike a field that is left out.
        field.setFromObject(field.ref, nullptr);
        return;
    }
    if (!json->is_string() || !_object) return Refuse(name, "only a prefab's components refer to objects, by their names");
    const std::string path = json->get<std::string>();
    SceneObject* target = FindNear(*_object, path);
    if (!target) return Refuse(name, "there is no object \"" + path + "\"");
    // The setter returns false when the object is there but lacks what the field's type asks for.
    if (!field.setFromObject(field.ref, target)) Refuse(name, "\"" + path + "\" has no " + std::string(field.typeName));
}

void ContentReader::VisitAsset(std::string_view name, const AssetField& field) {
    const Json* json = Find(name);
    if (!json) return;
    if (json->is_null()) {
        field.set(field.pointer, nullptr);
        return;
    }
    const Asset* asset = nullptr;
    if (json->is_string()) {
        const std::string path = json->get<std::string>();
        const Assets::Entry* entry = _assets.Find(path);
        asset = entry ? _assets.Load(*entry) : nullptr;
        if (!asset) {
            // An unknown path and an asset that fails to load end up here alike.
            _assets._missing.push_back(path);
            return Refuse(name, "there is no asset \"" + path + "\"");
        }
    } else if (json->is_object()) {
        // The asset itself stands right here.
        const std::string path = _file + "#" + GetPlaceInFile(name);
        // The path, such as "a.json#Mover/curve", serves as the asset's name and as the source of
        // its guid, so moving the field changes both. The JSON is copied because the asset gets
        // its own.
        asset = _assets.AddFromJson(path, Guid::FromName(path), std::make_unique<Json>(*json));
        if (!asset) return;
    } else {
        return Refuse(name, json->dump() + " is no asset");
    }
    if (!field.set(field.pointer, asset)) Refuse(name, "\"" + asset->GetPath() + "\" is no " + std::string(field.typeName));
}

// Stores a guid without loading the asset. The guid is cleared before the lookup, so null or an
// unknown path leaves no old target behind.
void ContentReader::VisitAssetLink(std::string_view name, const AssetLinkField& field) {
    const Json* json = Find(name);
    if (!json) return;
    *field.guid = {};
    if (json->is_null()) return;
    const std::string path = json->is_string() ? json->get<std::string>() : std::string();
    const Assets::Entry* entry = _assets.Find(path);
    if (!entry) {
        _assets._missing.push_back(path);
        return Refuse(name, "there is no asset " + json->dump());
    }
    *field.guid = entry->guid;
    // As the target isn't loaded, its type can't be tested here; the entry carries what the field
    // accepts.
    _assets._links.push_back({_file, GetPlaceInFile(name), entry->guid, field.accepts, std::string(field.typeName)});
}

// An exception from a record's hook becomes a reported problem of the whole record, and reading
// goes on.
void ContentReader::AfterRecord(void* record, void (*hook)(void* record)) {
    try {
        hook(record);
    } catch (const std::exception& error) {
        Refuse("", error.what());
    }
}
