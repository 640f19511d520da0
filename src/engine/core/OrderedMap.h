#pragma once

#include <algorithm>
#include <stdexcept>
#include <unordered_map>
#include <utility>
#include <vector>

/// A map that keeps its entries in the order in which their keys were first added. Small ones are searched
/// in place; larger ones have an index beside them.
template <class Key, class Value>
class OrderedMap {
public:
    using Entry = std::pair<Key, Value>;
    using value_type = Entry;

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
        _entries.emplace_back(key, Value{});
        if (_entries.size() > SearchedInPlace) Index();
        return _entries.back().second;
    }

    bool Remove(const Key& key) {
        const size_t at = IndexOf(key);
        if (at == _entries.size()) return false;
        _entries.erase(_entries.begin() + at);
        _index.clear();
        if (_entries.size() > SearchedInPlace) Index();
        return true;
    }

    bool operator==(const OrderedMap& other) const { return _entries == other._entries; }

private:
    static constexpr size_t SearchedInPlace = 12;

    size_t IndexOf(const Key& key) const {
        if (!_index.empty()) {
            const auto found = _index.find(key);
            return found == _index.end() ? _entries.size() : found->second;
        }
        size_t at = 0;
        while (at < _entries.size() && !(_entries[at].first == key)) ++at;
        return at;
    }

    void Index() {
        for (size_t at = _index.size(); at < _entries.size(); ++at) _index.emplace(_entries[at].first, at);
    }

    std::vector<Entry> _entries;
    std::unordered_map<Key, size_t> _index;
};
