/*
 * Adds the three panels for the heads of pages to the registry that the caller passes.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/heads/UIHeroFigure.h"
#include "ui/menus/heads/UIHeroHead.h"
#include "ui/menus/heads/UITreeHead.h"

void RegisterHeadMenus(Classes& classes) {
    classes.Add<UIHeroFigure>();
    classes.Add<UIHeroHead>();
    classes.Add<UITreeHead>();
}
