/*
 * Declares the chest menu, through which the views inside it reach the popups for opening, details
 * and rewards. The menu holds the spawns, so those views needn't know them.
 */
#pragma once

#include "framework/entities/EntitySpawn.h"
#include "ui/hud/currencies/UICurrencyStatus.h"
#include "ui/menus/UITabbedMenu.h"

class Chest;
class ProductProgress;
class Rewards;

/// The menu of all chests. It opens what belongs to one of them.
class UIChestMenu final : public UITabbedMenu {
public:
    // `hasGainedLevel` makes the popup flash once its reveal is over.
    void OpenChestOpenPopup(ProductProgress& product, const Rewards& rewards, bool hasGainedLevel) const;
    void OpenChestDetailPopup(Chest& chest) const;
    void OpenChestRewardPopup(Chest& chest) const;
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;

private:
    EntitySpawn _chestOpenPopupSpawn;
    EntitySpawn _chestDetailPopupSpawn;
    EntitySpawn _chestRewardPopupSpawn;
    UIPart<UICurrencyStatus> _gems{this, "Contents/Gems"};
};
