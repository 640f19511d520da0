/*
 * Shows the combined level of the hero's enhancements tagged Cadaver, and below it the four stats
 * that govern the bodies. Everything is read from the user's hero at each redraw.
 */
#include "ui/menus/souls/UIPetMenu_SummonLevel.h"

#include "game/stats/VT_UnitStatNames.h"
#include "progression/growth/Enhancement.h"
#include "progression/growth/Enhancements.h"
#include "progression/hero/Hero.h"
#include "progression/stats/HeroStats.h"
#include "progression/stats/UnitStatCollection.h"
#include "records/values/StringUtils.h"
#include "state/UserClient.h"

void UIPetMenu_SummonLevel::UpdateUI() {
    const Hero& hero = GetUser()->GetHero();
    int32_t level = 0;
    // The levels are added up, so two enhancements at 3 and 4 show as 7, and none at all as 0.
    for (const Enhancement* enhancement : hero.GetEnhancements().GetEnhancementsByTag("Cadaver")) level += enhancement->GetLevel();
    _levelTxt->SetText(StringUtils::GetLevelStr(level), false);
    std::vector<UnitStat*> rates;
    for (const std::string_view name : {VT_UnitStatNames::CadaverSummonRate, VT_UnitStatNames::CadaverSummonCount, VT_UnitStatNames::MaxCadaver, VT_UnitStatNames::CadaverLifeSpan}) {
        // The order of the names above is the order handed to the rows.
        rates.push_back(hero.GetHeroStats().GetStatCollection().GetStatByName(name));
    }
    _spawnRates.Show(rates);
}
