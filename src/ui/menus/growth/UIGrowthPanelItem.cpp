/*
 * Fills one row of growth and sells its next level. A click goes to the outer UIGrowthPanel, whose
 * LevelUp settles whether the level is bought; the row then only flashes or shows the message of
 * the result. The new level reaches the texts through OnLevelChangedEvent, which calls Refresh, so
 * the click itself redraws nothing.
 */
#include "ui/menus/growth/UIGrowthPanelItem.h"

#include "battle/effects/VFX.h"
#include "engine/core/Time.h"
#include "engine/ui/LocalizedText.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "progression/abilities/Ability.h"
#include "progression/growth/GrowthLine.h"
#include "ui/hud/UIGame.h"
#include "ui/menus/growth/UIGrowthPanel.h"
#include "ui/screens/UIManager.h"
#include "ui/widgets/PointerButton.h"

/// Seconds.
static constexpr double FlashInterval = 0.4;

void UIGrowthPanelItem::Listen(Subscriptions& on) {
    on += _levelUpBtn->GetPointerButton()->OnPointerClickInRoutineEvent.Add([this] { HandleLevelUpBtnClicked(); });
    on += GetThing().OnLevelChangedEvent.Add([this] { Refresh(); });
    // The lock may be null, and then there is no unlocking to wait for.
    if (ILock* lock = GetThing().GetLock()) on += lock->OnUnlockedEvent.Add([this] { Refresh(); });
}

void UIGrowthPanelItem::UpdateUI() {
    const GrowthLine& line = GetThing();
    // By the stat that grows, which scripts find it by.
    if (const Ability* ability = line.GetAbilityHandler().GetAbility(0)) GetObject().SetName(ability->GetStatName());
    _iconImg->SetPicture(line.GetIcon());
    _nameTxt->SetText(line.GetDisplayLocalizedName());
    _levelTxt->SetText("Lv. " + std::to_string(line.GetLevel()), false);
    _maxLevelTxt->GetLocalize()->SetSuffix(" " + std::to_string(line.GetMaxLevel()));
    _maxLevelTxt->SetText(LocalizedTextKey::Common_MaxLevel, true);
    _valueTxt->SetText(line.GetDisplayValueStrAt(line.GetLevel()), false);
    // At the highest level the panel isn't asked for a price: the button gets an empty one and is
    // made unusable below.
    const UIGrowthPanel::Price price = line.IsMaxLevel() ? UIGrowthPanel::Price() : GetOuter<UIGrowthPanel>().GetLevelUpPrice(line);
    _levelUpBtn->SetSpendable(price.Spendable, price.Amount);
    _levelUpBtn->SetUsable(line.IsUnlocked() && !line.IsMaxLevel());
    _levelUpBtn->UpdateUI();
    _lock->SetLock(line.GetLock());
    _lock->UpdateUI();
}

void UIGrowthPanelItem::HandleLevelUpBtnClicked() {
    const TryResult result = GetOuter<UIGrowthPanel>().LevelUp(GetThing());
    if (result) return ShowLevelUp();
    // Whoever goes on holding would be told twenty times a second.
    _levelUpBtn->GetPointerButton()->ResetPointer();
    GameUi::Get().ShowMessage(result.Text);
}

void UIGrowthPanelItem::ShowLevelUp() {
    // While the button is held, the numbers have to stay readable.
    if (!Time::IsDue(_nextFlash)) return;
    // A held button that buys twenty times a second flashes about once in eight purchases: 0.4
    // seconds times 20.
    _nextFlash = Time::Now() + FlashInterval;
    UIGame::FlashRow(GetObject());
}
