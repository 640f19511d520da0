#pragma once

#include <cstdint>

class UserClient;

/// The passes, for the reward that opens the premium side of one.
class IPassUpgrade {
public:
    virtual ~IPassUpgrade();
    virtual void UpgradePassToPremium(UserClient& user, uint32_t passId, int32_t passStep) = 0;

    /// None before there are any.
    static IPassUpgrade* Get();
    static void Use(IPassUpgrade* passes);
};

/// The advertisements, for the reward that ends them.
class IAdRemoval {
public:
    virtual ~IAdRemoval();
    virtual void SetRemoveAdTo(UserClient& user) = 0;

    /// None before there are any.
    static IAdRemoval* Get();
    static void Use(IAdRemoval* ads);
};
