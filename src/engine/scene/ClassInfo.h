#pragma once

#include "engine/core/Fields.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <type_traits>

class Collider;
class Component;

/// What the engine knows about one class of components: how to make one, and which of the frequent hooks it has,
/// so that no frame is spent on empty ones.
struct ClassInfo {
    std::string_view name;
    uint32_t index;
    size_t size;
    std::unique_ptr<Component> (*create)();
    /// Whether a component is of this class, or of one derived from it.
    bool (*isInstance)(const Component&);
    /// What comes with it where the object has none: a component says `using Needs = RectTransform;`.
    const ClassInfo* needed;
    bool hasUpdate;
    bool hasFixedUpdate;
    bool hasAnimate;
    bool hasLateUpdate;
    bool hasTriggerHooks;

    template <class T>
    static const ClassInfo& Of();

private:
    static uint32_t NextIndex();
};

namespace ClassInfoDetail {

// A hook that isn't accessible was overridden in a private section: the engine's own are public.
template <class T>
constexpr bool HasUpdate() {
    if constexpr (requires { &T::OnUpdate; }) return !std::is_same_v<decltype(&T::OnUpdate), void (Component::*)()>;
    else return true;
}
template <class T>
constexpr bool HasFixedUpdate() {
    if constexpr (requires { &T::OnFixedUpdate; }) return !std::is_same_v<decltype(&T::OnFixedUpdate), void (Component::*)()>;
    else return true;
}
template <class T>
constexpr bool HasAnimate() {
    if constexpr (requires { &T::OnAnimate; }) return !std::is_same_v<decltype(&T::OnAnimate), void (Component::*)()>;
    else return true;
}
template <class T>
constexpr bool HasLateUpdate() {
    if constexpr (requires { &T::OnLateUpdate; }) return !std::is_same_v<decltype(&T::OnLateUpdate), void (Component::*)()>;
    else return true;
}
template <class T>
constexpr bool HasTriggerHooks() {
    if constexpr (requires { &T::OnTriggerEnter, &T::OnTriggerExit; }) {
        using Hook = void (Component::*)(Collider&);
        return !std::is_same_v<decltype(&T::OnTriggerEnter), Hook> || !std::is_same_v<decltype(&T::OnTriggerExit), Hook>;
    } else {
        return true;
    }
}

template <class T>
const ClassInfo* GetNeeded() {
    if constexpr (requires { typename T::Needs; }) return &ClassInfo::Of<typename T::Needs>();
    else return nullptr;
}

/// "Mover" for a class Mover, without its namespaces.
template <class T>
constexpr std::string_view ShortName() {
    std::string_view name = FieldsDetail::TypeName<T>();
    if (const size_t colon = name.rfind("::"); colon != std::string_view::npos) name.remove_prefix(colon + 2);
    return name;
}

}

template <class T>
const ClassInfo& ClassInfo::Of() {
    static const ClassInfo info{
        ClassInfoDetail::ShortName<T>(),
        NextIndex(),
        sizeof(T),
        []() -> std::unique_ptr<Component> { return std::make_unique<T>(); },
        [](const Component& component) { return dynamic_cast<const T*>(&component) != nullptr; },
        ClassInfoDetail::GetNeeded<T>(),
        ClassInfoDetail::HasUpdate<T>(),
        ClassInfoDetail::HasFixedUpdate<T>(),
        ClassInfoDetail::HasAnimate<T>(),
        ClassInfoDetail::HasLateUpdate<T>(),
        ClassInfoDetail::HasTriggerHooks<T>(),
    };
    return info;
}
