/*
 * Builds a prefab's tree from JSON in two passes. Build makes an object, empty or as a copy of
 * another prefab, and Change applies what the file says about it, going down into children and
 * paths. Components are made or matched on the way, but their JSON is only noted in _unread. Read
 * fills their fields in that order once the tree is complete, so a later entry for the same
 * component has the last word. The notes hold plain pointers, so the tree and the JSON must stay
 * alive until then.
 */
#include "engine/assets/PrefabReader.h"

#include "engine/assets/Assets.h"
#include "engine/assets/ContentReader.h"
#include "engine/assets/Prefab.h"
#include "engine/Engine.h"
#include "engine/scene/Classes.h"
#include "engine/scene/CopyPlan.h"
#include "engine/scene/LayerTable.h"
#include "engine/scene/SceneObject.h"

#include <nlohmann/json.hpp>

#include <map>

using Json = nlohmann::ordered_json;

namespace {

/// What a file says about an object itself.
struct ObjectFields {
    std::string name;
    std::string tag;
    bool isActive = true;
    Vec3 position{0.0f};
    // In degrees, turned into a quaternion by Change.
    Vec3 rotation{0.0f};
    Vec3 scale{1.0f};

    void Fields(FieldVisitor& fields) {
        fields("name", name)("tag", tag)("active", isActive);
        fields("position", position)("rotation", rotation)("scale", scale);
    }
};

}

static std::string GetText(const Json& json, const char* key) {
    // A missing key and a value that is no text both give an empty string.
    const auto found = json.find(key);
    return found != json.end() && found->is_string() ? found->get<std::string>() : std::string();
}

// "Mover", "Arm/Hand/SpriteRenderer": a component, by its class and where it is.
static bool NamesComponent(std::string_view key) {
    // Without a slash rfind gives npos, and adding 1 wraps to 0, so the whole key is taken.
    // "Arm/Hand/SpriteRenderer" is judged by "SpriteRenderer" and passes; "Arm/Hand/active" is
    // judged by "active" and doesn't.
    const std::string_view name = key.substr(key.rfind('/') + 1);
    return !name.empty() && name[0] >= 'A' && name[0] <= 'Z';
}

// "Arm/Hand/SpriteRenderer", "Arm/Hand/active", "Arm/children": something further below.
static bool NamesPath(std::string_view key) { return key.find('/') != std::string_view::npos; }

std::unique_ptr<SceneObject> PrefabReader::Read(const Json& json) {
    std::unique_ptr<SceneObject> root = Build(json, nullptr, "");
    // References are found by name, so the tree must stand before any field is read.
    for (const Unread& unread : _unread) {
        // The component's own object is where the search for its references starts.
        ContentReader reader(_assets, _file, unread.place, *unread.json, &unread.component->GetObject());
        unread.component->Fields(reader);
        reader.Finish();
    }
    return root;
}

std::unique_ptr<SceneObject> PrefabReader::Build(const Json& json, SceneObject* parent, const std::string& place) {
    std::unique_ptr<SceneObject> object;
    if (const auto base = json.find("prefab"); base != json.end()) {
        // A base that can't be had is reported, and an empty object takes its place, so the rest
        // of the entry is still read and its problems show up too.
        const Prefab* prefab = base->is_string() ? _assets.LoadPrefabNow(base->get<std::string>()) : nullptr;
        if (prefab) object = CopyPlan(prefab->GetRoot()).CopyForPrefab(parent);
        else _assets.Report(_file, place + "prefab", "there is no prefab " + base->dump());
    }
    if (!object) object = CopyPlan::MakeForPrefab("", parent);
    Change(*object, json, place);
    return object;
}

void PrefabReader::Change(SceneObject& object, const Json& json, const std::string& place) {
    Transform& transform = object.GetTransform();
    // Starts from the object's present values, so whatever the file leaves out stays as the copied
    // prefab had it.
    ObjectFields fields{object.GetName(), object.GetTag(), object.IsActive(), transform.GetLocalPosition(), transform.GetLocalAngles(), transform.GetLocalScale()};
    JsonFieldReader reader(json, [&](const std::string& inner, const std::string& problem) { _assets.Report(_file, place + inner, problem); });
    std::vector<std::string_view> others{"class", "guid", "prefab", "layer", "components", "children"};
    for (const auto& [key, value] : json.items()) {
        // These keys, like the fixed ones above, are handled further below and would otherwise be
        // refused as unknown fields.
        if (NamesComponent(key) || NamesPath(key)) others.push_back(key);
    }
    reader.RefuseUnknownFields(std::move(others));
    fields.Fields(reader);
    reader.Finish();
    object.SetName(fields.name);
    object.SetTag(fields.tag);
    if (const auto layer = json.find("layer"); layer != json.end()) SetLayer(object, *layer, place);
    object.SetActive(fields.isActive);
    // Without "rotation" in the file the quaternion is kept as it is, because a detour through
    // angles may not give back exactly the same one.
    transform.SetLocal(fields.position, json.contains("rotation") ? FromDegrees(fields.rotation) : transform.GetLocalRotation(), fields.scale);

    // The order matters: own components first, then children, then paths. So "Hand/SpriteRenderer"
    // can reach a Hand that "children" of the same object has just added.
    for (const auto& [key, value] : json.items()) {
        if (key == "components") ChangeComponents(object, value, place + "components/");
        else if (NamesComponent(key) && !NamesPath(key)) ChangeComponent(object, key, 0, value, place);
    }
    if (const auto children = json.find("children"); children != json.end()) ChangeChildren(object, *children, place + "children/");
    for (const auto& [key, value] : json.items()) {
        if (NamesPath(key)) ChangeBelow(object, key, value, place);
    }
}

