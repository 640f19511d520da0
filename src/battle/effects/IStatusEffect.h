#pragma once

#include "battle/effects/EEffectStatus.h"
#include "battle/effects/IEffect.h"

class Picture;

/// An effect that lasts: a unit's IEffectable holds it until its time is over, one of each kind at most.
class IStatusEffect : public IEffect {
public:
    /// From 1 up to but not including this.
    static constexpr int ID_COUNT = 14;

    virtual int GetEffectId() const = 0;
    EEffectStatus GetEffectStatus() const { return static_cast<EEffectStatus>(1 << GetEffectId()); }

    /// In seconds, from Apply on.
    virtual void SetDuration(float duration) = 0;
    /// Asked of the one that arrives: whether it takes the place of the one of its kind that is held.
    virtual bool IsOverride(const IStatusEffect& held) const = 0;
    /// Once a frame while it is held.
    virtual void Tick() = 0;
    virtual bool IsExpired() const = 0;

    virtual const Picture* GetStatusEffectIcon() const = 0;
};
