#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/heads/UIHeroHead.h"

void RegisterHeadMenus(Classes& classes) {
    classes.Add<UIHeroHead>();
}
