/*
 * Turns a step into a stage: the type in the stage data picks the class, and that same data
 * initialises it.
 */
#include "stages/stages/StageGenerator.h"

#include "stages/stages/DungeonWaveStage.h"
#include "stages/stages/NormalWaveStage.h"

std::shared_ptr<Stage> StageGenerator::GenerateStage(int32_t step) const {
    std::shared_ptr<Stage> stage;
    if (!GetStageData().HasStep(step)) return nullptr;
    if (GetStageType() == EStageType::Normal) stage = std::make_shared<NormalWaveStage>(step);
    if (GetStageType() == EStageType::Dungeon) stage = std::make_shared<DungeonWaveStage>(step);
    // A type other than these two leaves it null, and the caller has to expect that.
    if (stage) stage->Initialize(GetStageData());
    return stage;
}
