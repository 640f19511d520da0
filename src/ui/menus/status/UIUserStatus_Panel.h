#pragma once

#include "progression/items/InventoryItemData.h"
#include "records/state/ShortGameState.h"
#include "ui/hud/slots/UIUserStatus_ItemSlot.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"

#include <algorithm>
#include <initializer_list>
#include <memory>
#include <span>

class PromoSettings;
class UnitStats;

/// Base of the pages of a player's profile. Each is about one of his fighters: how he looks, how strong he is, and what he
/// wears.
class UIUserStatus_Panel : public UIPanel {
public:
    /// How much the server tells of a player.
    enum class EKnown {
        Name,
        /// All but what he wears.
        Figures,
        All,
    };

    using UIPanel::Setup;
    /// There is more to tell of the player himself only.
    void Setup(UserClient* user, std::shared_ptr<const ShortGameState> userStatus, bool hasDetail, EKnown known = EKnown::All);

protected:
    void Listen(Subscriptions& on) override;
    bool IsEmpty() const override { return !_userStatus; }
    /// Shows more.
    virtual void HandleDetailClicked() {}

    const ShortGameState& GetUserStatus() const { return *_userStatus; }
    /// One line in place of all slots, where they can't be seen.
    void ShowSecret(std::initializer_list<SceneObject*> containers) const;
    void ShowEntity(const Picture* icon, int64_t power, int32_t level);
    /// Counted from 1; nothing at 0, and for those that this program doesn't know.
    void ShowTier(const PromoSettings* promos, int32_t step);
    void OpenDetail(std::string titleKey, const UnitStats& stats) const;

    /// `find` gives the data of a thing by its id. What this program doesn't know isn't shown.
    template <class Find>
    static void ShowSlots(const SceneObject& container, std::span<const ShortGameState::Slot> things, const Find& find) {
        const std::vector<UIUserStatus_ItemSlot*> slots = container.GetComponentsOfChildren<UIUserStatus_ItemSlot>();
        for (size_t i = 0; i < std::min(slots.size(), things.size()); ++i) ShowSlot(*slots[i], things[i], things[i].IsEmpty ? nullptr : find(things[i].Id));
    }

private:
    static void ShowSlot(UIUserStatus_ItemSlot& slot, const ShortGameState::Slot& thing, const InventoryItemData* data);

    UIPart<Image> _entityIconImg{this, "Portrait/Picture"};
    UIPart<UITextController> _powerTxt{this, "Power"};
    UIPart<UITextController> _levelTxt{this, "Level"};
    UIPart<UITextController> _tierTxt{this, "Tier"};
    UIPart<Image> _tierIconImg{this, "TierIcon"};
    UIPart<UIButtonController> _detailBtn{this, "Detail"};
    UIPart<UITextController> _secretTxt{this, "Secret"};

    std::shared_ptr<const ShortGameState> _userStatus;
    EKnown _known = EKnown::All;
};

/// The hero's page.
class UIUserStatus_HeroPanel final : public UIUserStatus_Panel {
public:
    void UpdateUI() override;

private:
    void HandleDetailClicked() override;

    // One child for each slot.
    UIPart<SceneObject> _equipmentContainer{this, "Equipments"};
    UIPart<SceneObject> _skillContainer{this, "Skills"};
    UIPart<SceneObject> _petContainer{this, "Pets"};
};

/// The death tree's page.
class UIUserStatus_DeathTreePanel final : public UIUserStatus_Panel {
public:
    void UpdateUI() override;

private:
    void HandleDetailClicked() override;

    // One child for each slot.
    UIPart<SceneObject> _branchContainer{this, "Branches"};
    UIPart<SceneObject> _bodyContainer{this, "Body"};
    UIPart<SceneObject> _rootContainer{this, "Roots"};
};
