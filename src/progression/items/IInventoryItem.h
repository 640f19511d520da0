#pragma once

#include "framework/ui/ISpend.h"

class UserClient;

/// A thing in the inventory.
class IInventoryItem : public ISpend {
public:
    virtual bool IsUnlocked() const = 0;
    /// Once, after the stored state was loaded. What is locked begins to watch for its key.
    virtual void Activate() = 0;
    virtual void SetUser(UserClient& user) = 0;
};
