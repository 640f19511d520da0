#pragma once

#include "battle/tree/ISoulAbsorb.h"
#include "engine/core/Ref.h"

class IDamageable;

/// The tree on the field, as the battle needs it. The implementing object has a Lifetime.
class IDeathTree : public ISoulAbsorb {
public:
    /// The one that stands now. None until there is a tree.
    static Ref<IDeathTree> Get();
    static void Use(IDeathTree* tree);

    virtual IDamageable& GetDamageable() const = 0;

    virtual void AbsorbSoul(int amount) = 0;
    /// Pays for as many steps as there is soul, `maxStep` at most, and gives their number.
    virtual int ConsumeSoul(int cost, int maxStep) = 0;

    /// Factors on the stats of each enemy that comes.
    virtual double GetEnemyHealthDecrease() const = 0;
    virtual double GetEnemyArmorDecrease() const = 0;
    virtual double GetEnemyAttackDamageDecrease() const = 0;
};
