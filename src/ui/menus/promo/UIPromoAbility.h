#pragma once

#include "engine/ui/Toggle.h"
#include "progression/growth/Promo.h"
#include "ui/hud/currencies/UICurrencyStatus.h"
#include "ui/panels/UIPopupView.h"
#include "ui/panels/UIWidgets.h"

class AbilityPresetSlot;
class UnitManager;

struct UIPromoAbility_PopupArgs : UIPopupArgs {
    std::string TitleKey;
    /// Whose dice they are.
    ::UnitManager* UnitManager = nullptr;
};

/// What the dice have brought for one title, and whether the player keeps it.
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

/// The dice that are thrown for the abilities of titles, again and again while their button is held. A good ability ends
/// that, and isn't rolled away without a question.
class UIPromoAbility final : public UIPopupView {
public:
    static void Open(const EntitySpawn& popup, UserClient* user, UnitManager& unitManager, std::string titleKey);

    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;
    void UpdateDiceBtn();
    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    int32_t GetTargetGrade() const;
    bool HasGoodAbility() const;
    void HandleDiceClicked();
    void HandleDiced(int32_t highestGrade);
    /// Whether to roll all the same.
    void Ask();
    void OpenInfo() const;

    UIPart<UITabGroup> _presetTabGroup{this, "Contents/Body/Head/Presets"};
    UIPart<UICurrencyStatus> _currencyStatus{this, "Contents/Body/Head/Owned"};
    UIPart<UIButtonController> _infoBtn{this, "Contents/Body/Head/Info"};
    UIRows<UIPromoAbility_PanelSlot> _slots{this, "Contents/Body/Slots", "slot"};
    UIPart<ToggleGroup> _targetGradeToggleGroup{this, "Contents/Body/Targets"};
    UIPart<UISpendablePointerButtonController> _diceBtn{this, "Contents/Body/Dice"};
    EntitySpawn _infoPopupSpawn;

    UnitManager* _unitManager = nullptr;
};
