/*
 * Copies a tree of scene objects by a plan that is made once and can be carried out many times.
 * Planning numbers the objects and components, then notes each component's fields as byte offsets:
 * blocks to copy, references to redirect, hooks to run. Build makes all objects and components
 * before it copies fields, since a reference may lead to a part that comes later. Copy puts the
 * result into the scene and has its components created; CopyForPrefab hands it over without that.
 * The plan points into the original, which must stay alive and keep its shape.
 */
#include "engine/scene/CopyPlan.h"

#include "engine/core/Log.h"
#include "engine/scene/Scene.h"

#include <cstring>
#include <stdexcept>

namespace {

/// Goes through a component's memory. Single values come as blocks, so that only references and the ends of records
/// are left to look at.
class MemoryVisitor : public FieldVisitor {
protected:
    MemoryVisitor() : FieldVisitor(EForm::Memory, false) {}

    /// Inside a list, map or optional value, whose memory isn't the component's own.
    bool IsInList() const { return _depth > 0; }
    void AfterRecord(void*, void (*)(void*)) override {}

private:
    bool BeginRecord(std::string_view) final { return true; }
    void EndRecord() final {}
    // The raised depth is at least 1, so it also serves as the answer true.
    bool BeginList(std::string_view, size_t&, size_t) final { return ++_depth; }
    void EndList() final { --_depth; }
    bool BeginMap(std::string_view, size_t&, size_t) final { return ++_depth; }
    bool MapKey(std::string&) final { return true; }
    bool MapKey(uint32_t&) final { return true; }
    void EndMap() final { --_depth; }
    bool BeginOptional(std::string_view, bool&) final { return ++_depth; }
    void EndOptional() final { --_depth; }

    void Visit(std::string_view, bool&) final {}
    void Visit(std::string_view, uint8_t&) final {}
    void Visit(std::string_view, int16_t&) final {}
    void Visit(std::string_view, int32_t&) final {}
    void Visit(std::string_view, uint32_t&) final {}
    void Visit(std::string_view, int64_t&) final {}
    void Visit(std::string_view, float&) final {}
    void Visit(std::string_view, double&) final {}
    void Visit(std::string_view, std::string&) final {}
    void VisitEnum(std::string_view, int64_t&, size_t, const std::vector<EnumEntry>&) final {}
    void VisitFloats(std::string_view, float*, size_t) final {}
    void VisitAsset(std::string_view, const AssetField&) final {}

    int _depth = 0;
};

}

/// Visits one component of the original and notes how its fields are copied.
class FieldPlanner final : public MemoryVisitor {
public:
    FieldPlanner(const CopyPlan& plan, CopyPlan::ComponentStep& step, Component& original)
        : _plan(plan), _step(step), _base(reinterpret_cast<char*>(&original)), _size(static_cast<ptrdiff_t>(original.GetClass().size)) {}

private:
    void VisitBlock(const FieldBlock& block) override {
        // Elements of a list have no fixed offset from the component, so they can't be steps of
        // the plan.
        if (IsInList()) return;
        const ptrdiff_t offset = GetOffset(block.address);
        // Plain blocks that touch are joined into one memcpy: 4 bytes at offset 64 and 12 at 68
        // become 16 at 64. A gap, or a block with its own copy function, starts a new one.
        if (!block.copy && !_step.blocks.empty()) {
            CopyPlan::Block& last = _step.blocks.back();
            if (!last.copy && last.offset + static_cast<ptrdiff_t>(last.size) == offset) {
                last.size += block.size;
                return;
            }
        }
        _step.blocks.push_back({offset, block.size, block.copy});
    }

    void VisitRef(std::string_view, const RefField& field) override {
        const auto find = [&](const void* target) {
            // -1 stands for null and for a target outside the copied tree.
            const auto found = _plan._places.find(target);
            return target && found != _plan._places.end() ? found->second : -1;
        };
        const int object = find(field.getObject(field.ref));
        const int component = find(field.getComponent(field.ref));
        // For lists it is enough to know that some reference leads into the tree; if none does,
        // CopyFields saves itself the second visit.
        if (IsInList()) _step.hasRefsInLists |= object >= 0 || component >= 0;
        else _step.refs.push_back({GetOffset(field.ref), object, component, field});
    }

    void AfterRecord(void* record, void (*hook)(void*)) override {
        if (!IsInList()) _step.hooks.push_back({GetOffset(record), hook});
    }

