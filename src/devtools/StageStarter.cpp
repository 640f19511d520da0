/*
 * Brings a freshly opened level into play: it waits for the local user, loads the last played
 * stage, runs the game and starts that stage. If another world is set, it then unlocks the user's
 * gear, raises his progress there and loads that world on top. The order matters, since each step
 * uses what the one before has set up.
 */
#include "devtools/StageStarter.h"

#include "app/sound/SoundManager.h"
#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "battle/game/GlobalGameData.h"
#include "framework/ui/GameUi.h"
#include "game/VT_Collections.h"
#include "progression/equipment/EquippableItem.h"
#include "progression/hero/UserStats.h"
#include "progression/items/Inventory.h"
#include "stages/progress/StageProgress.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageGenerator.h"
#include "stages/stages/StageManager.h"
#include "stages/worlds/WorldData.h"
#include "state/UserClient.h"

void StageStarter::Fields(FieldVisitor& fields) { fields("world", _world)("step", _step); }

Routine StageStarter::BeginRoutine() {
    co_await Until(&UserClient::IsLocalActive);
    GameManager::GetInstance().Setup();
    UserClient& user = *UserClient::GetLocal();
    const WorldProgresses& worlds = user.GetWorldProgresses();
    // Whoever has never played begins at the beginning, and wants to go on.
    WorldProgress* world = worlds.GetLastProgressWorld();
    if (!world) {
        world = worlds.GetFirstOrderWorldProgress(EStageType::Normal);
        user.GetStageProgresses().GetStageSettings().ToggleStageMode(true);
    }
    const int32_t difficulty = worlds.GetLastProgressStageDifficulty();
    // The progress is looked up by the stage data's id, which depends on the difficulty, so the
    // difficulty must be found first.
    const int32_t step = user.GetStageProgresses().GetStageProgress(world->GetStageGenerator(difficulty)->GetStageData().GetId())->GetLastStep();
    co_await StageManager::GetInstance().ForceLoadStageAsync(world, true, false, difficulty, step);
    GameManager::GetInstance().GetGame()->Run();
    SoundManager::GetInstance().PlayMusic(Game::GetGlobalGameData()->GetBgmRef());
    StageManager::GetInstance().GetCurrentStage()->StartStage();
    if (_world) co_await EnterWorldAsync(user);
}

Task<> StageStarter::EnterWorldAsync(UserClient& user) {
    const Collections& data = VT_Collections::GetInstance();
    for (const Collection* items : data.GetCollectionAll()) {
        for (const ICollectable* each : items->GetAll()) {
            // The cast drops whatever is not equippable or not in the inventory.
            auto* item = dynamic_cast<EquippableItem*>(user.GetInventory().GetItemById(each->GetId()));
            if (item && !item->IsUnlocked()) item->Gain(1);
        }
    }
    StageProgress& stage = *user.GetStageProgresses().GetStageProgress(_world->GetStageGenerator().GetStageData().GetId());
    // With _step at 0 the world's own start step wins.
    const int32_t step = std::max(_step, stage.GetStartStep());
    // Opens whatever waits for a stage.
    user.GetUserStats().HandleNormalStageCleared(std::max(100, step - 1));
    // This never lowers progress: with start 1 and highest 10, step 30 stores 29, while step 8
    // changes nothing.
    if (step > std::max(stage.GetStartStep(), stage.GetHighestStep())) stage.SetHighestStep(step - 1);
    const TryResult result = co_await StageManager::GetInstance().LoadStageAsync(user, _world->GetId(), 0, step);
    if (!result) GameUi::Get().ShowMessage(result.Text);
}
