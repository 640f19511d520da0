#pragma once

#include "engine/scene/Component.h"

#include <concepts>
#include <functional>
#include <memory>
#include <string_view>
#include <unordered_map>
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
            _classes.AddAction(ClassInfo::Of<T>(), name, [action](Component& component) { (static_cast<T&>(component).*action)(); });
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

    using ComponentAction = std::function<void(Component&)>;
    using MakeAsset = std::unique_ptr<Asset> (*)();

    /// None when nobody has registered it.
    const ClassInfo* Find(std::string_view name) const;
    MakeAsset FindAsset(std::string_view name) const;
    /// Of this class or one that it derives from.
    const ComponentAction* FindAction(Component& component, std::string_view name) const;

private:
    struct NamedAction {
        std::string_view name;
        const ClassInfo* owner;
        ComponentAction run;
    };

    void AddClass(const ClassInfo& info);
    void AddAssetClass(std::string_view name, MakeAsset make);
    void AddAction(const ClassInfo& info, std::string_view name, ComponentAction action);

    std::unordered_map<std::string_view, const ClassInfo*> _components;
    std::unordered_map<std::string_view, MakeAsset> _assets;
    std::vector<NamedAction> _actions;
};
