#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

/// Plays stages, from where the player was last, as the start button does: for a level that is opened by itself.
class StageStarter final : public Component {
public:
    void OnStart() override { StartRoutine(BeginRoutine()); }

private:
    static Routine BeginRoutine();
};
