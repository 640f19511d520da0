#pragma once

#include <algorithm>
#include <cstddef>
#include <memory>
#include <span>

/// A growing row of plain values that are written in place as they are added, without being set to anything first.
template <class T>
class Pile {
public:
    /// Room for so many more at the end.
    T* Extend(size_t count) {
        if (_size + count > _room) Grow(_size + count);
        T* first = _values.get() + _size;
        _size += count;
        return first;
    }
    void Add(T value) { *Extend(1) = value; }
    /// Leaves only the first.
    void Shorten(size_t size) { _size = size; }
    void Clear() { _size = 0; }

    size_t GetSize() const { return _size; }
    std::span<const T> Get() const { return {_values.get(), _size}; }
    std::span<T> Get() { return {_values.get(), _size}; }

private:
    // Rare, so that Extend stays small.
    [[gnu::noinline]] void Grow(size_t needed) {
        _room = std::max(needed, _room * 2);
        std::unique_ptr<T[]> larger = std::make_unique_for_overwrite<T[]>(_room);
        std::copy_n(_values.get(), _size, larger.get());
        _values = std::move(larger);
    }

    std::unique_ptr<T[]> _values;
    size_t _size = 0;
    size_t _room = 0;
};
