#pragma once

#include "engine/core/Math.h"
#include "engine/physics/ColliderRow.h"
#include "engine/physics/Triggers.h"
#include "engine/scene/LayerTable.h"

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

struct Shape;

/// Finds colliders in the x-y plane, and notices which of them meet. Nothing is simulated.
///
/// Queries know every movement and every disabled collider at once, and see triggers like all others. They find
/// in the order in which colliders were enabled, oldest first, so that the same game finds the same. What they
/// found stays usable until the frame ends; whoever keeps it longer holds it by a Ref.
class Physics {
public:
    Physics();
    ~Physics();
    Physics(const Physics&) = delete;
    Physics& operator=(const Physics&) = delete;

    static Physics& Get();

    /// The first; none if there is none.
    Collider* FindInCircle(Vec2 center, float radius, LayerMask layers);
    std::vector<Collider*> FindAllInCircle(Vec2 center, float radius, LayerMask layers);
    /// The first that the buffer holds; gives their number. Allocates nothing.
    size_t FindAllInCircle(Vec2 center, float radius, LayerMask layers, std::span<Collider*> found);
    std::vector<Collider*> FindAllInBox(Vec2 center, Vec2 size, float degrees, LayerMask layers);

    enum class ETriggers { Include, LeaveOut };
    /// What overlaps this one, itself left out; it needn't be enabled. `found` is filled anew.
    void FindAllTouching(const Collider& collider, LayerMask layers, std::vector<Collider*>& found, ETriggers triggers = ETriggers::Include);

    /// At every fixed step, after its hooks: tells who has met and who has parted.
    void RunTriggers();

private:
    friend class Collider;

    /// An enabled collider and what queries need to know of it.
    struct Entry;
    /// One that a query found: its age above its slot.
    using Hit = uint64_t;

    void Add(Collider& collider);
    void Remove(Collider& collider);
    /// Something about it has changed; it is looked at before the next query.
    void Note(uint32_t slot);
    void Refresh();
    void Refresh(uint32_t slot);

    /// Fills _hits, in no order.
    void Find(const Shape& shape, LayerMask layers);
    void SortHits();
    Entry& GetEntry(Hit hit);
    std::vector<Collider*> TakeHits();

    void LeaveRow(Entry& entry);
    /// Numbers all by their age, once after one was added.
    void RankAll();
    void SortTouching();

    std::array<ColliderRow, LayerTable::Count> _rows;
    std::vector<Entry> _entries;
    std::vector<uint32_t> _freeSlots;
    std::vector<uint32_t> _noted;
    std::vector<Hit> _hits;
    /// All that were added, oldest first, and some that have gone since.
    std::vector<Hit> _byAge;
    /// Of the collider that asks what it touches; kept for its memory.
    std::unique_ptr<Shape> _asked;
    uint32_t _lastAge = 0;

    Triggers _triggers;
    std::vector<Triggers::Contact> _touching;
    std::vector<Triggers::Contact> _sorted;
    std::vector<uint32_t> _touchingRanks;
    /// For each rank, how many contacts its collider has with younger ones.
    std::vector<uint32_t> _contactCounts;
    bool _isRanked = false;
};
