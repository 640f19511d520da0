/*
 * Tells the general enhancement panel whose enhancements to show, the hero's of the current user,
 * and which manager handles them.
 */
#include "ui/menus/character/UICharacterMenu_EnhancementPanel.h"

#include "progression/hero/Hero.h"
#include "progression/hero/HeroManager.h"
#include "state/UserClient.h"

Enhancements& UICharacterMenu_EnhancementPanel::GetEnhancements() const { return GetUser()->GetHero().GetEnhancements(); }
UnitManager& UICharacterMenu_EnhancementPanel::GetUnitManager() const { return HeroManager::GetInstance(); }
