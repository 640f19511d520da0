/*
 * Clears an unlocked promotion once and then tells its owner, which finds it already cleared.
 */
#include "progression/growth/PromoProcessorClient.h"

#include "progression/growth/IPromoable.h"
#include "progression/growth/Promos.h"

void PromoProcessorClient::ProcessClear(Promo* promo) {
    if (!promo || !promo->IsUnlocked() || promo->IsClear()) return;
    promo->Clear();
    promo->GetPromos().GetPromoable().OnPromoCleared();
}
