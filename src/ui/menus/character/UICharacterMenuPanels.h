#pragma once

#include "progression/hero/Hero.h"
#include "progression/hero/HeroManager.h"
#include "state/UserClient.h"
#include "ui/menus/growth/UIBaseEnhancementPanel.h"
#include "ui/menus/growth/UIBaseStatPanel.h"
#include "ui/menus/promo/UIPromoPanel.h"

// The pages of the hero's menu: what they show is his.

class UICharacterMenu_EnhancementPanel final : public UIBaseEnhancementPanel {
    Enhancements& GetEnhancements() const override { return GetUser()->GetHero().GetEnhancements(); }
    UnitManager& GetUnitManager() const override { return HeroManager::GetInstance(); }
};

class UICharacterMenu_StatPanel final : public UIBaseStatPanel {
    StatSystem& GetStats() const override { return GetUser()->GetHero().GetStatSystem(); }
    UnitManager& GetUnitManager() const override { return HeroManager::GetInstance(); }
};

class UICharacterMenu_PromoPanel final : public UIPromoPanel {
    UnitManager& GetUnitManager() const override { return HeroManager::GetInstance(); }
};
