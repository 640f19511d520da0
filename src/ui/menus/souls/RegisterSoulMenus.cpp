/*
 * Adds the five classes of the soul menus to the given registry. The fruit panel shares a header
 * with UISoulCollection and so needs no include of its own.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/souls/SoulCollectionSceneController.h"
#include "ui/menus/souls/UIPetMenu_PetEquipmentSlot.h"
#include "ui/menus/souls/UIPetMenu_SummonLevel.h"
#include "ui/menus/souls/UISoulCollection.h"

void RegisterSoulMenus(Classes& classes) {
    classes.Add<SoulCollectionSceneController>();
    classes.Add<UIPetMenu_PetEquipmentSlot>();
    classes.Add<UIPetMenu_SummonLevel>();
    classes.Add<UISoulCollection>();
    classes.Add<UISoulCollection_FruitPanel>();
}
