/*
 * Keeps an entry for each enabled collider and finds those that a shape touches. Changes only put
 * slots on a list, and Refresh brings entries and rows up to date before a search. Find gathers
 * hits from one row per layer; the queries then order them by age, so results don't depend on
 * places in the rows. RunTriggers uses the same search to collect touching pairs for Triggers. The
 * hits are a shared member, so each Find overwrites those of the one before.
 */
#include "engine/physics/Physics.h"

#include "engine/Engine.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Shape.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

// A copy of what searches need, as of the last Refresh, so that they needn't ask the colliders.
struct Physics::Entry {
    /// None: the slot is free.
    Collider* collider = nullptr;
    Shape shape;
    uint32_t layer = 0;
    uint32_t age = 0;
    /// How many are older, when they were last counted.
    uint32_t rank = 0;
    // The layer's number, which is also the index of its row; -1 while it is in none. The place
    // counts only together with it.
    int32_t row = -1;
    uint32_t place = 0;
    const SceneObject* object = nullptr;
    bool isCircle = false;
    bool isTrigger = false;
    bool hasHooks = false;
    // True while the slot stands in _noted, so that it is listed once however often it changes.
    bool isNoted = false;
};

Physics::Physics() : _asked(std::make_unique<Shape>()) {}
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
    _entries[slot].age = collider._age = ++_lastAge;
    // The age stands in the upper half and the slot in the lower, so comparing two hits compares
    // their ages first.
    _byAge.push_back(Hit{_lastAge} << 32 | slot);
    _isRanked = false;
    Note(slot);
}

void Physics::Remove(Collider& collider) {
    const uint32_t slot = std::exchange(collider._slot, Collider::NoSlot);
    Entry& entry = _entries[slot];
    entry.collider = nullptr;
    LeaveRow(entry);
    // The slot may still stand in _noted. Refresh passes over it while it is free; if another
    // collider has it by then, that one is refreshed.
    _freeSlots.push_back(slot);
    _triggers.End(collider);
}

void Physics::Note(uint32_t slot) {
    if (std::exchange(_entries[slot].isNoted, true)) return;
    _noted.push_back(slot);
}

void Physics::Refresh() {
    if (_noted.empty()) return;
    for (const uint32_t slot : _noted) Refresh(slot);
    _noted.clear();
    for (ColliderRow& row : _rows) {
        if (!row.IsUntidy()) continue;
        row.Tidy();
        uint32_t place = 0;
        // Tidy has moved the circles and left no gaps, so the new places simply count up.
        for (const uint32_t slot : row.GetSlots()) _entries[slot].place = place++;
    }
}

void Physics::LeaveRow(Entry& entry) {
    if (entry.row >= 0) _rows[size_t(std::exchange(entry.row, -1))].Remove(entry.place);
}

void Physics::Refresh(uint32_t slot) {
    Entry& entry = _entries[slot];
    entry.isNoted = false;
    if (!entry.collider) return;
    const SceneObject& object = entry.collider->GetObject();
    entry.object = &object;
    entry.layer = 1u << object.GetLayer();
    entry.isTrigger = entry.collider->IsTrigger();
    entry.hasHooks = object.HasTriggerHooks();

    entry.shape.pieces.clear();
    entry.collider->MakeShape(entry.shape);
    entry.isCircle = entry.shape.IsCircle();
    // Only a change of layer needs a new place; a move within the layer just sets the circle
    // again.
    if (entry.row != object.GetLayer()) {
        LeaveRow(entry);
        entry.row = object.GetLayer();
        entry.place = _rows[size_t(entry.row)].Add(slot);
    }
    _rows[size_t(entry.row)].Set(entry.place, entry.shape.center, entry.shape.radius);
}

// ---- queries

void Physics::Find(const Shape& shape, LayerMask layers) {
    Refresh();
    _hits.clear();
    if (shape.radius < 0.0f) return;
    const bool isCircle = shape.IsCircle();
    // Visits the set bits from the lowest up, as left & (left - 1) clears the lowest one: 0b1010
    // searches rows 1 and 3.
    for (uint32_t left = layers; left != 0; left &= left - 1) {
        _rows[size_t(__builtin_ctz(left))].Find(shape.center, shape.radius, [&](uint32_t slot) {
            const Entry& entry = _entries[slot];
            // The row has compared the enclosing circles, which settles it between two circles.
            // Any other pair needs the exact test.
            if ((isCircle && entry.isCircle) || shape.Overlaps(entry.shape)) _hits.push_back(Hit{entry.age} << 32 | slot);
        });
    }
}

