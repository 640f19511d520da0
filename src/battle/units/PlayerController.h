#pragma once

#include "battle/units/IUnitController.h"
#include "engine/scene/Component.h"

class UnitFollowMovement;

/// Leads a hero: goes after its attack's target and strikes when it can. It chooses no target.
class PlayerController : public Component, public IUnitController {
public:
    void Initialize(WorldUnit& unit) override;
    void Activate() override { SetEnabled(true); }
    void Deactivate() override { SetEnabled(false); }

    void OnUpdate() override;

private:
    WorldUnit* _player = nullptr;
    UnitFollowMovement* _movement = nullptr;
};
