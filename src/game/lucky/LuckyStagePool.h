#pragma once

#include "engine/core/Random.h"

#include <vector>

/// Things from which chance picks, each only once.
template <class T>
class LuckyStagePool {
public:
    void AddItemToPool(T item) { _items.push_back(std::move(item)); }
    void RemoveItemFromPoolAt(size_t index) { _items.erase(_items.begin() + static_cast<std::ptrdiff_t>(index)); }
    /// The empty value when none is left.
    T PickItemFromPool() {
        if (_items.empty()) return T{};
        const auto index = static_cast<size_t>(Random::Range(0, static_cast<int32_t>(_items.size())));
        T item = std::move(_items[index]);
        RemoveItemFromPoolAt(index);
        return item;
    }

private:
    std::vector<T> _items;
};
