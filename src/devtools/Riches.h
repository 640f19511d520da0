#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

/// Gives the player everything that there is, and opens whatever waits for a stage, as soon as he is there.
class Riches final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnStart() override;

private:
    Routine GiveRoutine();

    /// Of each thing.
    int64_t _amount = 10'000;
    int32_t _clearedStages = 100;
};
