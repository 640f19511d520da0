/*
 * Stores circles in blocks with bounds around each, so that Find can pass over whole blocks. Set
 * only widens the bounds and Remove only leaves a gap; Tidy packs the rest anew, after which the
 * owner must read the new places from GetSlots.
 */
#include "engine/physics/ColliderRow.h"

#include <algorithm>
#include <cmath>
#include <utility>

// A comparison with NaN is false, so the distance test in Find fails for such a place without a
// branch of its own.
static constexpr float Nowhere = std::numeric_limits<float>::quiet_NaN();

uint32_t ColliderRow::Add(uint32_t slot) {
    const size_t place = _slots.size();
    if (place == _x.size()) {
        _x.resize(place + BlockSize, Nowhere);
        _y.resize(place + BlockSize);
        _radius.resize(place + BlockSize);
        _bounds.emplace_back();
    }
    _slots.push_back(slot);
    return static_cast<uint32_t>(place);
}

void ColliderRow::Remove(uint32_t place) {
    _x[place] = Nowhere;
    _slots[place] = Gap;
    ++_gaps;
}

void ColliderRow::Set(uint32_t place, Vec2 center, float radius) {
    ++_changes;
    _x[place] = radius < 0.0f ? Nowhere : center.x;
    _y[place] = center.y;
    _radius[place] = radius;
    if (radius < 0.0f) return;
    Bounds& bounds = _bounds[place / BlockSize];
    bounds.min = glm::min(bounds.min, center - radius);
    bounds.max = glm::max(bounds.max, center + radius);
}

void ColliderRow::Tidy() {
    _circles.clear();
    Bounds all;
    for (size_t i = 0; i < _slots.size(); ++i) {
        if (_slots[i] == Gap) continue;
        _circles.push_back({0, {_x[i], _y[i]}, _radius[i], _slots[i]});
        if (std::isnan(_x[i])) continue;
        all.min = glm::min(all.min, _circles.back().center);
        all.max = glm::max(all.max, _circles.back().center);
    }
    // Strips as high as a block is wide, each from left to right.
    const Vec2 size = glm::max(all.max - all.min, Vec2(1.0f));
    // Spread evenly, a block's circles fill a square of this height: 6400 circles on 800 by 800
    // give sqrt(800 * 800 * 64 / 6400) = 80.
    const float height = std::sqrt(size.x * size.y * float(BlockSize) / float(std::max(_circles.size(), size_t{1})));
    for (Circle& circle : _circles) {
        if (std::isnan(circle.center.x)) circle.strip = std::numeric_limits<int64_t>::max();
        else circle.strip = ToInt64((circle.center.y - all.min.y) / height);
    }
    std::sort(_circles.begin(), _circles.end(), [](const Circle& a, const Circle& b) {
        // Circles that lie nowhere share the last strip and count as equal, since comparing their
        // NaN would break the order that std::sort relies on.
        if (a.strip != b.strip || std::isnan(a.center.x)) return a.strip < b.strip;
        return a.center.x < b.center.x;
    });

    _x.clear();
    _y.clear();
    _radius.clear();
    _slots.clear();
    _bounds.clear();
    for (const Circle& circle : _circles) Set(Add(circle.slot), circle.center, circle.radius);
    // Reset last, because Set has just counted every circle as a change.
    _gaps = _changes = 0;
}
