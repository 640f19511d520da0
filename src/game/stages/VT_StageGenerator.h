#pragma once

#include "stages/stages/StageGenerator.h"

/// A stage with a tree to defend.
struct VT_StageSettings : StageData {
    /// Without one the enemies go for the hero, whom nothing can hurt.
    WorldSpawnData deathTreeSpawn;

    void Fields(FieldVisitor& fields) {
        StageData::Fields(fields);
        fields("deathTreeSpawn", deathTreeSpawn);
    }
};

/// Makes this game's stages.
class VT_StageGenerator final : public StageGeneratorT<VT_StageSettings> {
public:
    std::shared_ptr<Stage> GenerateStage(int32_t step) const override;
};
