#pragma once

#include <nlohmann/json_fwd.hpp>

#include <memory>
#include <string>
#include <utility>
#include <vector>

class Assets;
class SceneObject;

/// Builds a prefab's tree of objects from its file:
///
///     { "name": "Goblin", "layer": "Enemy", "position": [0, 1], "components": [ { "class": "Mover", "speed": 3 } ],
///       "children": [ { "prefab": "units/arm", "name": "Arm", "children": [ { "name": "Hand", "active": false } ] } ] }
///
/// An object with "prefab" begins as a copy of that one. What is said about it then changes the copy: components
/// are matched by class, children by name, and what isn't there yet is added.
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
    void ChangeChildren(SceneObject& object, const nlohmann::ordered_json& json, const std::string& place);

    Assets& _assets;
    std::string _file;
    std::vector<Unread> _unread;
};
