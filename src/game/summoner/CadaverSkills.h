#pragma once

#include "combat/skills/actions/Spectre.h"
#include "combat/spawners/SkillDamageObjectSpawners.h"

/// One damage object rises from each cadaver that the hero's skill finds, and the cadaver is gone.
class CadaverConsumeSkillDamageObjectSpawner final : public SkillDamageObjectSpawner {
public:
    using SkillDamageObjectSpawner::SkillDamageObjectSpawner;

protected:
    Routine SpawnOneShotRoutine(OnSpawned onSpawned) override;
};

class CadaverSkillDamageObjectSpawnerGenerator final : public SkillDamageObjectSpawnerGenerator {
public:
    std::unique_ptr<IDamageObjectSpawner> GenerateDamageObjectSpawner() const override;
};

/// A ring of spectres, as many as the hero has cadavers for. One alone would have nobody to throw to.
class CadaverSkillSpectre final : public SkillSpectre {
public:
    using SkillSpectre::SkillSpectre;

protected:
    bool ConsumeCost() override;
};

class CadaverSkillSpectreGenerator final : public SkillActionGeneratorT<CadaverSkillSpectre> {};
