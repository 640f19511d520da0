#pragma once

#include "battle/movement/BaseMovement.h"
#include "battle/units/Vanishing.h"

/// Vanishes and appears where it is to go, again and again as long as it has a destination. It can't strike meanwhile.
class TeleportMovement final : public BaseMovement {
public:
    bool IsTeleporting() const { return _teleportRoutine.IsRunning(); }
    bool IsTimeToTeleport() const;

    void Initialize(WorldUnit& unit) override;
    void Deactivate() override;

    void OnUpdate() override;
    void Fields(FieldVisitor& fields) override;

private:
    bool CanTeleport() const;
    Routine TeleportRoutine(Vec3 destination);

    /// Seconds from vanishing to the jump.
    float _teleportStartTime = 0.0f;
    /// And from there until it has arrived.
    float _teleportFinishTime = 0.0f;
    /// From one start to the next.
    float _teleportInterval = 0.0f;

    RoutineHandle _teleportRoutine;
    Vanishing _vanishing;
    double _nextTeleportTime = 0.0;
};
