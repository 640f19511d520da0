#pragma once

class IDamageProcessor;
class ISkill;
struct SkillStats;

/// Damage that follows the numbers of a skill. Whoever has the skill gives them, before the first UpdateValues.
class ISkillDamageProcessor {
public:
    virtual ~ISkillDamageProcessor() = default;

    virtual void SetSkillStats(const SkillStats* stats) = 0;

    /// Does nothing for damage that follows no skill. Either may be none.
    static void SetSkill(IDamageProcessor* damageProcessor, const ISkill* skill);
};
