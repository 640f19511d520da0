#pragma once

#include "framework/entities/EntitySpawn.h"
#include "framework/entities/WorldEntity.h"

class Button;

/// A button that crosses the screen over the battle, and is gone with its way, a tap, or the battle.
class WorldBonusReward final : public WorldEntity {
public:
    void DOMove();

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void HandleClicked();

    EntitySpawn _bonusPopupSpawn;
    /// To the right.
    float _moveDist = 0.0f;
    /// For each second.
    float _moveSpeed = 0.0f;
    Ref<Button> _btn;
    Subscriptions _whileEnabled;
};
