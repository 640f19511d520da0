#pragma once

#include "battle/ai/enemies/EnemyStates.h"

#include <memory>

using BossAttackState = UnitAttackState<WorldEnemy>;

/// A time to wait, give or take a random part. It runs from the enemy's spawn on.
class BossTimer {
public:
    BossTimer(float seconds, float secondsRand) : _seconds(seconds), _secondsRand(secondsRand) { Restart(); }

    void Restart();
    bool IsOver() const;

private:
    float _seconds;
    float _secondsRand;
    double _end = 0.0;
};

/// One short move around a point.
class BossMoveState final : public UnitState<WorldEnemy> {
public:
    BossMoveState(WorldEnemy& enemy, BossTimer timer, const PivotPath& path) : UnitState(enemy), _timer(timer), _path(path) {}

    bool IsMoveReady() const { return _timer.IsOver(); }
    void UpdateDestination();

    void EnterState() override { UpdateDestination(); }
    void ExitState() override;

private:
    BossTimer _timer;
    PivotPath _path;
};

/// Casts one skill, and lasts as long as the cast.
class BossSkillState final : public UnitState<WorldEnemy> {
public:
    BossSkillState(WorldEnemy& enemy, BossTimer timer, int skillIndex) : UnitState(enemy), _timer(timer), _skillIndex(skillIndex) {}

    bool IsSkillReady() const { return _timer.IsOver(); }
    /// Also when there was nobody to cast it at.
    bool IsSkillCasted() const { return *_isSkillCasted; }
    void CastSkill();

    void EnterState() override;
    void ExitState() override { _timer.Restart(); }

private:
    BossTimer _timer;
    int _skillIndex;
    /// Of each cast its own: an old one may end late, even after this state's life.
    std::shared_ptr<bool> _isSkillCasted = std::make_shared<bool>(false);
};
