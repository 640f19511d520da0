#pragma once

#include <string>

/// Something that can be saved to a file of its own. Whoever implements it has a Lifetime.
class ISavable {
public:
    virtual ~ISavable() = default;
    /// Below the folder of persistent data.
    virtual std::string GetPersistentDataPath() const = 0;
    /// As JSON text, indented.
    virtual std::string GetPersistentData() const = 0;
};
