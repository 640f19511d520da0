#pragma once

#include <cstdint>

/// Who deals a damage, and how. A unit can be immune to any set of these.
enum class EDamageType : uint16_t {
    None = 0,
    HeroBasicAttackDamage = 2,
    HeroSkillDamage = 4,
    PetBasicAttackDamage = 8,
    FruitBasicAttackDamage = 16,
    DeathTreeSkillDamage = 32,
    EnemyBasicAttackDamage = 16384,
    BossSkillDamage = 32768,
};
