#pragma once

#include "progression/equipment/EquippableItem.h"
#include "ui/abilities/UIAbilitySlot.h"
#include "ui/hud/currencies/UICurrencyStatusDetail.h"
#include "ui/panels/UIWidgets.h"

class Equipments;
class UIGame_Equipments;

struct UIEquipmentDetail_PopupArgs : UIDetail_PopupArgs<EquippableItem> {
    /// Where it is worn.
    Equipments* Worn = nullptr;
    /// On which the player chooses its slot; none: it has only one.
    Ref<UIGame_Equipments> Bar;
};

/// One fact about a thing.
class UIItemFact final : public UIView {
public:
    void Show(const ItemFact& fact);

private:
    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UITextController> _valueTxt{this, "Value"};
};

/// All about a thing that can be worn, and all that can be done with it.
class UIEquipmentDetail final : public UIDetail<EquippableItem> {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;
    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    using Do = TryResult (UIEquipmentDetail::*)();

    void Run(Do action);
    TryResult LevelUp();
    TryResult AwakeningUp();
    TryResult Synthesize();
    void Equip();
    void ShowLook();
    /// What it does for whoever has it, wears it, or has awakened it.
    void ShowEffects();
    /// What can be done with it, and what each costs.
    void ShowButtons();
    void ShowCurrencies();
    void ShowPrice(UISpendablePointerButtonController& button, bool isOffered, const ItemCost& cost);

    /// In the colour of its grade.
    UIPart<Image> _glowImg{this, "Contents/Body/Head/View/Glow"};
    UIPart<Image> _raysImg{this, "Contents/Body/Head/View/Rays"};
    UIPart<Image> _frameImg{this, "Contents/Body/Head/Slot"};
    UIPart<Image> _iconImg{this, "Contents/Body/Head/Slot/Icon"};
    UIPart<UITextController> _amountTxt{this, "Contents/Body/Head/Slot/Amount"};
    UIPart<UITextController> _gradeTxt{this, "Contents/Body/Head/Grade"};
    UIPart<UITextController> _levelTxt{this, "Contents/Body/Head/Level"};
    UIPart<UITextController> _awakeningTxt{this, "Contents/Body/Head/Awakening"};
    UIPart<UITextController> _desTxt{this, "Contents/Body/Description"};
    UIPart<UITextController> _soulEffectDesTxt{this, "Contents/Body/SoulEffect"};
    UIPart<SceneObject> _factBoard{this, "Contents/Body/Facts"};
    UIRows<UIItemFact> _facts{this, "Contents/Body/Facts", "fact"};
    UIPart<UICurrencyStatusDetail> _currencies{this, "Contents/Body/Currencies"};
    UIPart<SceneObject> _owned{this, "Contents/Body/Owned"};
    UIPart<SceneObject> _worn{this, "Contents/Body/Worn"};
    UIPart<SceneObject> _awakened{this, "Contents/Body/Awakened"};
    UIRows<UIAbilitySlot> _ownedAbilities{this, "Contents/Body/Owned/Abilities", "ability"};
    UIRows<UIAbilitySlot> _wornAbilities{this, "Contents/Body/Worn/Abilities", "ability"};
    UIRows<UIAbilitySlot> _awakenedAbilities{this, "Contents/Body/Awakened/Abilities", "ability"};
    /// In place of the buttons, as long as he doesn't own it.
    UIPart<SceneObject> _acquireCondition{this, "Contents/Body/Acquire"};
    UIPart<UITextController> _acquireConditionTxt{this, "Contents/Body/Acquire/Text"};
    UIPart<SceneObject> _buttons{this, "Contents/Body/Buttons"};
    UIPart<UISpendablePointerButtonController> _levelUpBtn{this, "Contents/Body/Buttons/LevelUp"};
    UIPart<UISpendablePointerButtonController> _awakeningUpBtn{this, "Contents/Body/Buttons/Awaken"};
    UIPart<UISpendablePointerButtonController> _synthesizeBtn{this, "Contents/Body/Buttons/Synthesize"};
    UIPart<UIButtonController> _equipBtn{this, "Contents/Body/Buttons/Equip"};
    UIPart<UIButtonController> _showPotentialBtn{this, "Contents/Body/Head/Potential"};
    UIPart<UIButtonController> _evolutionBtn{this, "Contents/Body/Head/Evolve"};
    EntitySpawn _potentialPopupSpawn;
    EntitySpawn _evolutionPopupSpawn;

    Equipments* _equipments = nullptr;
    Ref<UIGame_Equipments> _bar;
};
