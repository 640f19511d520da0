#pragma once

#include "battle/entities/WorldGameEntity.h"

/// Somebody dead, who lies on the field until he is called up again or has rotted away.
class WorldCadaver final : public WorldGameEntity {
public:
    static constexpr float FADE_DURATION = 0.3f;

    void OnSpawned() override;

    /// In game time.
    double GetDespawnTime() const { return _despawnTime; }
    void SetDespawnTime(double time) { _despawnTime = time; }

protected:
    void OnDespawned(bool immediate) override;

private:
    double _despawnTime = 0.0;
};
