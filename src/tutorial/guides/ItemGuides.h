#pragma once

#include "tutorial/guides/MenuGuides.h"

class EquippableItem;
class UIEquipmentPanel;

/// Base of those about things that can be worn: 3 its row, 4 its details, 5 a slot of the bar, 6 the button for the best.
class ItemTutorialGuide : public MenuTutorialGuide {
public:
    using MenuTutorialGuide::MenuTutorialGuide;

protected:
    /// The quest can be done with it now.
    virtual bool IsFit(const EquippableItem& item) const = 0;
    /// That of the details, by its name.
    virtual std::string_view GetButton() const = 0;
    /// Where the page itself has what the player needs.
    virtual Next FindOnPage(const UIEquipmentPanel& page) { return {}; }

private:
    Next FindNextThere(const UIPopup& menu) override;
    bool IsOnWay(const UIPopup& popup) const override;
};

class EquipTutorialGuide final : public ItemTutorialGuide {
public:
    using ItemTutorialGuide::ItemTutorialGuide;

private:
    bool IsFit(const EquippableItem& item) const override;
    std::string_view GetButton() const override { return "Equip"; }
    Next FindOnPage(const UIEquipmentPanel& page) override;
};

class ItemLevelUpTutorialGuide final : public ItemTutorialGuide {
public:
    using ItemTutorialGuide::ItemTutorialGuide;

private:
    bool IsFit(const EquippableItem& item) const override;
    std::string_view GetButton() const override { return "LevelUp"; }
};

class ItemAwakeningUpTutorialGuide final : public ItemTutorialGuide {
public:
    using ItemTutorialGuide::ItemTutorialGuide;

private:
    bool IsFit(const EquippableItem& item) const override;
    std::string_view GetButton() const override { return "Awaken"; }
};
