#pragma once

#include "engine/ui/Toggle.h"
#include "framework/ui/UIPopupArgs.h"
#include "progression/growth/Promo.h"
#include "ui/panels/UIWidgets.h"
#include "ui/popups/IUIPopupListener.h"

class AbilityPresetSlot;
class UnitManager;

struct UIPromoAbility_PopupArgs : UIPopupArgs {
    /// Whose dice they are.
    ::UnitManager* UnitManager = nullptr;
};

/// What the dice have brought for one rank, and whether the player keeps it.
class UIPromoAbility_PanelSlot final : public UIRow<Promo> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    AbilityPresetSlot& GetPresetSlot() const;

    UIPart<Image> _tierIconImg{this, "Icon"};
    UIPart<UITextController> _tierTxt{this, "Tier"};
    UIPart<UITextController> _abilityTxt{this, "Text"};
    UIPart<Toggle> _lockToggle{this, "Keep"};
    UIPart<UILock> _lock{this, "Lock"};
};

/// The dice that are thrown for the abilities of ranks, again and again while their button is held.
class UIPromoAbility final : public UIView, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;
    void UpdateDiceBtn();

protected:
    bool IsEmpty() const override { return !_unitManager; }
    void Listen(Subscriptions& on) override;

private:
    int32_t GetTargetGrade() const;
    bool HasGoodAbility() const;
    void HandleDiceClicked();
    void HandleDiced(int32_t highestGrade);
    void Ask();

    UIPart<UITabGroup> _presetTabGroup{this, "Contents/Body/Presets"};
    UIRows<UIPromoAbility_PanelSlot> _slots{this, "Contents/Body/Slots", "slot"};
    UIPart<ToggleGroup> _targetGradeToggleGroup{this, "Contents/Body/Targets"};
    UIPart<UISpendablePointerButtonController> _diceBtn{this, "Contents/Body/Dice"};

    UserClient* _user = nullptr;
    UnitManager* _unitManager = nullptr;
};
