#pragma once

#include <cstdint>

class ISkillCaster;
struct SkillStats;

/// Something that a unit casts. It does its work through its actions, all at once.
class ISkill {
public:
    virtual ~ISkill() = default;

    /// That of its item; 0 for skills that nobody owns.
    virtual uint32_t GetId() const = 0;
    virtual int32_t GetLevel() const = 0;
    virtual int32_t GetAwakening() const = 0;
    /// No cast of it is running.
    virtual bool IsFinished() const = 0;
    /// None where it isn't an item.
    virtual const SkillStats* GetSkillStats() const = 0;

    virtual bool IsReady() const = 0;
    /// None: nobody casts it any more.
    virtual void SetCaster(ISkillCaster* caster) = 0;
    /// Ready at once, or after its whole cooldown.
    virtual void UpdateCastTime(bool reset) = 0;
    /// False when it wasn't ready.
    virtual bool Cast() = 0;
    /// Stops every action at once.
    virtual void Finish() = 0;
};
