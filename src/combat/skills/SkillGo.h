#pragma once

#include "battle/entities/WorldGameEntity.h"

class ISkillCaster;
class ItemSkill;
class WorldUnit;

struct SkillInitializationArgs : WorldGameEntityInitializationArgs {
    ItemSkill* skill = nullptr;
    ISkillCaster* skillCaster = nullptr;
};

/// Something on the field that belongs to a skill of the hero.
class SkillGo : public WorldGameEntity {
public:
    using WorldGameEntity::Initialize;
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;

    /// It belongs to the player, and outlives every battle.
    ItemSkill* GetSkill() const { return _skill; }
    void SetSkill(ItemSkill* skill) { _skill = skill; }
    ISkillCaster* GetSkillCaster() const { return _skillCaster.Get(); }
    void SetSkillCaster(ISkillCaster* skillCaster) { _skillCaster = skillCaster; }
    /// None once its caster has gone.
    WorldUnit* GetUnit() const;

private:
    ItemSkill* _skill = nullptr;
    Ref<ISkillCaster> _skillCaster;
};
