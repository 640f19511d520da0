#pragma once

#include <cstdint>
#include <optional>
#include <string>

class Picture;

/// Something that a player gets, as the interface shows it.
class IReward {
public:
    virtual ~IReward() = default;

    virtual const Picture* GetIcon() const = 0;
    /// What is drawn around the icon; that of an item says how good it is.
    virtual const Picture* GetFrame() const = 0;
    /// A key of the text tables.
    virtual std::string GetNameKey() const = 0;
    virtual int64_t GetAmount() const = 0;
    /// Only items have one.
    virtual std::optional<int> GetGrade() const { return {}; }
};
