/*
 * Stores a map as two parallel lists, where the key at index i belongs to the value at index i.
 * For writing, Fields fills the lists from the map; after reading, OnFieldsRead must run to build
 * the map from the lists.
 */
#pragma once

#include "engine/core/Fields.h"

#include <fmt/format.h>

/// A map that is stored as two lists, for keys that can't be the names of a JSON object.
template <class Key, class Value>
class SerializableDictionary : public OrderedMap<Key, Value> {
public:
    void Fields(FieldVisitor& fields) {
        if (!fields.IsReading()) {
            _keys.clear();
            _values.clear();
            for (const auto& [key, value] : *this) {
                _keys.push_back(key);
                _values.push_back(value);
            }
        }
        fields("keys", _keys)("values", _values);
    }

    void OnFieldsRead() {
        // Old entries are gone even if a check below throws.
        this->clear();
        if (_keys.size() != _values.size()) {
            throw ReadError(fmt::format("there are {} keys and {} values after deserialization. Make sure that both key and value "
                                        "types are serializable.", _keys.size(), _values.size()));
        }
        for (size_t i = 0; i < _keys.size(); ++i) {
            // Without this check the later value would silently replace the earlier one.
            if (this->Contains(_keys[i])) throw ReadError("SerializableDictionary :: a key occurs twice");
            (*this)[_keys[i]] = _values[i];
        }
    }

private:
    std::vector<Key> _keys;
    std::vector<Value> _values;
};
