/*
 * Asks the stage manager whether a stage may be loaded, and either reports the refusal or starts
 * the loading.
 */
#include "ui/menus/stage/TryEnterWorld.h"

#include "framework/ui/GameUi.h"
#include "stages/progress/WorldProgress.h"
#include "stages/stages/StageManager.h"

void TryEnterWorld(const WorldProgress& world, int32_t difficulty, int32_t step) {
    StageManager& manager = StageManager::GetInstance();
    UserClient& user = world.GetUser();
    const uint32_t worldId = world.GetId();
    TryResult result = manager.CanLoadStage(user, worldId, difficulty, step);
    // The wrong day, for one, has no text of its own.
    if (!result && result.Text.Text.empty()) result.Text = UITextArgs("World_CanNOTEnter", true);
    // Checked before anything closes, so after a refusal the popup in which the player chose stays
    // open.
    if (!GameUi::Get().Check(result)) return;
    GameUi::Get().ClosePopupAll();
    manager.LoadStageAsync(user, worldId, difficulty, step);
}
