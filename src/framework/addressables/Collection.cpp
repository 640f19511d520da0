#include "framework/addressables/Collection.h"

#include "engine/core/Log.h"

#include <string>

const ICollectable* Collection::Get(uint32_t id) const {
    const ICollectable* const* found = _idToCollectable.Find(id);
    return found ? *found : nullptr;
}

std::vector<const ICollectable*> Collection::GetAll() const {
    std::vector<const ICollectable*> all;
    all.reserve(_idToCollectable.size());
    for (const auto& [id, data] : _idToCollectable) all.push_back(data);
    return all;
}

void Collection::Add(const ICollectable& data) {
    const ICollectable*& entry = _idToCollectable[data.GetId()];
    if (!entry) {
        entry = &data;
        return;
    }
    // Levels share data, so the same one coming again is everyday life. Another one under its id is a mistake.
    const std::string message = "Add :: Exist Data: " + std::to_string(data.GetId());
    if (entry == &data) Log::Info(message);
    else Log::Error(message);
}
