/*
 * Makes the types for worlds, stages, waves and rewards known to a Classes registry. The types in
 * use are added directly, while the spare ones sit in a function of their own that is passed along
 * at the end.
 */
#include "stages/RegisterStages.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Classes.h"
#include "stages/rewards/StageRewardGenerator.h"
#include "stages/stages/StageEvents.h"
#include "stages/stages/StageGenerator.h"
#include "stages/stages/StageManager.h"
#include "stages/waves/DungeonStageWaveGenerator.h"
#include "stages/waves/EnemyStrength.h"
#include "stages/waves/NormalStageWaveGenerator.h"
#include "stages/worlds/WorldData.h"
#include "stages/worlds/WorldManagerSettings.h"

/// Ready, but no content uses them yet.
static void RegisterSpareStages(Classes& classes) {
    classes.Add<DungeonStageWaveGenerator>();
    classes.Add<KillStageRewardGenerator>();
    classes.Add<NormalStageWaveGenerator>();
    classes.Add<StageGenerator>();
}

void RegisterStages(Classes& classes) {
    classes.Add<WorldManagerSettings>();
    classes.Add<WorldData>();
    classes.Add<StageManager>();
    classes.Add<StageEvents>();
    classes.Add<PromoClearStageEvent>();
    classes.Add<EnemyStrength>();
    classes.Add<StageRewardGenerator>();
    // The function is handed over, not called here: when it runs is up to the registry.
    classes.AddSpares(RegisterSpareStages);
}
