#include "devtools/StageStarter.h"

#include "app/sound/SoundManager.h"
#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "battle/game/GlobalGameData.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageGenerator.h"
#include "stages/stages/StageManager.h"
#include "state/UserClient.h"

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
    const int32_t step = user.GetStageProgresses().GetStageProgress(world->GetStageGenerator(difficulty)->GetStageData().GetId())->GetLastStep();
    co_await StageManager::GetInstance().ForceLoadStageAsync(world, true, false, difficulty, step);
    GameManager::GetInstance().GetGame()->Run();
    SoundManager::GetInstance().PlayMusic(Game::GetGlobalGameData()->GetBgmRef());
    StageManager::GetInstance().GetCurrentStage()->StartStage();
}
