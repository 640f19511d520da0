#pragma once

#include "engine/core/Ref.h"
#include "progression/equipment/EquippableItem.h"
#include "progression/skills/ISkill.h"
#include "progression/skills/SkillData.h"

#include <limits>

class ISkillAction;

/// A skill that the player owns. While the hero wears it, his caster casts it.
class ItemSkill final : public EquippableItem, public ISkill {
public:
    static const EquipmentSlotPresetT<ESKillType> EquipmentPreset;

    ItemSkill(const SkillData& data, int64_t amount);
    ~ItemSkill() override;

    const SkillData& GetSkillData() const { return _skillData; }
    ESKillType GetSkillType() const { return _skillData.GetSkillType(); }
    uint32_t GetId() const override { return EquippableItem::GetId(); }
    int32_t GetLevel() const override { return Item::GetLevel(); }
    int32_t GetAwakening() const override { return Item::GetAwakening(); }
    const SkillStats* GetSkillStats() const override { return &_skillStats; }
    UITextArgs GetDescription() const override;
    std::vector<ItemFact> GetFacts() const override;

    /// It doesn't wait for its actions.
    bool IsFinished() const override { return false; }
    bool IsReady() const override;
    /// In the wind-up.
    bool IsCasting() const;
    /// Seconds, of which the caster may need fewer than others.
    float GetCooldownTime() const;
    /// Negative once it is ready.
    float GetTimeLeftUntilNextCasting() const;

    void SetCaster(ISkillCaster* caster) override;
    void UpdateCastTime(bool reset) override;
    bool Cast() override;
    void Finish() override;

    void Activate() override;
    /// Nothing changes, and nobody is told, when it is worn already, or isn't.
    void OnEquipped(int32_t slot) override;
    void OnUnequipped() override;

protected:
    void OnLevelChanged() override;

private:
    SkillStats MakeSkillStats() const;

    const SkillData& _skillData;
    SkillStats _skillStats;
    std::vector<std::shared_ptr<ISkillAction>> _skillActions;
    Ref<ISkillCaster> _caster;
    // Game time.
    double _castStartTime = std::numeric_limits<double>::lowest();
    double _nextCastTime = 0.0;
};
