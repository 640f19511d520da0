#pragma once

#include "engine/core/Guid.h"
#include "engine/core/Lifetime.h"

#include <string>

class FieldVisitor;

/// Base of all content that is loaded by name: data, prefabs, pictures, sounds. Code reads it and never writes.
/// Once loaded, an asset stays in memory as long as the engine, so plain pointers to it are safe; what is heavy
/// (pixels, samples) is kept apart and comes and goes.
class Asset : public Lifetime {
public:
    const Guid& GetGuid() const { return _guid; }
    uint32_t GetShortId() const { return _guid.GetShortId(); }
    /// "data/items/sword": its file below the content folder, without the ending.
    const std::string& GetPath() const { return _path; }

    virtual void Fields(FieldVisitor& fields) {}
    /// After this asset and everything that it refers to were read.
    virtual void OnFieldsRead() {}

private:
    friend class Assets;

    Guid _guid;
    std::string _path;
};

/// A text file as it stands; also any JSON file that names no class.
class TextAsset final : public Asset {
public:
    const std::string& GetText() const { return _text; }

private:
    friend class Assets;

    std::string _text;
};
