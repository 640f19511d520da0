#include "ui/menus/tree/UIDeathTreeMenu.h"

#include "framework/ui/GameUi.h"
#include "stages/progress/WorldProgress.h"
#include "stages/stages/EStageType.h"
#include "stages/worlds/WorldData.h"
#include "ui/hud/UIGame.h"
#include "ui/menus/stage/UIStage.h"
#include "ui/screens/UIManager.h"

// Places of the home menus.
static constexpr int CharacterMenuIndex = 0;
static constexpr int WorldMenuIndex = 5;

void UIDeathTreeMenu::Fields(FieldVisitor& fields) {
    UITabbedMenu::Fields(fields);
    fields("normalWorldPopupSpawn", _normalWorldPopupSpawn)("costumePopupSpawn", _costumePopupSpawn);
}

void UIDeathTreeMenu::OpenWorldPopup(const WorldProgress& world, EStageType stageType) const {
    if (stageType != EStageType::Normal) {
        if (UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->OpenHomeMenu(world.GetData().GetTag() == "Promo" ? CharacterMenuIndex : WorldMenuIndex);
        return;
    }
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
