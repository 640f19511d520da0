#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class UserClient;
class WorldData;

/// Plays stages, from where the player was last, as the start button does: for a level that is opened by itself.
class StageStarter final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnStart() override { StartRoutine(BeginRoutine()); }

private:
    Routine BeginRoutine();
    /// Another world, with everything that there is to wear.
    Task<> EnterWorldAsync(UserClient& user);

    /// None: the one in which he was.
    const WorldData* _world = nullptr;
    /// Of that world; 0: its first.
    int32_t _step = 0;
};
