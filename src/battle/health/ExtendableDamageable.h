#pragma once

#include "battle/health/Damageable.h"
#include "battle/units/TargetRef.h"

class IShield;

/// The health of those who don't fall so easily: they can hold shields, be invincible, and rise again a few times.
class ExtendableDamageable : public Damageable {
public:
    /// Whatever is dealt to it, before anything is done about it; also while nothing can hurt it.
    Event<int64_t> OnDamageTakenEvent;

    void Initialize(WorldUnit& unit) override;
    void OnShown() override;

    /// While it is invincible, hits show but take nothing.
    bool IsInvincible() const { return _isInvincible; }
    void SetInvincible(bool isInvincible) { _isInvincible = isInvincible; }
    bool IsDead() const override { return !_isInvincible && Damageable::IsDead(); }

    /// It hangs on this unit and takes its part of each hit, the oldest first, until it despawns.
    void AddShield(IShield& shield);
    void RemoveShield(IShield& shield);

    void Dead() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void TakeHit(int64_t damage, std::optional<double> criticalMultiplier) override;

private:
    struct WornShield {
        Ref<IShield> shield;
        Subscription onDespawned;
    };

    int64_t Defend(int64_t damage) const;
    void Fall();
    Routine ReviveRoutine();
    Routine RiseRoutine();
    /// Those that lie still until it rises.
    std::vector<IUnitPart*> GetFallenParts();

    bool _canRevive = false;
    /// In one spawn.
    int32_t _maxRevive = 0;
    /// Seconds on the ground, and of getting up.
    float _deadDelay = 0.8f;
    float _revivalDelay = 0.8f;
    bool _isInvincible = false;
    bool _isShieldable = false;
    Ref<SceneObject> _shieldPoint;

    std::vector<WornShield> _shields;
    int32_t _reviveCount = 0;
    bool _isReviving = false;
    RoutineHandle _revival;
    /// Of its attack, before it fell.
    TargetRef _lastTarget;
};
