/*
 * Keeps the tables that lead from names to component classes, data assets and actions.
 * Registration fills them, and the lookups only read. The keys are string views, so the text
 * behind each name must outlive its entry.
 */
#include "engine/scene/Classes.h"

#include <algorithm>
#include <stdexcept>
#include <string>

void Classes::AddClass(const ClassInfo& info) {
    const auto [place, isNew] = _components.emplace(info.name, &info);
    if (_isAddingSpares) _spares.insert(info.name);
    // Adding the same class again passes, since its ClassInfo is one static object. Two classes
    // with the same short name throw, even from different namespaces.
    if (!isNew && place->second != &info) throw std::logic_error("Classes::Add :: two classes are named " + std::string(info.name));
}

void Classes::AddAssetClass(std::string_view name, MakeAsset make) {
    if (_isAddingSpares) _spares.insert(name);
    // A later class of the same name replaces the earlier one.
    _assets[name] = make;
}

void Classes::AddSpares(void (*registerSpares)(Classes&)) {
    _isAddingSpares = true;
    registerSpares(*this);
    _isAddingSpares = false;
}

std::function<void()> Classes::FindAction(SceneObject& object, std::string_view name) const {
    const auto [first, last] = _actions.equal_range(name);
    for (auto find = first; find != last; ++find) {
        // Several classes may share an action name; an empty result means that the object lacks
        // this component, so the search goes on.
        if (std::function<void()> action = find->second(object)) return action;
    }
    return {};
}

const ClassInfo* Classes::Find(std::string_view name) const {
    const auto found = _components.find(name);
    return found == _components.end() ? nullptr : found->second;
}

Classes::MakeAsset Classes::FindAsset(std::string_view name) const {
    const auto found = _assets.find(name);
    return found == _assets.end() ? nullptr : found->second;
}

std::vector<std::string_view> Classes::GetAssetNames() const {
    std::vector<std::string_view> names;
    for (const auto& [name, make] : _assets) names.push_back(name);
    std::ranges::sort(names);
    return names;
}

std::vector<std::string_view> Classes::GetNamesInUse() const {
    std::vector<std::string_view> names = GetAssetNames();
    for (const auto& [name, info] : _components) names.push_back(name);
    std::erase_if(names, [this](std::string_view name) { return _spares.contains(name); });
    // Sorted again, because the components were appended behind the sorted assets.
    std::ranges::sort(names);
    return names;
}
