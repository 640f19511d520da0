#pragma once

#include "engine/scene/SceneObject.h"

#include <concepts>
#include <functional>
#include <memory>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <vector>

class Asset;

/// The classes that files may name. Each folder registers its own in one function (`RegisterBattle(Classes&)`),
/// which start-up calls.
class Classes {
public:
    /// Registers a class of components. What follows may name actions that authors can bind to events:
    /// `classes.Add<Grower>().Action("Grow", &Grower::Grow)`.
    template <std::derived_from<Component> T>
    class Entry {
    public:
        explicit Entry(Classes& classes) : _classes(classes) {}

        Entry& Action(std::string_view name, void (T::*action)()) {
            _classes.AddAction(name, [action](SceneObject& object) -> std::function<void()> {
                T* component = object.GetComponent<T>();
                if (!component) return {};
                return [component, action] { (component->*action)(); };
            });
            return *this;
        }

    private:
        Classes& _classes;
    };

    template <std::derived_from<Component> T>
    Entry<T> Add() {
        AddClass(ClassInfo::Of<T>());
        return Entry<T>(*this);
    }

    /// Registers a class of data assets.
    template <std::derived_from<Asset> T>
    void Add() {
        AddAssetClass(ClassInfoDetail::ShortName<T>(), []() -> std::unique_ptr<Asset> { return std::make_unique<T>(); });
    }

    /// Those that `registerSpares` adds wait for content that uses them. The content check allows it to no others.
    void AddSpares(void (*registerSpares)(Classes&));

    /// The action of one object; none when it has no component with it.
    using FindOnObject = std::function<std::function<void()>(SceneObject&)>;
    using MakeAsset = std::unique_ptr<Asset> (*)();

    /// None when nobody has registered it.
    const ClassInfo* Find(std::string_view name) const;
    MakeAsset FindAsset(std::string_view name) const;
    /// All data assets, in the order of their names.
    std::vector<std::string_view> GetAssetNames() const;
    /// Components and data assets without the spare ones, in the order of their names.
    std::vector<std::string_view> GetNamesInUse() const;
    /// The action of the first class that has one of this name and is on the object; none when there is no such class.
    std::function<void()> FindAction(SceneObject& object, std::string_view name) const;

private:
    void AddClass(const ClassInfo& info);
    void AddAssetClass(std::string_view name, MakeAsset make);
    void AddAction(std::string_view name, FindOnObject find) { _actions.emplace(name, std::move(find)); }

    std::unordered_map<std::string_view, const ClassInfo*> _components;
    std::unordered_map<std::string_view, MakeAsset> _assets;
    std::unordered_multimap<std::string_view, FindOnObject> _actions;
    std::unordered_set<std::string_view> _spares;
    bool _isAddingSpares = false;
};
