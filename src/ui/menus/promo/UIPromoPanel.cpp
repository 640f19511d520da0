/*
 * Lists the promos with their bosses and abilities, and shows the highest cleared one at the head.
 * The panel passes each promo to a row, and the row asks the panel back for the button text and
 * the UnitManager. A click in a row checks the challenge, closes the popups and then starts it.
 * When a promo is cleared the whole panel is drawn again, since the head and the scroll position
 * depend on it too.
 */
#include "ui/menus/promo/UIPromoPanel.h"

#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "progression/growth/Promos.h"
#include "progression/growth/PromoSettings.h"
#include "progression/growth/UnitManager.h"
#include "ui/menus/promo/UIPromoAbility.h"

#include <algorithm>

void UIPromoPanelItem::Listen(Subscriptions& on) {
    on += _challengeBtn->GetButton().OnClickedEvent.Add([this] { Challenge(); });
    // A promo may have no lock. Where there is one, the whole row is refreshed, because the button
    // can change along with the lock.
    if (ILock* lock = GetThing().GetLock()) on += lock->OnUnlockedEvent.Add([this] { Refresh(); });
}

void UIPromoPanelItem::UpdateUI() {
    const Promo& promo = GetThing();
    GetObject().SetName(promo.GetLocalizedName().str);
    _tierIconImg->SetPicture(promo.GetTierIcon());
    _bossIconImg->SetPicture(promo.GetData().bossIcon);
    _nameTxt->SetText(promo.GetLocalizedName().strKey, true);
    _desTxt->SetText(promo.GetData().localizedDes.strKey, true);
    _challengeBtn->GetTxt()->SetText(promo.IsClear() ? LocalizedTextKey::Promo_Clear : GetOuter<UIPromoPanel>().GetChallengeText(), true);
    _challengeBtn->SetUsable(promo.CanBeChallenged());
    _lock->SetLock(promo.GetChallengeLock());
    _lock->UpdateUI();
    _abilities.Show(promo.GetClearAbilityHandler().GetAbilities());
}

// By the time that it ends, the menu has gone.
static Task<> ChallengeAsync(UnitManager& unitManager, UserClient& user, uint32_t promoId) {
    GameUi::Get().Check(co_await unitManager.ChallengePromoAsync(user, promoId));
}

void UIPromoPanelItem::Challenge() const {
    const Promo& promo = GetThing();
    UnitManager& unitManager = GetOuter<UIPromoPanel>().GetUnitManager();
    // This comes before the popups are closed, so a refused challenge leaves the menu open.
    if (!GameUi::Get().Check(unitManager.CanChallengePromo(promo.GetUser(), promo.GetId()))) return;
    GameUi::Get().ClosePopupAll();
    ChallengeAsync(unitManager, promo.GetUser(), promo.GetId());
}

void UIPromoPanel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("promoAbilityPopupSpawn", _promoAbilityPopupSpawn)("noTierText", _noTierText)("challengeText", _challengeText)("abilityTitle", _abilityTitle);
}

void UIPromoPanel::Listen(Subscriptions& on) {
    on += _abilityBtn->GetButton().OnClickedEvent.Add([this] { UIPromoAbility::Open(_promoAbilityPopupSpawn, GetUser(), GetUnitManager(), _abilityTitle); });
    for (const auto& promo : GetUnitManager().GetPromos(*GetUser()).GetPromoAll()) on += promo->OnPromoClearEvent.Add([this] { UpdateUI(); });
}

void UIPromoPanel::UpdateUI() {
    const Promos& promos = GetUnitManager().GetPromos(*GetUser());
    const Promo* tier = promos.GetHighestClearPromo();
    _tierTxt->SetText(tier ? tier->GetLocalizedName().strKey : _noTierText, true);
    // Without a cleared promo the icon is switched off and its picture isn't touched.
    _tierIconImg->SetEnabled(tier);
    if (tier) _tierIconImg->SetPicture(tier->GetTierIcon());
    _rows.Show(promos.GetPromoAll());
    // The next one to win is in sight.
    const auto next = std::ranges::find_if(promos.GetPromoAll(), [](const auto& promo) { return !promo->IsClear(); });
    // The position in the list is also the row index: with the first two cleared it scrolls to 2.
    // When all are cleared the list stays where it is.
    if (next != promos.GetPromoAll().end()) _scroll->ScrollTo(size_t(next - promos.GetPromoAll().begin()));
}
