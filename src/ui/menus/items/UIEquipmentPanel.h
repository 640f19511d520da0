#pragma once

#include "progression/equipment/EquippableItem.h"
#include "ui/hud/equipments/UIGame_EquipmentsGroup.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"
#include "ui/widgets/UIReadyLook.h"

class Equipments;
class EquipmentSlot;
class IInventoryItem;
class UIGame_Equipments;
class UINotification;

/// A thing that can be worn, whether the player has it yet or not.
class UIBaseItemPanelItem : public UIRow<EquippableItem> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    /// In the colour of its grade.
    UIPart<Image> _glowImg{this, "Glow"};
    UIPart<Image> _frameImg{this, "Slot"};
    UIPart<Image> _iconImg{this, "Slot/Icon"};
    UIPart<UITextController> _amountTxt{this, "Slot/Amount"};
    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UITextController> _gradeTxt{this, "Grade"};
    UIPart<UITextController> _levelTxt{this, "Level"};
    UIPart<SceneObject> _equipped{this, "Worn"};
    UIPart<SceneObject> _potentialStatus{this, "Potential"};
    UIPart<UILock> _lock{this, "Lock"};
    UIPart<UITextController> _acquireConditionTxt{this, "Acquire"};
    UIPart<UINotification> _uiNotification{this, "RedDot"};
};

/// One of which a tap tells everything.
class UIEquipmentPanelItem final : public UIBaseItemPanelItem {
    void Listen(Subscriptions& on) override;

    UIPart<UIButtonController> _detailBtn{this, "."};
};

/// All things of one kind, with a tab for each sort where there are several.
class UIEquipmentPanel : public UIPanel {
public:
    /// Where they are worn.
    virtual Equipments& GetEquipments() const = 0;
    void OpenDetail(IEquipment& item) const;
    /// An empty one leads to the things that it takes.
    void OpenSlot(const EquipmentSlot& slot);
    /// Its own, or that of the screen which lies here meanwhile; none where it isn't needed.
    UIGame_Equipments* GetShownBar() const { return _bar.Get(); }

    void UpdateUI() override;
    void Fields(FieldVisitor& fields) override;
    void OnDisable() override;

protected:
    using EBar = UIGame_EquipmentsGroup::EEquipmentsType;

    void Listen(Subscriptions& on) override;
    /// In any order. Sorts count from 1.
    virtual std::vector<IInventoryItem*> FindItems(int32_t sort) const = 0;
    /// That of the screen which lies on this page meanwhile, if the page has none of its own in that place.
    virtual std::optional<EBar> GetBar(int32_t sort) const { return {}; }

private:
    int32_t GetSort() const { return int32_t(_tabGroup->GetActivatedIndex()) + 1; }
    /// The weakest first.
    std::vector<EquippableItem*> GetItems() const;
    UIGame_Equipments* FindBar() const;
    void ListenToBar(Subscriptions& on);
    void LevelUpAll() const;
    void SynthesizeAll() const;
    void EquipRecommended() const;
    /// Whether that would change anything.
    void ShowRecommended() const;
    /// The best first.
    std::vector<Item*> GetRecommended() const;

    UIPart<UITabGroup> _tabGroup{this, "Tabs"};
    UIPart<SceneObject> _barPlace{this, "Bar"};
    UIPart<UIButtonController> _equipRecommendedBtn{this, "Buttons/Recommended"};
    UIPart<UIReadyLook> _equipRecommendedLook{this, "Buttons/Recommended"};
    UIPart<UIButtonController> _levelUpAllBtn{this, "Buttons/LevelUpAll"};
    UIPart<UIButtonController> _synthesizeAllBtn{this, "Buttons/SynthesizeAll"};
    UIRows<UIEquipmentPanelItem> _rows{this, "List/Content"};
    EntitySpawn _detailPopupSpawn;
    Ref<UIGame_Equipments> _bar;
};
