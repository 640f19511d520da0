#pragma once

#include "engine/core/Lifetime.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

#include <concepts>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class CopyPlan;
class Level;
class Prefab;
class Scene;

/// What happens to an object's place when it gets another parent.
enum class EPose {
    KeepLocal,
    KeepWorld,
    /// No offset, no rotation, scale 1.
    Reset,
};

/// One thing in the game's world or interface: a name, a place in the tree of objects, and the components that
/// make it do something. Objects are made from prefabs (Instantiate) or empty (Scene::MakeObject).
class SceneObject final : public Lifetime {
public:
    explicit SceneObject(std::string name);
    ~SceneObject() override;

    // ---- what it is
    const std::string& GetName() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    const std::string& GetTag() const { return _tag; }
    void SetTag(std::string tag) { _tag = std::move(tag); }
    int GetLayer() const { return _layer; }
    void SetLayer(int layer);
    void SetLayerOfTree(int layer);

    /// Its own flag; it counts only while everything above is active too.
    bool IsActive() const { return _isActive; }
    bool IsActiveInTree() const { return _isActiveInTree; }
    void SetActive(bool isActive);

    /// At the end of the frame its hooks run and it goes, with all below it. Until then it stays usable.
    void Destroy();
    bool IsDestroyed() const { return _isDestroyed; }

    /// Says that it looks different now, so that whoever keeps a picture of the tree, such as a canvas of the
    /// interface, looks again. Moving, hiding, adding and ordering objects say so by themselves.
    void MarkChanged() {
        if (!_hasChanged) MarkTreeChanged();
    }
    /// It or something below was marked since ClearChanged.
    bool HasChanged() const { return _hasChanged; }
    void ClearChanged() {
        _hasChanged = false;
        ++_changes;
    }
    /// How often it was cleared: while this stays and it hasn't changed, it looks as it did.
    uint32_t GetChanges() const { return _changes; }

    // ---- where it is
    Transform& GetTransform() { return _transform; }
    const Transform& GetTransform() const { return _transform; }
    SceneObject* GetParent() const { return _parent; }
    SceneObject& GetRoot();
    /// None for what belongs to a prefab.
    Level* GetLevel() const { return _level; }
    bool IsBelow(const SceneObject& other) const;

    /// None: it goes to the root of its level.
    void SetParent(SceneObject* parent, EPose pose = EPose::KeepLocal);
    const std::vector<std::unique_ptr<SceneObject>>& GetChildren() const { return _children; }
    size_t GetChildCount() const { return _children.size(); }
    /// None past the end.
    SceneObject* GetChild(size_t index) const { return index < _children.size() ? _children[index].get() : nullptr; }
    /// A direct child.
    SceneObject* FindChild(std::string_view name) const;
    /// "Body/Hand": down from here by names, ".." for the parent, "." for itself.
    SceneObject* FindPath(std::string_view path);
    /// "Menu/Body/Hand", from the root.
    std::string GetPath() const;

    size_t GetSiblingIndex() const;
    void SetSiblingIndex(size_t index);
    void SetLastSibling() { SetSiblingIndex(size_t(-1)); }

    /// Goes to the root with its local values and stays when levels are unloaded.
    void SurviveLevels();

    // ---- what it can do
    const std::vector<std::unique_ptr<Component>>& GetComponents() const { return _components; }
    /// Whether any of them wants to know what its colliders meet.
    bool HasTriggerHooks() const { return _hasTriggerHooks; }

    /// A new component; its OnCreate and OnEnable run inside the call.
    template <std::derived_from<Component> T>
    T& AddComponent();
    Component& AddComponent(const ClassInfo& info);

    /// The first component of this class or interface on this object, in authored order; none if it has none.
    template <class T>
    T* GetComponent() const;
    template <class T>
    std::vector<T*> GetComponents() const;
    /// On this object or below: itself first, depth first, inactive ones too.
    template <class T>
    T* GetComponentBelow() const;
    template <class T>
    std::vector<T*> GetComponentsBelow() const;
    /// On this object or the nearest above.
    template <class T>
    T* GetComponentAbove() const;
    /// Of the direct children in order, inactive ones too: the first component of each that has one.
    template <class T>
    std::vector<T*> GetComponentsOfChildren() const;

private:
    friend class CopyPlan;
    friend class Scene;
    friend class Transform;

    std::vector<std::unique_ptr<SceneObject>>& GetSiblings();
    void MoveTo(SceneObject* parent, Level* level, EPose pose);
    void Attach(SceneObject* parent, Level* level);
    void AttachInPlace(SceneObject* parent, Level* level);
    void SetLevelOfTree(Level* level);
    void MarkTreeChanged();
    /// Makes one, without any hook.
    Component& AttachComponent(const ClassInfo& info);
    template <class T>
    void CollectBelow(std::vector<T*>& found) const;

    std::string _name;
    std::string _tag;
    SceneObject* _parent = nullptr;
    Level* _level = nullptr;
    std::vector<std::unique_ptr<SceneObject>> _children;
    std::vector<std::unique_ptr<Component>> _components;
    Transform _transform;
    int _layer = 0;
    uint32_t _changes = 0;
    /// How often it became active.
    uint32_t _activation = 0;
    /// Among its siblings, when they were last counted.
    mutable uint32_t _siblingIndex = 0;
    bool _isActive = true;
    bool _isActiveInTree = false;
    bool _isDestroyed = false;
    bool _isDying = false;
    bool _hasChanged = true;
    bool _hasTriggerHooks = false;
};

/// A component as another class or an interface; none if it is no such thing.
template <class T>
T* ComponentCast(Component* component);

#include "engine/scene/SceneObjectDetail.h"
