#pragma once

#include "combat/objects/AreaTiming.h"
#include "combat/objects/DamageObjectInitializationArgs.h"
#include "combat/objects/IDamageObject.h"

#include <vector>

class Collider;
class IDamageable;

/// Hurts whatever stands in its area, once or again and again, until its time is over. Subclasses say what their area is.
class DamageObject : public WorldGameEntity, public IDamageObject {
public:
    Event<> OnInitializedEvent;
    /// After each target that it has damaged.
    Event<> OnDamagedEvent;

    using WorldGameEntity::Initialize;
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    WorldGameEntity& GetEntity() override { return *this; }

    /// On whose behalf it acts; none once that one is gone.
    WorldUnit* GetUnit() const { return _unit.Get(); }
    IDamageProcessor* GetDamageProcessor() const { return _damageProcessor.get(); }
    float GetTotalDuration() const { return _damageDelay + _duration; }

    void Fields(FieldVisitor& fields) override;
    void OnFixedUpdate() override;

protected:
    /// `found` comes empty.
    virtual void GetOverlapAll(std::vector<Collider*>& found) = 0;
    virtual void Hit(IDamageable& target);

    bool IsDamageFree() const { return _damageFree; }
    bool IsCollisionDuplicationAllowed() const { return _isCollisionDuplicationAllowed; }
    float GetDamageScale() const { return _damageScale; }
    LayerMask GetTargetMask() const { return _targetMask; }

private:
    /// Its hits bring only their effects.
    bool _damageFree = false;
    bool _isCollisionDuplicationAllowed = true;
    float _damageDelay = 0.0f;
    float _duration = -1.0f;
    float _interval = -1.0f;
    float _damageScale = 1.0f;
    LayerMask _targetMask;

    std::shared_ptr<IDamageProcessor> _damageProcessor;
    EntityRef<WorldUnit> _unit;
    AreaTiming _timing;
    std::vector<Collider*> _found;
};
