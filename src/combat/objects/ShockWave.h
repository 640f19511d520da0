#pragma once

#include "battle/entities/WorldGameEntity.h"
#include "engine/core/Event.h"

#include <memory>
#include <unordered_set>

class CircleEdgeCollisionDetector;
class IDamageProcessor;
class WorldUnit;

/// A ring that grows from where it was launched, and hits each enemy once as it passes. The detector on its object says
/// how wide it is.
class ShockWave final : public WorldGameEntity {
public:
    /// Seconds.
    float GetLifeTime() const { return _lifeTime; }
    /// On whose behalf it hits. Nobody is hit before.
    void Launch(const WorldUnit& unit, std::shared_ptr<IDamageProcessor> damageProcessor);

    using WorldGameEntity::Initialize;
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void Activate() override;
    void Deactivate() override;
    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnUpdate() override;

private:
    void SetScale(float scale);
    void HandleCollisionTrigger();

    /// A second; it begins at 1.
    float _shockWaveScaleUpSpeed = 0.0f;
    float _lifeTime = 0.0f;

    CircleEdgeCollisionDetector* _collisionDetector = nullptr;
    std::shared_ptr<IDamageProcessor> _damageProcessor;
    double _despawnTime = 0.0;
    float _scale = 1.0f;
    std::unordered_set<int32_t> _targetInstanceIds;
    Subscription _onCollision;
};
