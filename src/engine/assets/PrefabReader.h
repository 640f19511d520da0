#pragma once

#include <nlohmann/json_fwd.hpp>

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

class Assets;
class SceneObject;

/// Builds a prefab's tree of objects from its file:
///
///     { "name": "Goblin", "layer": "Enemy", "position": [0, 1], "Mover": { "speed": 3 },
///       "children": [ { "prefab": "units/arm", "name": "Arm", "Hand/SpriteRenderer": { "tint": "#6FCF7C" } } ] }
///
/// Small letters begin what an object is, capital ones the classes of its components. Where it has several of one
/// class, they stand in a list: "components": [ { "class": "Mover", "speed": 3 }, .. ].
///
/// An object with "prefab" begins as a copy of that one. What is said about it then changes the copy: components
/// are matched by class, children by name, and what isn't there yet is added. "Hand/SpriteRenderer" reaches a
/// component further below, "Hand/active" and "Hand/children" what an object there is.
class PrefabReader {
public:
    PrefabReader(Assets& assets, std::string file) : _assets(assets), _file(std::move(file)) {}

    std::unique_ptr<SceneObject> Read(const nlohmann::ordered_json& json);

private:
    struct Unread {
        class Component* component;
        const nlohmann::ordered_json* json;
        std::string place;
    };

    std::unique_ptr<SceneObject> Build(const nlohmann::ordered_json& json, SceneObject* parent, const std::string& place);
    void Change(SceneObject& object, const nlohmann::ordered_json& json, const std::string& place);
    /// By its name in the LayerTable, or by its number.
    void SetLayer(SceneObject& object, const nlohmann::ordered_json& json, const std::string& place);
    void ChangeComponents(SceneObject& object, const nlohmann::ordered_json& json, const std::string& place);
    /// The one with this number among those of its class.
    void ChangeComponent(SceneObject& object, std::string_view name, size_t number, const nlohmann::ordered_json& json, const std::string& place);
    void ChangeBelow(SceneObject& object, std::string_view path, const nlohmann::ordered_json& json, const std::string& place);
    void ChangeChildren(SceneObject& object, const nlohmann::ordered_json& json, const std::string& place);

    Assets& _assets;
    std::string _file;
    std::vector<Unread> _unread;
    std::vector<std::unique_ptr<nlohmann::ordered_json>> _made;
};
