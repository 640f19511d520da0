#pragma once

#include <algorithm>
#include <cstdint>
#include <iterator>
#include <vector>

/// The first element for which the predicate holds; an empty value (for pointers none) when there is none.
template <class Collection, class Predicate>
auto FindFirst(const Collection& collection, Predicate predicate) -> typename Collection::value_type {
    const auto found = std::find_if(std::begin(collection), std::end(collection), predicate);
    return found == std::end(collection) ? typename Collection::value_type{} : *found;
}

template <class Collection, class Predicate>
auto FindAll(const Collection& collection, Predicate predicate) -> std::vector<typename Collection::value_type> {
    std::vector<typename Collection::value_type> all;
    std::copy_if(std::begin(collection), std::end(collection), std::back_inserter(all), predicate);
    return all;
}

/// The place of the first element that meets the condition, or -1.
template <class List, class Condition>
int32_t FindIndex(const List& list, Condition condition) {
    const auto found = std::find_if(std::begin(list), std::end(list), condition);
    return found == std::end(list) ? -1 : static_cast<int32_t>(found - std::begin(list));
}
