/*
 * Finds components by class or interface, and wraps references so that they can be read and set
 * without knowing their type. The searches walk an object, its children or its parents and ask
 * ComponentCast about each component. That keeps one table of offsets per requested type, so a
 * dynamic_cast is needed just once for each class of component.
 */
#pragma once

// The bodies of the templates in SceneObject.h, which includes this file.

namespace ComponentCastDetail {

// Where a T lies inside each class of components: the answer of one dynamic_cast, kept for all later ones.
class Offsets {
public:
    // Both marks lie at the far end of the range because 0 is a real answer: the T begins where
    // the component does.
    static constexpr ptrdiff_t Unknown = PTRDIFF_MAX;
    static constexpr ptrdiff_t None = PTRDIFF_MAX - 1;

    ptrdiff_t& At(uint32_t classIndex) {
        // Grows with some room to spare: index 4 in an empty table makes 20 slots, all Unknown.
        // Growing moves the storage, so a reference from an earlier call must not be used after
        // it.
        if (classIndex >= _offsets.size()) _offsets.resize(classIndex + 16, Unknown);
        return _offsets[classIndex];
    }

private:
    std::vector<ptrdiff_t> _offsets;
};

}

template <class T>
T* ComponentCast(Component* component) {
    if constexpr (std::is_same_v<T, Component>) {
        return component;
    } else {
        if (!component) return nullptr;
        static ComponentCastDetail::Offsets offsets;
        // Relies on GetClass naming the exact class of the object, as the offset holds for all
        // objects of that class alone.
        ptrdiff_t& offset = offsets.At(component->GetClass().index);
        if (offset == ComponentCastDetail::Offsets::Unknown) {
            T* cast = dynamic_cast<T*>(component);
            // A base that lies 64 bytes into the component gives 64, which is added again for each
            // later object of the class.
            offset = cast ? reinterpret_cast<char*>(cast) - reinterpret_cast<char*>(component) : ComponentCastDetail::Offsets::None;
        }
        if (offset == ComponentCastDetail::Offsets::None) return nullptr;
        return reinterpret_cast<T*>(reinterpret_cast<char*>(component) + offset);
    }
}

template <std::derived_from<Component> T>
T& SceneObject::AddComponent() {
    return static_cast<T&>(AddComponent(ClassInfo::Of<T>()));
}

template <class T>
T* SceneObject::GetComponent() const {
    for (const auto& component : _components) {
        if (T* found = ComponentCast<T>(component.get())) return found;
    }
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetComponents() const {
    std::vector<T*> all;
    for (const auto& component : _components) {
        if (T* found = ComponentCast<T>(component.get())) all.push_back(found);
    }
    return all;
}

template <class T>
T* SceneObject::GetComponentBelow() const {
    if (T* found = GetComponent<T>()) return found;
    for (const auto& child : _children) {
        if (T* found = child->GetComponentBelow<T>()) return found;
    }
    return nullptr;
}

template <class T>
void SceneObject::CollectBelow(std::vector<T*>& found) const {
    for (const auto& component : _components) {
        if (T* cast = ComponentCast<T>(component.get())) found.push_back(cast);
    }
    // Same order as GetComponentBelow, so the first one collected is the one that it finds.
    for (const auto& child : _children) child->CollectBelow(found);
}

template <class T>
std::vector<T*> SceneObject::GetComponentsBelow() const {
    std::vector<T*> found;
    CollectBelow(found);
    return found;
}

template <class T>
T* SceneObject::GetComponentAbove() const {
    for (const SceneObject* object = this; object; object = object->_parent) {
        if (T* found = object->GetComponent<T>()) return found;
    }
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetComponentsOfChildren() const {
    std::vector<T*> all;
    for (const auto& child : _children) {
        if (T* found = child->GetComponent<T>()) all.push_back(found);
    }
    return all;
}

// ---- references between the objects of one prefab, as fields

template <class T>
RefField MakeRefField(Ref<T>& ref) {
    // The functions get the field as a bare pointer and cast it back to Ref<T>, so they fit just a
    // field of this type. Two read it, as a component or as an object, and two set it from either.
    return {
        &ref,
        [](const void* field) -> Component* {
            T* target = static_cast<const Ref<T>*>(field)->Get();
            if constexpr (std::is_same_v<T, SceneObject>) return nullptr;
            else if constexpr (std::is_convertible_v<T*, Component*>) return target;
            else return dynamic_cast<Component*>(target);
        },
        [](const void* field) -> SceneObject* {
            if constexpr (std::is_same_v<T, SceneObject>) return static_cast<const Ref<T>*>(field)->Get();
            else return nullptr;
        },
        [](void* field, SceneObject* object) {
            T* target = nullptr;
            if constexpr (std::is_same_v<T, SceneObject>) target = object;
            else if (object) target = object->GetComponent<T>();
            *static_cast<Ref<T>*>(field) = Ref<T>(target);
            // Emptying the reference on purpose counts as success. An object without a T empties
            // it too, but gives false.
            return target != nullptr || object == nullptr;
        },
        [](void* field, Component* component) {
            T* target = nullptr;
            // A reference to a SceneObject can't take a component: it ends up empty, and the
            // result is false unless none was given.
            if constexpr (!std::is_same_v<T, SceneObject>) target = ComponentCast<T>(component);
            *static_cast<Ref<T>*>(field) = Ref<T>(target);
            return target != nullptr || component == nullptr;
        },
        FieldsDetail::TypeName<T>(),
    };
}
