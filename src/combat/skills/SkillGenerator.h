#pragma once

#include "engine/assets/Asset.h"

#include <memory>
#include <vector>

class ISkill;
class ISkillAction;
class SkillActionGenerator;

/// The data of a skill that is no item.
class SkillGenerator : public Asset {
public:
    float GetCooldownTime() const { return _cooldownTime; }
    /// Shared, since a cast may end the life of whoever has the skill.
    virtual std::shared_ptr<ISkill> GenerateSkill() const;

    void Fields(FieldVisitor& fields) override;

protected:
    std::vector<std::shared_ptr<ISkillAction>> GenerateSkillActions() const;

private:
    float _cooldownTime = 0.0f;
    std::vector<const SkillActionGenerator*> _skillActionGenerators;
};
