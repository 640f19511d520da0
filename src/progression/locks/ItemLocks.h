#pragma once

#include "progression/locks/Lockable.h"

class InventoryItem;
class Item;

// Locks that watch the thing that they belong to, or whose abilities they keep closed.

/// Opens when the player has so many of it: with the first one, most things are his.
class ItemHoldingLock final : public Lockable {
public:
    void Initialize(const LockSettings& settings, Lifetime* owner) override;
    UITextArgs GetUnlockText() const override;

protected:
    bool IsMet() const override;
    Subscription Watch() override;

private:
    InventoryItem* _item = nullptr;
};

/// Opens with an awakening.
class ItemAwakeningLock final : public Lockable {
public:
    void Initialize(const LockSettings& settings, Lifetime* owner) override;
    UITextArgs GetUnlockText() const override;

protected:
    bool IsMet() const override;
    Subscription Watch() override;

private:
    Item* _item = nullptr;
};

/// Opens with a potential.
class ItemPotentialLock final : public Lockable {
public:
    void Initialize(const LockSettings& settings, Lifetime* owner) override;
    UITextArgs GetUnlockText() const override;

protected:
    bool IsMet() const override;
    Subscription Watch() override;

private:
    Item* _item = nullptr;
};
