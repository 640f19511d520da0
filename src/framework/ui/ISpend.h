#pragma once

#include "engine/core/Event.h"

#include <cstdint>

class Picture;

/// Anything that a price can be paid from. The implementing object has a Lifetime.
class ISpend {
public:
    Event<ISpend&> OnAmountChangedEvent;

    virtual ~ISpend() = default;

    virtual uint32_t GetId() const = 0;
    virtual const Picture* GetIcon() const = 0;
    virtual int64_t GetAmount() const = 0;
    virtual void Gain(int64_t amount) = 0;
    virtual bool CanSpend(int64_t amount) const = 0;
    /// False, and nothing is spent, where there isn't enough.
    virtual bool Spend(int64_t amount) = 0;
};
