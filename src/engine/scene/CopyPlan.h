#pragma once

#include "engine/scene/SceneObject.h"

#include <unordered_map>
#include <vector>

/// How to copy one tree of objects, worked out once: which blocks of memory hold the fields of its components,
/// and which references point into the tree itself. A prefab keeps its plan.
class CopyPlan {
public:
    enum class EPart { Whole, ChildrenOnly };

    explicit CopyPlan(const SceneObject& original, EPart part = EPart::Whole);

    /// Where the copy is to stand; authored values where nothing is said.
    struct Place {
        SceneObject* parent = nullptr;
        Level* level = nullptr;
        bool hasWorldPose = false;
        Vec3 position{0.0f};
        Quat rotation{1.0f, 0.0f, 0.0f, 0.0f};
    };

    /// Builds the whole tree, then runs OnCreate on every component, then OnEnable on the active ones. Gives the
    /// first object.
    SceneObject& Copy(const Place& place) const;

    // For prefabs, whose objects never run a hook. `parent` only says where the new part will be added.
    std::unique_ptr<SceneObject> CopyForPrefab(SceneObject* parent) const;
    static std::unique_ptr<SceneObject> MakeForPrefab(std::string name, SceneObject* parent);
    static void AddToPrefab(SceneObject& parent, std::unique_ptr<SceneObject> child);

private:
    friend class FieldPlanner;
    friend class RefFixer;

    struct ObjectStep {
        const SceneObject* original;
        int parent;
    };
    struct Block {
        ptrdiff_t offset;
        size_t size;
        void (*copy)(void* to, const void* from);
    };
    struct RefStep {
        ptrdiff_t offset;
        int object;
        int component;
        RefField field;
    };
    struct Hook {
        ptrdiff_t offset;
        void (*run)(void* record);
    };
    struct ComponentStep {
        const Component* original;
        int object;
        std::vector<Block> blocks;
        std::vector<RefStep> refs;
        std::vector<Hook> hooks;
        bool hasRefsInLists = false;
    };

    void AddObject(const SceneObject& object, int parent);
    void AddToHookOrder(const SceneObject& object);
    struct Parts {
        std::vector<SceneObject*> objects;
        std::vector<Component*> components;
        /// Those without a parent in the plan, still in nobody's hands.
        std::vector<std::unique_ptr<SceneObject>> roots;
    };
    Parts Build(SceneObject* parent, Level* level) const;
    void CopyFields(const ComponentStep& step, Component& copy, SceneObject* const* objects, Component* const* components) const;

    std::vector<ObjectStep> _objects;
    std::vector<ComponentStep> _components;
    /// Components in the order of their hooks: children before parents.
    std::vector<int> _hookOrder;
    std::unordered_map<const void*, int> _places;
};

/// A copy of a living object with everything below it, at the same local place under its parent or another.
SceneObject& CopyObject(const SceneObject& original, SceneObject* parent);
