/*
 * Keeps the tree of objects: who owns whom, in what order and in which level. An attached object
 * sits in one list, its parent's children or the roots of its level, and a move hands ownership
 * from one list to the other. What switches hooks on or off goes through the Scene: it reviews
 * activity after a change, and destruction is just queued there for later. An object without a
 * level belongs to a prefab, so its activity isn't reviewed and its new components get no
 * OnCreate.
 */
#include "engine/scene/SceneObject.h"

#include "engine/core/Log.h"
#include "engine/scene/LayerTable.h"
#include "engine/scene/Scene.h"

#include <algorithm>
#include <stdexcept>

SceneObject::SceneObject(std::string name) : _name(std::move(name)), _transform(*this) {}

SceneObject::~SceneObject() = default;

void SceneObject::SetLayer(int layer) {
    // Out of range goes to the nearest end: -3 becomes 0.
    _layer = std::clamp(layer, 0, LayerTable::Count - 1);
    _transform.TellWatchers();
}

void SceneObject::SetLayerOfTree(int layer) {
    SetLayer(layer);
    for (const auto& child : _children) child->SetLayerOfTree(layer);
}

void SceneObject::SetActive(bool isActive) {
    if (_isActive == isActive || _isDying) return;
    _isActive = isActive;
    if (_level) Scene::Get().ReviewActivity(*this);
}

void SceneObject::Destroy() {
    if (_isDestroyed) return;
    if (!_level) throw std::logic_error("SceneObject::Destroy :: \"" + _name + "\" belongs to a prefab");
    _isDestroyed = true;
    // Queued once, since the flag turns a second call away. The object stays in the tree until
    // Scene::RunDestruction gets to it.
    Scene::Get()._destroyed.push_back(this);
}

void SceneObject::MarkTreeChanged() {
    // Goes on to the parent even if this object was marked already. Attach needs that: a marked
    // object may come under a parent that isn't marked.
    _hasChanged = true;
    // Whoever is marked has marked all above.
    for (SceneObject* object = _parent; object && !object->_hasChanged; object = object->_parent) object->_hasChanged = true;
}

SceneObject& SceneObject::GetRoot() {
    SceneObject* root = this;
    while (root->_parent) root = root->_parent;
    return *root;
}

bool SceneObject::IsBelow(const SceneObject& other) const {
    for (const SceneObject* object = _parent; object; object = object->_parent) {
        if (object == &other) return true;
    }
    return false;
}

std::vector<std::unique_ptr<SceneObject>>& SceneObject::GetSiblings() {
    if (_parent) return _parent->_children;
    if (_level) return _level->_roots;
    throw std::logic_error("SceneObject :: the root of a prefab has no siblings");
}

void SceneObject::SetLevelOfTree(Level* level) {
    _level = level;
    for (const auto& child : _children) child->SetLevelOfTree(level);
}

void SceneObject::SetParent(SceneObject* parent, EPose pose) { MoveTo(parent, parent ? parent->_level : _level, pose); }

void SceneObject::SurviveLevels() { MoveTo(nullptr, Scene::Get()._survivors, EPose::KeepLocal); }

void SceneObject::MoveTo(SceneObject* parent, Level* level, EPose pose) {
    // IsBelow doesn't count the object itself, so that case is tested apart. A cycle would make
    // the walks up the parents endless.
    if (parent == this || (parent && parent->IsBelow(*this))) throw std::logic_error("SceneObject::SetParent :: \"" + _name + "\" can't go below itself");
    if (_isDying || (parent && parent->_isDying)) {
        Log::Error("SceneObject::SetParent :: \"" + _name + "\" or its new parent is being destroyed");
        return;
    }
    // With the same parent and level the object keeps its place among its siblings, but the hooks
    // below still run.
    if (parent != _parent || level != _level) {
        if (pose == EPose::KeepWorld) AttachInPlace(parent, level);
        else Attach(parent, level);
    }
    if (pose == EPose::Reset) _transform.SetLocal(Vec3(0.0f), Quat(1.0f, 0.0f, 0.0f, 0.0f), Vec3(1.0f));
    // By index and with the size read anew: a hook may add a component, and the vector may then
    // move its storage.
    for (size_t i = 0; i < _components.size(); ++i) {
        try {
            _components[i]->OnParentChanged(pose);
        } catch (...) {
            _components[i]->LogHookError("OnParentChanged");
        }
    }
    // The flag says that this is a move: components that wake up with it keep their routines,
    // which a plain reactivation would stop.
    if (_level) Scene::Get().ReviewActivity(*this, true);
}

