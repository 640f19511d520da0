#pragma once

#include "engine/core/Math.h"
#include "framework/ValueCurves.h"

#include <cstdint>
#include <memory>

/// What a wave changes about its enemies. 0 leaves a stat as the enemy's own data has it.
class IOverrideEnemyStats {
public:
    virtual ~IOverrideEnemyStats() = default;

    virtual int64_t GetHealth() const = 0;
    virtual void SetHealth(int64_t health) = 0;
    virtual int64_t GetAttackDamage() const = 0;
    virtual void SetAttackDamage(int64_t attackDamage) = 0;
    virtual int64_t GetArmor() const = 0;
    virtual void SetArmor(int64_t armor) = 0;
    virtual float GetMoveSpeed() const = 0;
    virtual float GetAttackRange() const = 0;
};

/// As authors write it: speed and range as they are, the other stats as curves over the stage's steps.
template <class Curve>
class OverrideEnemyStatsT : public IOverrideEnemyStats {
public:
    int64_t GetHealth() const override { return _health; }
    void SetHealth(int64_t health) override { _health = health; }
    int64_t GetAttackDamage() const override { return _attackDamage; }
    void SetAttackDamage(int64_t attackDamage) override { _attackDamage = attackDamage; }
    int64_t GetArmor() const override { return _armor; }
    void SetArmor(int64_t armor) override { _armor = armor; }
    float GetMoveSpeed() const override { return _moveSpeed; }
    float GetAttackRange() const override { return _attackRange; }

    const Curve& GetStepAttackDamage() const { return _stepAttackDamage; }
    const Curve& GetStepArmor() const { return _stepArmor; }

    /// For the enemies of this step of a stage.
    std::shared_ptr<IOverrideEnemyStats> NewAtStep(int32_t step) const {
        auto stats = std::make_shared<OverrideEnemyStatsT>();
        stats->_health = ToInt64(_stepHealth.GetValueAt(step));
        stats->_armor = ToInt64(_stepArmor.GetValueAt(step));
        stats->_attackDamage = ToInt64(_stepAttackDamage.GetValueAt(step));
        stats->_moveSpeed = _moveSpeed;
        stats->_attackRange = _attackRange;
        return stats;
    }

    void Fields(FieldVisitor& fields);

private:
    int64_t _health = 0;
    int64_t _attackDamage = 0;
    int64_t _armor = 0;
    float _moveSpeed = 0.0f;
    float _attackRange = 0.0f;
    Curve _stepHealth;
    Curve _stepAttackDamage;
    Curve _stepArmor;
};

using OverrideEnemyStats = OverrideEnemyStatsT<IncrementalValueDouble>;
using OverrideEnemyInverseStats = OverrideEnemyStatsT<InverseValueDouble>;