void Physics::SortHits() { std::sort(_hits.begin(), _hits.end()); }

// The cast drops the age and leaves the slot.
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
    // The smallest hit is the oldest collider, and finding it needs no sorting.
    return _hits.empty() ? nullptr : GetEntry(*std::min_element(_hits.begin(), _hits.end())).collider;
}

std::vector<Collider*> Physics::FindAllInCircle(Vec2 center, float radius, LayerMask layers) {
    Find(Shape::OfCircle(center, radius), layers);
    return TakeHits();
}

size_t Physics::FindAllInCircle(Vec2 center, float radius, LayerMask layers, std::span<Collider*> found) {
    Find(Shape::OfCircle(center, radius), layers);
    SortHits();
    // If there is too little room, the oldest are the ones that are given.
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
    // The shape comes from the collider itself and not from an entry, so the collider needn't be
    // enabled.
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
    RankAll();
    _touching.clear();
    _touchingRanks.clear();
    _contactCounts.assign(_entries.size(), 0);
    // Only those matter whose objects have a hook to be told.
    for (const Entry& entry : _entries) {
        if (!entry.collider || !entry.hasHooks) continue;
        const SceneObject& object = entry.collider->GetObject();
        // Find calls Refresh each time, which returns at once because nothing is noted any more.
        Find(entry.shape, LayerTable::Get().GetMeetings(object.GetLayer()));
        for (const Hit hit : _hits) {
            const Entry& other = GetEntry(hit);
            // Where both have hooks they find each other; the older one counts.
            const bool isOlder = entry.age < other.age;
            // An older one without hooks doesn't search by itself, so the younger must report that
            // pair. The entry's own hit is dropped here too.
            if (!isOlder && other.hasHooks) continue;
            if (!entry.isTrigger && !other.isTrigger) continue;
            if (other.object == &object) continue;
            const Entry& older = isOlder ? entry : other;
            const Entry& younger = isOlder ? other : entry;
            ++_contactCounts[older.rank];
            _touchingRanks.push_back(older.rank);
            // The older age goes above the younger, so a pair has the same key whichever of the
            // two found it.
            _touching.push_back({uint64_t{older.age} << 32 | younger.age, older.collider, younger.collider});
        }
    }
    SortTouching();
    _triggers.Update(_touching);
}

void Physics::RankAll() {
    // Only Add asks for a new count. A removal leaves a hole in the ranks, which doesn't change
    // their order.
    if (std::exchange(_isRanked, true)) return;
    std::erase_if(_byAge, [this](Hit hit) {
        const Entry& entry = GetEntry(hit);
        // The slot may have gone to a younger collider since; its age then differs from the one in
        // the hit.
        return !entry.collider || entry.age != hit >> 32;
    });
    uint32_t rank = 0;
    // Add appends in order of age, so counting through is enough: ages 4, 9 and 12 get ranks 0, 1
    // and 2. Ranks stay below the number of entries and can index _contactCounts, which ages could
    // not.
    for (const Hit hit : _byAge) GetEntry(hit).rank = rank++;
}

// Thousands of contacts are first put where their older collider has its turn, and only there compared.
void Physics::SortTouching() {
    uint32_t end = 0;
    // Turns the counts into the places where each group begins: 2, 0, 3 become 0, 2, 2.
    for (uint32_t& count : _contactCounts) count = std::exchange(end, end + count);
    _sorted.resize(_touching.size());
    // Each contact takes the next place of its group and moves it on by one, so 0, 2, 2 end as 2,
    // 2, 5.
    for (size_t i = 0; i < _touching.size(); ++i) _sorted[_contactCounts[_touchingRanks[i]]++] = _touching[i];
    // Each place now holds where the next one's contacts begin.
    size_t begin = 0;
    for (const uint32_t next : _contactCounts) {
        // Within a group the older age is the same, so this orders by the younger one.
        std::sort(_sorted.begin() + ptrdiff_t(begin), _sorted.begin() + ptrdiff_t(next), [](const Triggers::Contact& a, const Triggers::Contact& b) { return a.pair < b.pair; });
        begin = next;
    }
    _touching.swap(_sorted);
}
