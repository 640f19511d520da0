#pragma once

#include "battle/attacks/BaseAttack.h"
#include "battle/entities/EntityRef.h"
#include "engine/core/Event.h"
#include "engine/scene/BoundAction.h"

class AttackAgent;
class AttackExtensionSo;

/// An attack that tells of its hits, and that an agent may take over for a while: then range, pace and blow are the
/// agent's.
class ExtendableAttack : public BaseAttack {
public:
    /// After its hits.
    Event<> OnDamageEvent;

    /// None: it strikes by itself again.
    void SetAttackAgent(AttackAgent* attackAgent);
    /// None while it strikes by itself.
    AttackAgent* GetAttackAgent() const;
    void InvokeOnDamageEvent();

    void Initialize(WorldUnit& unit) override;
    void Deactivate() override;
    void Fields(FieldVisitor& fields) override;

protected:
    float GetSqrAttackRange() const override;
    Routine AttackRoutine() final;
    /// One attack of its own, up to its last hit.
    virtual Routine StrikeRoutine() = 0;

    float _delayBeforeAttackFinish = 0.1f;

private:
    std::vector<BoundAction> _onDamageEvent;
    std::vector<const AttackExtensionSo*> _extensions;
    EntityRef<AttackAgent> _attackAgent;
    RoutineHandle _agentRoutine;
};
