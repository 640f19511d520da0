#include "engine/physics/Physics.h"

#include "engine/Engine.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Shape.h"
#include "engine/scene/SceneObject.h"

#include <box2d/b2_dynamic_tree.h>

#include <algorithm>

struct Physics::Entry {
    /// None: the slot is free.
    Collider* collider = nullptr;
    Shape shape;
    uint32_t layer = 0;
    uint32_t age = 0;
    int32_t leaf = b2_nullNode;
    bool isCircle = false;
    bool isTrigger = false;
    bool hasHooks = false;
    bool isNoted = false;
};

Physics::Physics() : _tree(std::make_unique<b2DynamicTree>()), _asked(std::make_unique<Shape>()) {}
Physics::~Physics() = default;

Physics& Physics::Get() { return Engine::Get().GetPhysics(); }

// ---- colliders

void Physics::Add(Collider& collider) {
    if (_freeSlots.empty()) {
        _freeSlots.push_back(static_cast<uint32_t>(_entries.size()));
        _entries.emplace_back();
    }
    const uint32_t slot = _freeSlots.back();
    _freeSlots.pop_back();
    collider._slot = slot;
    _entries[slot].collider = &collider;
    _entries[slot].age = ++_lastAge;
    Note(slot);
}

void Physics::Remove(Collider& collider) {
    const uint32_t slot = std::exchange(collider._slot, Collider::NoSlot);
    Entry& entry = _entries[slot];
    entry.collider = nullptr;
    if (entry.leaf != b2_nullNode) _tree->DestroyProxy(std::exchange(entry.leaf, b2_nullNode));
    _freeSlots.push_back(slot);
    _triggers.End(collider);
}

void Physics::Note(uint32_t slot) {
    if (std::exchange(_entries[slot].isNoted, true)) return;
    _noted.push_back(slot);
}

void Physics::Refresh() {
    for (const uint32_t slot : _noted) Refresh(slot);
    _noted.clear();
}

static b2AABB GetBounds(const Shape& shape) {
    const float radius = std::max(shape.radius, 0.0f);
    return {{shape.center.x - radius, shape.center.y - radius}, {shape.center.x + radius, shape.center.y + radius}};
}

void Physics::Refresh(uint32_t slot) {
    Entry& entry = _entries[slot];
    entry.isNoted = false;
    if (!entry.collider) return;
    const SceneObject& object = entry.collider->GetObject();
    entry.layer = 1u << object.GetLayer();
    entry.isTrigger = entry.collider->IsTrigger();
    entry.hasHooks = object.HasTriggerHooks();

    entry.shape.pieces.clear();
    entry.collider->MakeShape(entry.shape);
    entry.isCircle = entry.shape.IsCircle();
    const b2AABB bounds = GetBounds(entry.shape);
    if (entry.leaf == b2_nullNode) entry.leaf = _tree->CreateProxy(bounds, reinterpret_cast<void*>(uintptr_t{slot}));
    else _tree->MoveProxy(entry.leaf, bounds, {0.0f, 0.0f});
}

// ---- queries

void Physics::Find(const Shape& shape, LayerMask layers) {
    Refresh();
    _hits.clear();

    struct Visitor {
        Physics& physics;
        const Shape& shape;
        uint32_t layers;
        bool isCircle;

        bool QueryCallback(int32 leaf) {
            const auto slot = static_cast<uint32_t>(reinterpret_cast<uintptr_t>(physics._tree->GetUserData(leaf)));
            const Entry& entry = physics._entries[slot];
            if (entry.layer & layers && Overlaps(entry)) physics._hits.push_back(Hit{entry.age} << 32 | slot);
            return true;
        }
        bool Overlaps(const Entry& entry) const {
            if (!isCircle || !entry.isCircle) return shape.Overlaps(entry.shape);
            const float x = entry.shape.center.x - shape.center.x;
            const float y = entry.shape.center.y - shape.center.y;
            const float reach = entry.shape.radius + shape.radius;
            return x * x + y * y <= reach * reach;
        }
    };
    Visitor visitor{*this, shape, layers, shape.IsCircle()};
    _tree->Query(&visitor, GetBounds(shape));
}

void Physics::SortHits() { std::sort(_hits.begin(), _hits.end()); }

Physics::Entry& Physics::GetEntry(Hit hit) { return _entries[static_cast<uint32_t>(hit)]; }

std::vector<Collider*> Physics::TakeHits() {
    SortHits();
    std::vector<Collider*> found;
    found.reserve(_hits.size());
    for (const Hit hit : _hits) found.push_back(GetEntry(hit).collider);
    return found;
}

Collider* Physics::FindInCircle(Vec2 center, float radius, LayerMask layers) {
    Find(Shape::OfCircle(center, radius), layers);
    return _hits.empty() ? nullptr : GetEntry(*std::min_element(_hits.begin(), _hits.end())).collider;
}

std::vector<Collider*> Physics::FindAllInCircle(Vec2 center, float radius, LayerMask layers) {
    Find(Shape::OfCircle(center, radius), layers);
    return TakeHits();
}

size_t Physics::FindAllInCircle(Vec2 center, float radius, LayerMask layers, std::span<Collider*> found) {
    Find(Shape::OfCircle(center, radius), layers);
    SortHits();
    const size_t count = std::min(found.size(), _hits.size());
    for (size_t i = 0; i < count; ++i) found[i] = GetEntry(_hits[i]).collider;
    return count;
}

std::vector<Collider*> Physics::FindAllInBox(Vec2 center, Vec2 size, float degrees, LayerMask layers) {
    Find(Shape::OfBox(center, size, degrees), layers);
    return TakeHits();
}

void Physics::FindAllTouching(const Collider& collider, LayerMask layers, std::vector<Collider*>& found, ETriggers triggers) {
    _asked->pieces.clear();
    collider.MakeShape(*_asked);
    Find(*_asked, layers);
    SortHits();
    found.clear();
    for (const Hit hit : _hits) {
        const Entry& entry = GetEntry(hit);
        if (entry.collider == &collider || (entry.isTrigger && triggers == ETriggers::LeaveOut)) continue;
        found.push_back(entry.collider);
    }
}

// ---- triggers

void Physics::RunTriggers() {
    Refresh();
    _touching.clear();
    // Only those matter whose objects have a hook to be told.
    for (const Entry& entry : _entries) {
        if (!entry.collider || !entry.hasHooks) continue;
        const SceneObject& object = entry.collider->GetObject();
        Find(entry.shape, LayerTable::Get().GetMeetings(object.GetLayer()));
        for (const Hit hit : _hits) {
            const Entry& other = GetEntry(hit);
            // Where both have hooks they find each other; the older one counts.
            const bool isOlder = entry.age < other.age;
            if (!isOlder && other.hasHooks) continue;
            if (!entry.isTrigger && !other.isTrigger) continue;
            if (&other.collider->GetObject() == &object) continue;
            const Entry& older = isOlder ? entry : other;
            const Entry& younger = isOlder ? other : entry;
            _touching.push_back({uint64_t{older.age} << 32 | younger.age, older.collider, younger.collider});
        }
    }
    std::sort(_touching.begin(), _touching.end(), [](const Triggers::Contact& a, const Triggers::Contact& b) { return a.pair < b.pair; });
    _triggers.Update(_touching);
}