void PrefabReader::SetLayer(SceneObject& object, const Json& json, const std::string& place) {
    // A number is looked up by its text, so 3 becomes "3".
    const std::optional<int> layer = LayerTable::Get().Find(json.is_string() ? json.get<std::string>() : json.dump());
    if (layer) object.SetLayer(*layer);
    else _assets.Report(_file, place + "layer", "there is no layer " + json.dump());
}

void PrefabReader::ChangeComponents(SceneObject& object, const Json& json, const std::string& place) {
    if (!json.is_array()) return _assets.Report(_file, place, "is no list");
    // The second of a class here changes the second of that class there.
    std::map<std::string, size_t> counts;
    // With two Movers in the list, the first gets number 0 and the second 1. If the object has one
    // Mover, the first entry changes it and the second adds another.
    for (const Json& one : json) {
        // An entry that is no object goes on without a name, and ChangeComponent reports it.
        const std::string name = one.is_object() ? GetText(one, "class") : "";
        ChangeComponent(object, name, counts[name]++, one, place);
    }
}

void PrefabReader::ChangeComponent(SceneObject& object, std::string_view name, size_t number, const Json& json, const std::string& place) {
    const std::string inner = place + std::string(name);
    const ClassInfo* info = Engine::Get().GetClasses().Find(name);
    if (!info) return _assets.Report(_file, inner, "unknown class of components: a new one is registered in its folder's RegisterXxx");
    if (!json.is_object()) return _assets.Report(_file, inner, "a component is an object");
    Component* component = nullptr;
    for (const auto& existing : object.GetComponents()) {
        // The number counts down only at components of the right class. With number 1 and Mover,
        // SpriteRenderer, Mover, the first Mover lowers it to 0 and the last is taken.
        if (&existing->GetClass() == info && number-- == 0) component = existing.get();
        if (component) break;
    }
    // Nothing matched, so the file adds a component instead of changing one.
    if (!component) component = &object.AddComponent(*info);
    if (const auto enabled = json.find("enabled"); enabled != json.end()) {
        if (enabled->is_boolean()) component->SetEnabled(enabled->get<bool>());
        else _assets.Report(_file, inner + "/enabled", enabled->dump() + " is neither true nor false");
    }
    // `json` is kept by address and read after the whole tree is built.
    _unread.push_back({component, &json, inner});
}

// Splits at the last slash: "Arm/Hand/active" looks for "Arm/Hand" and applies "active" to it.
// Anything but a component is wrapped into a small object of its own, so that Change can treat it
// like any other entry. _made owns these wrappers until the fields are read, and their addresses
// stay the same when the list grows.
void PrefabReader::ChangeBelow(SceneObject& object, std::string_view path, const Json& json, const std::string& place) {
    const size_t slash = path.rfind('/');
    const std::string name(path.substr(slash + 1));
    const std::string inner = place + std::string(path.substr(0, slash + 1));
    SceneObject* target = object.FindPath(path.substr(0, slash));
    if (!target) _assets.Report(_file, place + std::string(path), "there is no such object below");
    else if (NamesComponent(name)) ChangeComponent(*target, name, 0, json, inner);
    // The components in it are read later.
    else Change(*target, *_made.emplace_back(std::make_unique<Json>(Json::object({{name, json}}))), inner);
}

void PrefabReader::ChangeChildren(SceneObject& object, const Json& json, const std::string& place) {
    if (!json.is_array()) return _assets.Report(_file, place, "is no list");
    // Only children that were there before this list can be matched. Two new entries named "Coin"
    // therefore make two objects, instead of the second changing the first.
    const size_t inherited = object.GetChildCount();
    for (const Json& one : json) {
        if (!one.is_object()) {
            _assets.Report(_file, place, "a child is an object");
            continue;
        }
        const std::string name = GetText(one, "name");
        const std::string inner = place + name + "/";
        SceneObject* child = nullptr;
        // A child without a name matches nothing and is added as new. Of several with the same
        // name the first is changed.
        for (size_t i = 0; i < inherited && !name.empty(); ++i) {
            if (object.GetChild(i)->GetName() == name) child = object.GetChild(i);
            if (child) break;
        }
        // The report doesn't stop the entry: its other fields still change the child, and "prefab"
        // has no effect.
        if (child && one.contains("prefab")) _assets.Report(_file, inner + "prefab", "this changes what is there already; something new needs another name");
        if (child) Change(*child, one, inner);
        else CopyPlan::AddToPrefab(object, Build(one, &object, inner));
    }
}
