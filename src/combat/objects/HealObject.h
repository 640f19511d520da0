#pragma once

#include "combat/actions/DamageActions.h"
#include "combat/objects/AreaTiming.h"
#include "combat/objects/DamageObjectInitializationArgs.h"

class Collider;
class StatusEffectGenerator;

struct HealObjectInitializationArgs : WorldGameEntityInitializationArgs {
    float duration = 0.0f;
    float interval = 0.0f;
    LayerMask targetMask;
    float damageScale = 1.0f;
    std::shared_ptr<IDamageProcessor> damageProcessor;
    EntityRef<WorldUnit> unit;
};

/// Works on whatever stands in its area through a processor of its own kind. Subclasses say what their area is.
class HealObject : public WorldGameEntity {
public:
    using WorldGameEntity::Initialize;
    /// Other arguments leave everything as it was authored.
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;

    WorldUnit* GetUnit() const { return _unit.Get(); }
    float GetTotalDuration() const { return _damageDelay + _duration; }

    void Fields(FieldVisitor& fields) override;
    void OnFixedUpdate() override;

protected:
    virtual void GetOverlapAll(std::vector<Collider*>& found) = 0;
    /// The same as a routine, for those that don't run by fixed steps.
    Routine DamageRoutine();

private:
    void HitAll();

    float _damageDelay = 0.0f;
    DamageActionsT<WorldUnit> _damageActions;
    const StatusEffectGenerator* _statusEffectGenerator = nullptr;
    bool _damageFree = false;
    float _duration = -1.0f;
    float _interval = -1.0f;
    float _damageScale = 1.0f;
    LayerMask _targetMask;

    std::shared_ptr<IDamageProcessor> _damageProcessor;
    EntityRef<WorldUnit> _unit;
    AreaTiming _timing;
};