    ptrdiff_t GetOffset(const void* address) const {
        const ptrdiff_t offset = static_cast<const char*>(address) - _base;
        // The Component base needn't lie at the start of its class, so a field may come before it,
        // but by less than the size: for 200 bytes, -199 to 199 pass.
        if (offset <= -_size || offset >= _size) throw std::logic_error("Fields :: a component's fields must be its own members");
        return offset;
    }

    const CopyPlan& _plan;
    CopyPlan::ComponentStep& _step;
    char* _base;
    ptrdiff_t _size;
};

/// Visits a copy whose lists hold references, and turns those into the original tree to the copied one.
class RefFixer final : public MemoryVisitor {
public:
    RefFixer(const CopyPlan& plan, SceneObject* const* objects, Component* const* components)
        : _plan(plan), _objects(objects), _components(components) {}

private:
    void VisitRef(std::string_view, const RefField& field) override {
        // The copied lists still refer to the original's parts, which are the keys of the map. A
        // reference to anything else is left alone, and so is an empty one, as null is no key.
        if (const auto found = _plan._places.find(field.getObject(field.ref)); found != _plan._places.end()) {
            field.setFromObject(field.ref, _objects[found->second]);
        } else if (const auto other = _plan._places.find(field.getComponent(field.ref)); other != _plan._places.end()) {
            field.setFromComponent(field.ref, _components[other->second]);
        }
    }

    const CopyPlan& _plan;
    SceneObject* const* _objects;
    Component* const* _components;
};

CopyPlan::CopyPlan(const SceneObject& original, EPart part) {
    if (part == EPart::Whole) {
        AddObject(original, -1);
        AddToHookOrder(original);
    } else {
        // The top itself isn't in the plan: its children become roots, and references to it or to
        // its own components go on pointing at the original.
        for (const auto& child : original.GetChildren()) AddObject(*child, -1);
        for (const auto& child : original.GetChildren()) AddToHookOrder(*child);
    }
    // Only after the whole tree is numbered, because FieldPlanner looks up the targets of
    // references at once.
    for (ComponentStep& step : _components) {
        // Planning only looks at the fields.
        Component& component = const_cast<Component&>(*step.original);
        FieldPlanner planner(*this, step, component);
        component.Fields(planner);
    }
}

// Parents get smaller numbers than their children, and the components of one object stand
// together. Build relies on both.
void CopyPlan::AddObject(const SceneObject& object, int parent) {
    const int index = static_cast<int>(_objects.size());
    _objects.push_back({&object, parent});
    // Objects and components share this map but are counted separately, so a number only makes
    // sense together with the kind of pointer that was looked up.
    _places[&object] = index;
    for (const auto& component : object.GetComponents()) {
        _places[component.get()] = static_cast<int>(_components.size());
        _components.push_back({component.get(), index, {}, {}, {}, false});
    }
    for (const auto& child : object.GetChildren()) AddObject(*child, index);
}

// Children before parents, the order that OnCreate promises: for A with the children B and C it
// gives the components of B, C, then A.
void CopyPlan::AddToHookOrder(const SceneObject& object) {
    for (const auto& child : object.GetChildren()) AddToHookOrder(*child);
    for (const auto& component : object.GetComponents()) _hookOrder.push_back(_places[component.get()]);
}

void CopyPlan::CopyFields(const ComponentStep& step, Component& copy, SceneObject* const* objects, Component* const* components) const {
    // The offsets were measured from the Component base of the original; the copy is of the same
    // class, so they fit both.
    char* to = reinterpret_cast<char*>(&copy);
    const char* from = reinterpret_cast<const char*>(step.original);
    for (const Block& block : step.blocks) {
        if (block.copy) block.copy(to + block.offset, from + block.offset);
        else std::memcpy(to + block.offset, from + block.offset, block.size);
    }
    // References into the tree are set to their counterparts, others are copied as bytes. That
    // needs a Ref to be as large as Ref<SceneObject>, whatever it refers to.
    for (const RefStep& ref : step.refs) {
        void* field = to + ref.offset;
        if (ref.object >= 0) ref.field.setFromObject(field, objects[ref.object]);
        else if (ref.component >= 0) ref.field.setFromComponent(field, components[ref.component]);
        else std::memcpy(field, from + ref.offset, sizeof(Ref<SceneObject>));
    }
    // After the blocks, which fill the lists that the fixer goes through.
    if (step.hasRefsInLists) {
        RefFixer fixer(*this, objects, components);
        copy.Fields(fixer);
    }
    // Last, so that a record's hook finds its final values and redirected references.
    for (const Hook& hook : step.hooks) hook.run(to + hook.offset);
}

