#pragma once

class IAttack;
class IEffectable;
class IMovement;
class ISkillCaster;
class IUnitStats;
class SceneObject;

/// A unit as those see it who don't care of which kind it is. The implementing object has a Lifetime.
class IWorldUnit {
public:
    virtual ~IWorldUnit() = default;

    virtual SceneObject& GetUnitObject() const = 0;
    /// The parts of a unit; each may be missing.
    virtual IMovement* GetMovement() const = 0;
    virtual IAttack* GetAttackable() const = 0;
    virtual ISkillCaster* GetSkillCaster() const = 0;
    virtual IEffectable* GetEffectable() const = 0;
    virtual IUnitStats* GetUnitStats() const = 0;

    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
};
