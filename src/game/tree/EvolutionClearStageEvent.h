#pragma once

#include "stages/stages/StageEvents.h"

/// The tree has earned its next shape: this was the boss before it.
class EvolutionClearStageEvent final : public StageEvent {
public:
    void Invoke(Stage& stage) const override;

    void Fields(FieldVisitor& fields) override;

private:
    /// The place of the promotion among all, from 0 on.
    int32_t _evolutionLevel = 0;
};