// The new roots know their parent, but it doesn't hold them yet: the caller owns them through
// parts.roots.
CopyPlan::Parts CopyPlan::Build(SceneObject* parent, Level* level) const {
    Parts parts;
    parts.objects.reserve(_objects.size());
    parts.components.reserve(_components.size());
    size_t next = 0;
    for (const ObjectStep& step : _objects) {
        const SceneObject& original = *step.original;
        auto owned = std::make_unique<SceneObject>(original._name);
        SceneObject& object = *owned;
        object._tag = original._tag;
        object._layer = original._layer;
        object._isActive = original._isActive;
        object._level = level;
        const Transform& pose = original._transform;
        object._transform.SetLocal(pose.GetLocalPosition(), pose.GetLocalRotation(), pose.GetLocalScale());
        object._children.reserve(original._children.size());
        object._components.reserve(original._components.size());
        if (step.parent < 0) {
            object._parent = parent;
            // Only the pointer moves; the reference to the object stays valid for the lines below.
            parts.roots.push_back(std::move(owned));
        } else {
            // The parent has a smaller number, so it has been made already.
            object._parent = parts.objects[static_cast<size_t>(step.parent)];
            object._parent->_children.push_back(std::move(owned));
        }
        // Planned in the same order as the objects, so one running index is enough: with two
        // components on the first object and one on the second, it goes from 0 to 2, then to 3.
        for (; next < _components.size() && _components[next].original->_object == &original; ++next) {
            const Component& source = *_components[next].original;
            Component& copy = object.AttachComponent(*source._class);
            // Set directly, since SetEnabled could have the scene review a component that isn't
            // created yet.
            copy._isEnabled = source._isEnabled;
            parts.components.push_back(&copy);
        }
        parts.objects.push_back(&object);
    }
    for (size_t i = 0; i < _components.size(); ++i) {
        CopyFields(_components[i], *parts.components[i], parts.objects.data(), parts.components.data());
    }
    return parts;
}

SceneObject& CopyPlan::Copy(const Place& place) const {
    // So it is when only the children are to be copied and there are none; the return below needs
    // a first object.
    if (_objects.empty()) throw std::logic_error("CopyPlan :: nothing to copy");
    Scene& scene = Scene::Get();
    // A parent decides the level, even where the place names another.
    Level* level = place.parent ? place.parent->_level : place.level ? place.level : &scene.GetActiveLevel();
    Parts parts = Build(place.parent, level);
    scene._objectCount += parts.objects.size();

    for (std::unique_ptr<SceneObject>& root : parts.roots) {
        // Taken before the move below, which empties root.
        SceneObject& object = *root;
        object.GetSiblings().push_back(std::move(root));
        if (place.parent) place.parent->MarkChanged();
        Scene::SetActiveInTree(object);
    }
    // With the tree in place and before any Create below. One that throws is logged, and the
    // others still get their call.
    for (Component* component : parts.components) {
        try {
            component->OnFieldsRead();
        } catch (...) {
            component->LogHookError("OnFieldsRead");
        }
    }
    for (size_t i = 0; place.hasWorldPose && i < _objects.size(); ++i) {
        // Only roots are placed, all of them at the same pose; what is below keeps its local one.
        if (_objects[i].parent >= 0) continue;
        parts.objects[i]->_transform.SetRotation(place.rotation);
        parts.objects[i]->_transform.SetPosition(place.position);
    }
    // Two passes, so that a component enabled by the second finds the whole copy created.
    for (const int index : _hookOrder) scene.Create(*parts.components[static_cast<size_t>(index)]);
    for (const int index : _hookOrder) scene.Review(*parts.components[static_cast<size_t>(index)]);
    // The copy of the original, or of its first child where only the children were copied.
    return *parts.objects[0];
}

// For a plan with exactly one root: only the first is handed over, and there has to be one.
std::unique_ptr<SceneObject> CopyPlan::CopyForPrefab(SceneObject* parent) const { return std::move(Build(parent, nullptr).roots.front()); }

// The new object knows its parent, but the parent holds it only after AddToPrefab.
std::unique_ptr<SceneObject> CopyPlan::MakeForPrefab(std::string name, SceneObject* parent) {
    auto object = std::make_unique<SceneObject>(std::move(name));
    object->_parent = parent;
    return object;
}

// Doesn't set the child's parent, so the child must have been made or copied for this same one.
void CopyPlan::AddToPrefab(SceneObject& parent, std::unique_ptr<SceneObject> child) { parent._children.push_back(std::move(child)); }

// The plan serves a single copy here; for many copies of one original, keeping a CopyPlan saves
// the planning.
SceneObject& CopyObject(const SceneObject& original, SceneObject* parent) { return CopyPlan(original).Copy({.parent = parent}); }
