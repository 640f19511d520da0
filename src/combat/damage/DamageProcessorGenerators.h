/*
 * Turns a piece of data into a new damage processor for a given dealer. One template does the
 * making, and a named class for each kind of damage picks the processor.
 */
#pragma once

#include "battle/damage/DamageProcessorGenerator.h"
#include "combat/damage/BossSkillDamageProcessor.h"
#include "combat/damage/EnemyBasicAttackDamageProcessor.h"
#include "combat/damage/HeroBasicAttackDamageProcessor.h"
#include "combat/damage/HeroSkillDamageProcessor.h"

/// The data that stands for one kind of damage; it has nothing to say but its name.
template <class Processor>
class DamageProcessorGeneratorT : public DamageProcessorGenerator {
public:
    // It has to be born in a shared_ptr: ProcessDamage locks weak_from_this() to stay alive
    // through its own hit, and without an owner that lock gives null.
    std::shared_ptr<IDamageProcessor> GenerateDamageProcessor(WorldUnit& dealer) const override { return std::make_shared<Processor>(dealer); }
};

class HeroBasicAttackDamageProcessorGenerator final : public DamageProcessorGeneratorT<HeroBasicAttackDamageProcessor> {};
class HeroSkillDamageProcessorGenerator final : public DamageProcessorGeneratorT<HeroSkillDamageProcessor> {};
class EnemyBasicAttackDamageProcessorGenerator final : public DamageProcessorGeneratorT<EnemyBasicAttackDamageProcessor> {};
class BossSkillDamageProcessorGenerator final : public DamageProcessorGeneratorT<BossSkillDamageProcessor> {};
