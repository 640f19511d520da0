#pragma once

#include "engine/ui/ScrollView.h"
#include "framework/entities/EntitySpawn.h"
#include "progression/growth/Promo.h"
#include "ui/abilities/UIAbilitySlot.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"

class UnitManager;

/// One title, or one shape of the tree: its boss, what beating it brings, and the way into that fight.
class UIPromoPanelItem final : public UIRow<Promo> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void Challenge() const;

    UIPart<Image> _tierIconImg{this, "Slot/Icon"};
    UIPart<Image> _bossIconImg{this, "Boss"};
    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UITextController> _desTxt{this, "Description"};
    UIPart<UIButtonController> _challengeBtn{this, "Challenge"};
    UIPart<UILock> _lock{this, "Lock"};
    UIRows<UIAbilitySlot> _abilities{this, "Abilities", "ability"};
};

/// The titles of the hero or the shapes of the tree, lowest first, and the one that it has.
class UIPromoPanel : public UIPanel {
public:
    virtual UnitManager& GetUnitManager() const = 0;
    const std::string& GetChallengeText() const { return _challengeText; }
    void UpdateUI() override;
    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<UIButtonController> _abilityBtn{this, "Tier/Dice"};
    EntitySpawn _promoAbilityPopupSpawn;
    UIPart<Image> _tierIconImg{this, "Tier/Icon"};
    UIPart<UITextController> _tierTxt{this, "Tier/Text"};
    UIRows<UIPromoPanelItem> _rows{this, "List/Content"};
    UIPart<ScrollView> _scroll{this, "List"};
    /// Before the first is won.
    TextKey _noTierText;
    TextKey _challengeText;
    /// The title of the dice.
    TextKey _abilityTitle;
};
