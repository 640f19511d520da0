/*
 * Picks the tree variant of a stage by the type in the data and initializes it for the step asked
 * for.
 */
#include "game/stages/VT_StageGenerator.h"

#include "game/stages/TreeStage.h"

std::shared_ptr<Stage> VT_StageGenerator::GenerateStage(int32_t step) const {
    std::shared_ptr<Stage> stage;
    if (!GetStageData().HasStep(step)) return nullptr;
    if (GetStageType() == EStageType::Normal) stage = std::make_shared<VT_NormalWaveStage>(step);
    if (GetStageType() == EStageType::Dungeon) stage = std::make_shared<VT_DungeonWaveStage>(step);
    if (GetStageType() == EStageType::Lucky) stage = std::make_shared<VT_LuckyStage>(step);
    // Still null for a type other than the three above.
    if (stage) stage->Initialize(GetStageData());
    return stage;
}
