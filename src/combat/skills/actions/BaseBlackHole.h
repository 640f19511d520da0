#pragma once

#include "battle/entities/EntityRef.h"
#include "battle/units/WorldUnit.h"
#include "combat/skills/SkillAction.h"
#include "engine/core/Fields.h"

#include <unordered_map>

class BlackHoleEffectGenerator;
class Collider;
class DamageObjectSpawnerGenerator;
class IDamageObject;
class IDamageObjectSpawner;
class IDamageProcessor;

/// Opens a hole that draws in whoever comes near, until its time is over; it may go off then. Subclasses say where.
class BaseBlackHole : public SkillAction {
public:
    struct Settings {
        /// Seconds from the cast on.
        float duration = 0.0f;
        float scanRadius = 0.0f;
        /// Its object has to tell who comes and goes: a TriggerNotifyColliderDamageObject.
        const DamageObjectSpawnerGenerator* blackHoleDOSpawnerGenerator = nullptr;
        const BlackHoleEffectGenerator* blackHoleEffectGenerator = nullptr;
        bool hasExplosion = false;
        /// Of the hole's own damage.
        double explosionMultiplier = 0.0;
        const DamageObjectSpawnerGenerator* explosionDamageObjectSpawnerGenerator = nullptr;

        void Fields(FieldVisitor& fields);
    };

    ~BaseBlackHole() override;

protected:
    BaseBlackHole(const SkillActionGenerator& generator, const Settings& settings);

    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    void CleanUp() override;

    /// There until the hole's time is over.
    Routine OpenRoutine(Vec2 place);
    /// The first of the enemies near the caster.
    Collider* FindTarget() const;
    IDamageObjectSpawner& GetSpawner() const { return *_blackHoleDOSpawner; }
    IDamageProcessor* GetDamageProcessor() const;

    float _duration = 0.0f;
    bool _hasExplosion = false;

private:
    void HandleOpened(IDamageObject& object);
    void HandleTriggerEnter(Collider& collider);
    void HandleTriggerExit(Collider& collider);
    void Explode();

    const Settings& _settings;
    std::unique_ptr<IDamageObjectSpawner> _blackHoleDOSpawner;
    double _finishTime = 0.0;
    Vec3 _blackHolePoint{0.0f};
    EntityRef<WorldGameEntity> _blackHoleDO;
    Subscriptions _whileOpen;
    std::unordered_map<int32_t, EntityRef<WorldUnit>> _idToTarget;
};