void SceneObject::Attach(SceneObject* parent, Level* level) {
    auto& siblings = GetSiblings();
    const auto place = siblings.begin() + static_cast<ptrdiff_t>(GetSiblingIndex());
    // Owns the object between the two lists. Without it, erasing the slot would delete the object.
    std::unique_ptr<SceneObject> self = std::move(*place);
    siblings.erase(place);
    if (_parent) _parent->MarkChanged();
    _parent = parent;
    // Has to come before the next GetSiblings, which takes the roots of _level if there is no
    // parent.
    if (level != _level) SetLevelOfTree(level);
    GetSiblings().push_back(std::move(self));
    _transform.MarkStale();
    MarkTreeChanged();
}

void SceneObject::AttachInPlace(SceneObject* parent, Level* level) {
    const Vec3 position = _transform.GetPosition();
    const Quat rotation = _transform.GetRotation();
    const Vec3 scale = _transform.GetScale();
    Attach(parent, level);
    const Vec3 above = parent ? parent->_transform.GetScale() : Vec3(1.0f);
    // World scale 2 under a parent of scale 4 becomes a local 0.5. Under a scale of 0 there is
    // nothing to divide by, and the 2 stays as it is.
    const auto ratio = [](float a, float b) { return b == 0.0f ? a : a / b; };
    _transform.SetLocalScale({ratio(scale.x, above.x), ratio(scale.y, above.y), ratio(scale.z, above.z)});
    _transform.SetRotation(rotation);
    _transform.SetPosition(position);
}

SceneObject* SceneObject::FindChild(std::string_view name) const {
    for (const auto& child : _children) {
        if (child->_name == name) return child.get();
    }
    return nullptr;
}

// Takes one name per round: "../Hat" goes to the parent with "Hat" left, then finds that child
// with nothing left. Empty names are skipped, so "Body//Hand" is "Body/Hand", and an empty path
// gives the object itself. Above the root or at an unknown name it ends with none.
SceneObject* SceneObject::FindPath(std::string_view path) {
    SceneObject* object = this;
    while (object && !path.empty()) {
        const size_t slash = path.find('/');
        const std::string_view name = path.substr(0, slash);
        path.remove_prefix(slash == std::string_view::npos ? path.size() : slash + 1);
        if (name == "..") object = object->_parent;
        else if (name != "." && !name.empty()) object = object->FindChild(name);
    }
    return object;
}

std::string SceneObject::GetPath() const { return _parent ? _parent->GetPath() + "/" + _name : _name; }

size_t SceneObject::GetSiblingIndex() const {
    const auto& siblings = const_cast<SceneObject*>(this)->GetSiblings();
    // Counted all at once, so that each of thousands doesn't look for itself.
    if (_siblingIndex >= siblings.size() || siblings[_siblingIndex].get() != this) {
        uint32_t count = 0;
        for (const auto& sibling : siblings) sibling->_siblingIndex = count++;
    }
    return _siblingIndex;
}

void SceneObject::SetSiblingIndex(size_t index) {
    auto& siblings = GetSiblings();
    const size_t from = GetSiblingIndex();
    const size_t to = std::min(index, siblings.size() - 1);
    const auto at = [&](size_t i) { return siblings.begin() + static_cast<ptrdiff_t>(i); };
    // In A B C D, moving B from 1 to 3 gives A C D B, and moving D from 3 to 1 gives A D B C. The
    // cached indices go stale here; GetSiblingIndex notices and counts again.
    if (from < to) std::rotate(at(from), at(from + 1), at(to + 1));
    if (from > to) std::rotate(at(to), at(from), at(from + 1));
    if (from != to) MarkTreeChanged();
}

Component& SceneObject::AttachComponent(const ClassInfo& info) {
    Component& component = *_components.emplace_back(info.create());
    component._object = this;
    component._class = &info;
    _hasTriggerHooks |= info.hasTriggerHooks;
    return component;
}

Component& SceneObject::AddComponent(const ClassInfo& info) {
    const auto isNeeded = [&](const auto& component) { return info.needed->isInstance(*component); };
    // The needed one comes first, with its own needs and hooks, so that it is there when this
    // one's OnCreate runs. A derived class will do as well.
    if (info.needed && std::none_of(_components.begin(), _components.end(), isNeeded)) AddComponent(*info.needed);
    Component& component = AttachComponent(info);
    _transform.TellWatchers();
    if (_level) {
        // Review switches on only what is created, so OnCreate comes before OnEnable. On an
        // inactive object OnEnable waits until it wakes up.
        Scene::Get().Create(component);
        Scene::Get().Review(component);
    }
    return component;
}
