#pragma once

class UserClient;

/// What grants abilities: an item, a trained stat, a promotion. The implementing object has a Lifetime; the locks of
/// its abilities watch it.
class IAbilityOwner {
public:
    virtual ~IAbilityOwner() = default;

    virtual UserClient& GetUser() const = 0;
};
