#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

#include <memory>
#include <vector>

class HeroPower;
class InventoryItem;
class InventoryItemData;
class Item;
class ItemData;
class UIAbilitySlotGroup;
class UILock;
class UINotification;
class UISlicedBar;
class UISpendablePointerButtonController;
class UITextController;

/// The page of the gallery with what grows, is locked, or is given: one thing that the player owns or will own, and
/// what it does for his hero.
class GalleryGrowth final : public Component {
public:
    GalleryGrowth();
    ~GalleryGrowth() override;

    // What its buttons do.
    void GainGold();
    void GainItem();
    void OpenFewRewards() { OpenRewards(3, false); }
    void OpenManyRewards() { OpenRewards(12, true); }

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    /// As soon as the player has his things.
    Routine FollowRoutine();
    void LevelUp();
    void ShowItem();
    void ShowGold();
    void ShowPower();
    void OpenRewards(size_t count, bool showName);

    const ItemData* _itemData = nullptr;
    const InventoryItemData* _goldData = nullptr;
    Ref<UISpendablePointerButtonController> _levelUpBtn;
    Ref<UISlicedBar> _levelBar;
    Ref<UITextController> _levelTxt;
    Ref<UITextController> _goldTxt;
    Ref<UITextController> _powerTxt;
    Ref<UIAbilitySlotGroup> _abilityGroup;
    /// They fill whenever the page opens.
    std::vector<Ref<UISlicedBar>> _bars;
    std::vector<Ref<UILock>> _uiLocks;
    std::vector<Ref<UINotification>> _uiNotifications;

    Ref<Item> _item;
    Ref<InventoryItem> _gold;
    std::unique_ptr<HeroPower> _power;
    Subscriptions _whileEnabled;
};
