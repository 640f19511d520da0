#pragma once

#include "battle/units/TargetRef.h"
#include "engine/scene/LayerTable.h"

#include <memory>
#include <vector>

class Chain;
class Collider;
class IDamageProcessor;

struct LightningInitializationArgs : WorldGameEntityInitializationArgs {
    std::shared_ptr<IDamageProcessor> damageProcessor;
    LayerMask targetMask;
};

/// Strikes one target and jumps on to others near it, as far as its chains reach. While it lasts, all of them are hurt.
/// It is spawned, or a part of its unit; its owner leads it:
///
///     lightning.Activate();
///     lightning.SetTarget(target);
///     co_await lightning.ChainRoutine();
///     lightning.Deactivate();
class ChainLightning final : public WorldGameEntity {
public:
    /// Of one that is spawned. Takes nothing but LightningInitializationArgs.
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    /// Of one that is a part of its unit.
    void Initialize(const LightningInitializationArgs& args);
    void Activate() override;
    void Deactivate() override;

    /// The first one, once after each activation.
    void SetTarget(IDamageable& target) { AddChain(target); }
    Routine ChainRoutine();

    void Fields(FieldVisitor& fields) override;
    void OnUpdate() override;
    void OnFixedUpdate() override;

private:
    struct Struck {
        TargetRef target;
        /// Where it is, or was last.
        Vec3 position{0.0f};
        /// Where it stood when it was struck.
        Vec2 struckAt{0.0f};
    };

    void AddChain(IDamageable& target);
    bool IsExistInChain(const IDamageable& target) const;
    /// Nobody is left around the last one: none.
    IDamageable* FindNext();

    /// Seconds between two jumps.
    float _delay = 0.0f;
    /// And after the last one.
    float _duration = 0.0f;
    float _damageInterval = 0.0f;
    float _scanRadius = 0.0f;
    Ref<SceneObject> _castingPoint;
    /// In the order of the jumps.
    std::vector<Ref<Chain>> _chains;
    /// For one that nobody leads.
    bool _runRoutineOnActivated = false;

    LightningInitializationArgs _args;
    std::vector<Struck> _struck;
    std::vector<Collider*> _scanCols;
    double _nextDamageTime = 0.0;
};
