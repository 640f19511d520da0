#pragma once

#include "engine/core/Fields.h"

#include <string>

/// One named parameter of a localised text, and what is put in its place.
class LocalizedTextParam {
public:
    LocalizedTextParam() = default;
    LocalizedTextParam(std::string key, std::string value) : _key(std::move(key)), _value(std::move(value)) {}

    const std::string& GetKey() const { return _key; }
    const std::string& GetValue() const { return _value; }

    void Fields(FieldVisitor& fields) { fields("key", _key)("value", _value); }

private:
    std::string _key;
    std::string _value;
};
