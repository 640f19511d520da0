/*
 * Opens what the tree's menu leads to: popups for a normal world's stages and for costumes, both
 * given the menu's user, or another home menu for other stage types.
 */
#include "ui/menus/tree/UIDeathTreeMenu.h"

#include "framework/GameTags.h"
#include "framework/ui/GameUi.h"
#include "stages/progress/WorldProgress.h"
#include "stages/stages/EStageType.h"
#include "stages/worlds/WorldData.h"
#include "ui/menus/stage/UIStage.h"

void UIDeathTreeMenu::Fields(FieldVisitor& fields) {
    UITabbedMenu::Fields(fields);
    fields("normalWorldPopupSpawn", _normalWorldPopupSpawn)("costumePopupSpawn", _costumePopupSpawn);
}

void UIDeathTreeMenu::OpenWorldPopup(const WorldProgress& world, EStageType stageType) const {
    // Leaves before any popup is built. A world tagged Promo leads to the character menu, any
    // other to the world menu.
    if (stageType != EStageType::Normal) return GameUi::Get().OpenHomeMenu(world.GetData().GetTag() == GameUtils::Tags::Promo ? "CharacterMenu" : "WorldMenu");
    auto args = std::make_unique<UIStage_PopupArgs>();
    args->User = GetUser();
    args->WorldId = world.GetId();
    GameUi::Get().OpenPopup(_normalWorldPopupSpawn, std::move(args));
}

void UIDeathTreeMenu::OpenCostumePopup() {
    auto args = std::make_unique<UIPopupArgs>();
    args->User = GetUser();
    GameUi::Get().OpenPopup(_costumePopupSpawn, std::move(args));
}
