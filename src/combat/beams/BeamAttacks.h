#pragma once

#include "battle/attacks/BaseAttack.h"
#include "battle/damage/DamageProcessorGeneratorWrapper.h"

class BaseLaser;
class ChainLightning;

/// Base of the attacks whose beam hangs on their attack point, and goes out with them.
class BeamAttack : public BaseAttack {
public:
    void Initialize(WorldUnit& unit) override;
    void Fields(FieldVisitor& fields) override;

protected:
    Routine AttackRoutine() final;
    /// From the first light to the last.
    virtual Routine BeamRoutine(IDamageable& target) = 0;

    const std::shared_ptr<IDamageProcessor>& GetDamageProcessor() const { return _damageProcessor; }

private:
    DamageProcessorGeneratorWrapper _damageProcessorGenerator;
    /// Seconds from the start to the first light.
    float _launchDelay = 0.1f;

    std::shared_ptr<IDamageProcessor> _damageProcessor;
};

/// Burns its target until that one falls.
class LaserAttack final : public BeamAttack {
public:
    void Initialize(WorldUnit& unit) override;
    void Deactivate() override;

protected:
    Routine BeamRoutine(IDamageable& target) override;

private:
    BaseLaser* _laser = nullptr;
};

/// Strikes its target with a lightning that jumps on.
class LightningAttack final : public BeamAttack {
public:
    void Initialize(WorldUnit& unit) override;
    void Deactivate() override;

protected:
    Routine BeamRoutine(IDamageable& target) override;

private:
    ChainLightning* _lightning = nullptr;
};
