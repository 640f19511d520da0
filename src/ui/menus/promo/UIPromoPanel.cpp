#include "ui/menus/promo/UIPromoPanel.h"

#include "framework/ui/GameUi.h"
#include "progression/growth/Promos.h"
#include "progression/growth/PromoSettings.h"
#include "progression/growth/UnitManager.h"

void UIPromoPanelItem::Listen(Subscriptions& on) {
    on += _challengeBtn->GetButton().OnClickedEvent.Add([this] { Challenge(); });
    if (ILock* lock = GetThing().GetLock()) on += lock->OnUnlockedEvent.Add([this] { Refresh(); });
}

void UIPromoPanelItem::UpdateUI() {
    const Promo& promo = GetThing();
    _tierIconImg->SetPicture(promo.GetTierIcon());
    _bossIconImg->SetPicture(promo.GetData().bossIcon);
    _nameTxt->SetText(promo.GetLocalizedName().strKey, true);
    _desTxt->SetText(promo.GetData().localizedDes.strKey, true);
    _challengeBtn->GetTxt()->SetText(promo.IsClear() ? "Promo_Clear" : "Promo_Challenge", true);
    _challengeBtn->SetUsable(promo.IsUnlocked() && !promo.IsClear());
    _lock->SetLock(promo.GetLock());
    _lock->UpdateUI();
    _abilities.Show(promo.GetClearAbilityHandler().GetAbilities(), [](UIAbilitySlot& slot, const auto& ability) {
        slot.Setup(ability.get());
        slot.UpdateUI();
    });
}

void UIPromoPanelItem::Challenge() const {
    const Promo& promo = GetThing();
    UnitManager& unitManager = GetOuter<UIPromoPanel>().GetUnitManager();
    const TryResult result = unitManager.CanChallengePromo(promo.GetUser(), promo.GetId());
    if (!result) return GameUi::Get().ShowMessage(result.Text);
    GameUi::Get().ClosePopupAll();
    unitManager.ChallengePromoAsync(promo.GetUser(), promo.GetId());
}

void UIPromoPanel::Listen(Subscriptions& on) {
    for (const auto& promo : GetUnitManager().GetPromos(*GetUser()).GetPromoAll()) on += promo->OnPromoClearEvent.Add([this] { UpdateUI(); });
}

void UIPromoPanel::UpdateUI() {
    const Promos& promos = GetUnitManager().GetPromos(*GetUser());
    const Promo* tier = promos.GetHighestClearPromo();
    _tierTxt->SetText(tier ? tier->GetLocalizedName().strKey : "Promo_NoTier", true);
    _tierIconImg->SetEnabled(tier);
    if (tier) _tierIconImg->SetPicture(tier->GetTierIcon());
    _rows.Show(promos.GetPromoAll());
}
