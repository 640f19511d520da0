#pragma once

#include <cstdint>

class UserClient;

/// What rises through promotions: the hero, the death tree. It says where in the stored state they are kept.
class IPromoable {
public:
    virtual ~IPromoable() = default;

    virtual UserClient& GetUser() const = 0;
    /// A promotion was won. The tree evolves by it.
    virtual void OnPromoCleared() {}
    virtual int16_t GetPromosPathId() const = 0;
    virtual int16_t GetPromoAbilitySlotsPathId() const = 0;
    /// Of the first preset; those of the others follow, and the number of the active one stands before it.
    virtual int16_t GetPromoPresetSlotsPathId() const = 0;
};
