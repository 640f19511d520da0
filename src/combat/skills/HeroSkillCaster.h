#pragma once

#include "combat/skills/BaseSkillCaster.h"

#include <memory>

class SkillEquipments;
class SkillGenerator;

/// Casts what the hero has in his skill slots, at once when it is ready: for the player's taps, and by itself if he
/// wishes so.
class HeroSkillCaster : public BaseSkillCaster {
public:
    void Initialize(WorldUnit& unit) override;
    /// Everything is ready. Does nothing for a unit that is no player.
    void Activate() override;
    void Deactivate() override;

    bool IsAutoCast() const override;

    /// One for each slot.
    std::vector<ISkill*> GetSkillAll() const override { return _skills; }
    void CastSkillByIndex(int index) override;
    /// Skills that are items never say that they are over: `onFinished` hears at once.
    void CastSkillByIndex(int index, std::function<void(ISkill*)> onFinished) override;

    void Fields(FieldVisitor& fields) override;

protected:
    void CastInitialSkills() override;

private:
    enum class ECooldown { Keep, Begin, Reset };

    /// Takes over what is in the slots now.
    void RefreshSkills(ECooldown cooldown);
    ISkill* GetSkill(int index) const;

    /// What he can do without any skill in a slot.
    std::vector<const SkillGenerator*> _initialSkillGenerators;
    std::vector<std::shared_ptr<ISkill>> _initialSkills;

    SkillEquipments* _skillEquipments = nullptr;
    /// They belong to the player.
    std::vector<ISkill*> _skills;
    Subscriptions _whileActive;
};
