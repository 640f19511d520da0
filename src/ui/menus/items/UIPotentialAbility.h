/*
 * Declares the detail view of one item's potential, whose parts are bound by their paths below the
 * view's object. The needs lie under one object, so that they can be hidden together.
 */
#pragma once

#include "progression/items/Item.h"
#include "ui/abilities/UIAbilitySlot.h"
#include "ui/hud/currencies/UICurrencyStatus.h"
#include "ui/hud/slots/UIUserStatus_ItemSlot.h"
#include "ui/panels/UIWidgets.h"
#include "ui/widgets/UIReadyLook.h"

/// What slumbers in a thing, and what it takes to wake the next of it.
class UIPotentialAbility final : public UIDetail<Item> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void PotentialUp();

    UIPart<UIUserStatus_ItemSlot> _thing{this, "Contents/Body/Head/Thing"};
    UIPart<SceneObject> _requirements{this, "Contents/Body/Needs"};
    UIPart<UITextController> _requiredlevelTxt{this, "Contents/Body/Needs/Level/Value"};
    UIRows<UICurrencyStatus> _costs{this, "Contents/Body/Needs/Costs", "cost"};
    UIRows<UIAbilitySlot> _abilities{this, "Contents/Body/Abilities", "ability"};
    UIPart<UIButtonController> _potentialUpBtn{this, "Contents/Body/Wake"};
    // Same path as the button: that part takes the click, this one shows whether the step can be
    // taken.
    UIPart<UIReadyLook> _potentialUpLook{this, "Contents/Body/Wake"};
};
