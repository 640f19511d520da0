#pragma once

#include "engine/core/OrderedMap.h"

#include <cstdint>
#include <typeinfo>
#include <vector>

/// Data that can be found by its numeric id while a loaded level holds it.
class ICollectable {
public:
    virtual ~ICollectable() = default;
    virtual uint32_t GetId() const = 0;
    /// Once for each level that holds it: the place to Add it to its collections.
    virtual void OnLoaded() const = 0;
    /// Once, when no level holds it any more.
    virtual void OnUnloaded() const = 0;
};

/// The loaded data of one kind, by id.
class Collection {
public:
    virtual ~Collection() = default;

    /// None for an id that isn't there.
    const ICollectable* Get(uint32_t id) const;
    /// In the order in which they were added.
    std::vector<const ICollectable*> GetAll() const;
    /// The class or interface that all entries have.
    virtual const std::type_info& GetCollectableType() const { return typeid(ICollectable); }

    /// Of two with one id the first stays.
    void Add(const ICollectable& data);
    void Remove(const ICollectable& data) { _idToCollectable.Remove(data.GetId()); }

private:
    OrderedMap<uint32_t, const ICollectable*> _idToCollectable;
};

/// A collection whose entries are used as T.
template <class T>
class CollectionT : public Collection {
public:
    const T* Get(uint32_t id) const { return dynamic_cast<const T*>(Collection::Get(id)); }

    std::vector<const T*> GetAll() const {
        std::vector<const T*> all;
        for (const ICollectable* data : Collection::GetAll()) {
            if (const T* typed = dynamic_cast<const T*>(data)) all.push_back(typed);
        }
        return all;
    }

    const std::type_info& GetCollectableType() const override { return typeid(T); }
};
