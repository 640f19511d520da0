#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <stdexcept>
#include <tuple>
#include <utility>
#include <vector>

/// A map that keeps its entries in the order in which their keys were first added. Small ones are searched
/// in place; larger ones have an index beside them.
template <class Key, class Value>
class OrderedMap {
public:
    using Entry = std::pair<Key, Value>;
    using value_type = Entry;

    OrderedMap() = default;
    /// Of several values under one key the last counts.
    OrderedMap(std::initializer_list<Entry> entries) {
        for (const Entry& entry : entries) (*this)[entry.first] = entry.second;
    }

    auto begin() { return _entries.begin(); }
    auto end() { return _entries.end(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }
    size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }
    void reserve(size_t count) { _entries.reserve(count); }

    void clear() {
        _entries.clear();
        _index.clear();
    }

    Value* Find(const Key& key) {
        const size_t at = IndexOf(key);
        return at < _entries.size() ? &_entries[at].second : nullptr;
    }
    const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(const Key& key) const { return Find(key) != nullptr; }

    const Value& At(const Key& key) const {
        if (const Value* value = Find(key)) return *value;
        throw std::out_of_range("OrderedMap::At :: no such key");
    }

    /// The value under this key; a new one at the end where there was none.
    Value& operator[](const Key& key) {
        if (Value* value = Find(key)) return *value;
        _entries.emplace_back(std::piecewise_construct, std::forward_as_tuple(key), std::forward_as_tuple());
        if (_entries.size() * 2 > _index.size()) BuildIndex();
        else AddToIndex(_entries.size() - 1);
        return _entries.back().second;
    }

    bool Remove(const Key& key) {
        const size_t at = IndexOf(key);
        if (at == _entries.size()) return false;
        _entries.erase(_entries.begin() + at);
        BuildIndex();
        return true;
    }

    bool operator==(const OrderedMap& other) const { return _entries == other._entries; }

private:
    static constexpr size_t SearchedInPlace = 16;

    size_t IndexOf(const Key& key) const {
        if (_index.empty()) {
            size_t at = 0;
            while (at < _entries.size() && !(_entries[at].first == key)) ++at;
            return at;
        }
        for (size_t place = GetPlace(key);; place = (place + 1) & (_index.size() - 1)) {
            if (_index[place] == 0) return _entries.size();
            const size_t at = _index[place] - 1;
            if (_entries[at].first == key) return at;
        }
    }

    // Where the search for a key begins; the index has 2^n places.
    size_t GetPlace(const Key& key) const {
        const uint64_t spread = uint64_t(std::hash<Key>()(key)) * 0x9E3779B97F4A7C15u;
        return (spread >> 32) & (_index.size() - 1);
    }

    void AddToIndex(size_t at) {
        size_t place = GetPlace(_entries[at].first);
        while (_index[place] != 0) place = (place + 1) & (_index.size() - 1);
        _index[place] = static_cast<uint32_t>(at + 1);
    }

    // At least half of the places stay free.
    void BuildIndex() {
        _index.clear();
        if (_entries.size() <= SearchedInPlace) return;
        size_t size = 4 * SearchedInPlace;
        while (size < _entries.capacity() * 2) size *= 2;
        _index.resize(size);
        for (size_t at = 0; at < _entries.size(); ++at) AddToIndex(at);
    }

    std::vector<Entry> _entries;
    /// One more than the entry's position; 0 is free.
    std::vector<uint32_t> _index;
};
