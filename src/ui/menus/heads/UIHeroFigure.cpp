/*
 * Draws the user's hero on one graphic, his body first, then his weapon.
 */
#include "ui/menus/heads/UIHeroFigure.h"

#include "battle/graphics/HeroLook.h"
#include "state/UserClient.h"

void UIHeroFigure::UpdateUI() {
    HeroLook::ShowBody(*_graphic, GetUser()->GetHero());
    HeroLook::ShowWeapon(*_graphic, GetUser()->GetHero());
}
