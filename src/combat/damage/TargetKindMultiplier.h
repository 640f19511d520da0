#pragma once

class HeroStats;
class IDamageable;

/// How much more the hero's side does to ordinary enemies and to bosses.
struct TargetKindMultiplier {
    double normalEnemy = 1.0;
    double boss = 1.0;

    void Update(const HeroStats& stats);
    /// By the tag of the target; 1 for all others.
    double GetFor(const IDamageable& target) const;
};
