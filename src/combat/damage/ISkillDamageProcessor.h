#pragma once

struct SkillStats;

/// Damage that follows the numbers of a skill. Whoever has the skill gives them, before the first UpdateValues.
class ISkillDamageProcessor {
public:
    virtual ~ISkillDamageProcessor() = default;

    virtual void SetSkillStats(const SkillStats* stats) = 0;
};
