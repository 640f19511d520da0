#pragma once

#include "engine/core/Math.h"

#include <array>
#include <cstdint>
#include <cstring>
#include <limits>
#include <vector>

/// The circles around the colliders of one layer, side by side in blocks: a block is compared at one go, faster than a
/// tree is climbed down. From time to time neighbours on the field are put into one block, so that a search passes over
/// those that it doesn't reach.
class ColliderRow {
public:
    /// Gives its place. The slot is whatever the owner knows it by.
    uint32_t Add(uint32_t slot);
    void Remove(uint32_t place);
    /// With a radius below 0 it lies nowhere.
    void Set(uint32_t place, Vec2 center, float radius);

    /// After many changes it pays to put everything in order. All places change then.
    bool IsUntidy() const { return _gaps * 4 > _slots.size() || _changes > _slots.size() * 16; }
    void Tidy();
    /// By place.
    const std::vector<uint32_t>& GetSlots() const { return _slots; }

    /// Calls `visit` with the slot of each whose circle touches this one.
    template <class Visit>
    void Find(Vec2 center, float radius, Visit visit) const;

private:
    static constexpr size_t BlockSize = 64;
    static constexpr uint32_t Gap = UINT32_MAX;

    /// Holds all of its circles.
    struct Bounds {
        Vec2 min{std::numeric_limits<float>::max()};
        Vec2 max{std::numeric_limits<float>::lowest()};
    };

    /// One that is being put in order.
    struct Circle {
        int64_t strip;
        Vec2 center;
        float radius;
        uint32_t slot;
    };

    // Whole blocks; what is missing from the last one lies nowhere.
    std::vector<float> _x;
    std::vector<float> _y;
    std::vector<float> _radius;
    std::vector<uint32_t> _slots;
    std::vector<Bounds> _bounds;
    /// Kept for its memory.
    std::vector<Circle> _circles;
    size_t _gaps = 0;
    size_t _changes = 0;
};

template <class Visit>
void ColliderRow::Find(Vec2 center, float radius, Visit visit) const {
    for (size_t block = 0; block < _bounds.size(); ++block) {
        const Bounds& bounds = _bounds[block];
        if (center.x + radius < bounds.min.x || center.x - radius > bounds.max.x) continue;
        if (center.y + radius < bounds.min.y || center.y - radius > bounds.max.y) continue;

        const size_t first = block * BlockSize;
        const float* x = _x.data() + first;
        const float* y = _y.data() + first;
        const float* radii = _radius.data() + first;
        alignas(16) std::array<uint32_t, BlockSize> isNear;
        for (size_t i = 0; i < BlockSize; ++i) {
            const float dx = x[i] - center.x;
            const float dy = y[i] - center.y;
            const float reach = radii[i] + radius;
            isNear[i] = dx * dx + dy * dy <= reach * reach ? 1 : 0;
        }
        for (size_t i = 0; i < BlockSize; i += 4) {
            uint64_t pairs[2];
            std::memcpy(pairs, &isNear[i], sizeof pairs);
            if ((pairs[0] | pairs[1]) == 0) continue;
            for (size_t j = i; j < i + 4; ++j) {
                if (isNear[j]) visit(_slots[first + j]);
            }
        }
    }
}
