#pragma once

#include <cstdint>
#include <string_view>

class Picture;
struct LocalizedString;

/// Data of something that a player can be given.
class IRewardData {
public:
    virtual ~IRewardData() = default;

    virtual uint32_t GetId() const = 0;
    virtual const LocalizedString& GetLocalizedName() const = 0;
    virtual const Picture* GetIcon() const = 0;
    /// The class that knows how to give it.
    virtual std::string_view GetRewardClassName() const = 0;
};
