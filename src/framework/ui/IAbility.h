#pragma once

#include "framework/ui/UITextArgs.h"

#include <cstdint>
#include <string>

class ILock;
class Picture;

/// Something that an item or promotion does for its owner all the time, as the interface shows it. The implementing
/// object has a Lifetime.
class IAbility {
public:
    virtual ~IAbility() = default;

    virtual const Picture* GetIcon() const = 0;
    virtual int32_t GetLevel() const = 0;
    /// None once it is open.
    virtual ILock* GetLock() const = 0;
    virtual UITextArgs GetDisplayDescription(int32_t level) const = 0;

    /// The name of the stat that it changes.
    virtual std::string GetStatName() const = 0;
    /// A key: whom it works on.
    virtual std::string GetAbilityTargetText() const = 0;
};
