#pragma once

#include "combat/skills/SkillAction.h"
#include "progression/skills/SkillActionGenerator.h"

class DamageObjectSpawnerGenerator;
class IDamageObjectSpawner;
class ISkillDamageObjectSpawner;

/// The data of a skill that puts damage objects on the field.
class ObjectSpawnSkillActionGenerator final : public SkillActionGenerator {
public:
    std::shared_ptr<ISkillAction> GenerateSkillAction() const override;
    int64_t GetDamageAt(int32_t level) const override;

    const DamageObjectSpawnerGenerator& GetDamageObjectSpawnerGenerator() const { return *_damageObjectSpawnerGenerator; }

    void Fields(FieldVisitor& fields) override;

private:
    const DamageObjectSpawnerGenerator* _damageObjectSpawnerGenerator = nullptr;
};

/// Runs the rounds of its spawner. New ones may begin while others go on.
class ObjectSpawnSkillAction final : public SkillAction {
public:
    explicit ObjectSpawnSkillAction(const ObjectSpawnSkillActionGenerator& generator);
    ~ObjectSpawnSkillAction() override;

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    Routine MainRoutine() override;

private:
    std::unique_ptr<IDamageObjectSpawner> _damageObjectSpawner;
    /// The same; none where its data names another kind, and then nothing appears.
    ISkillDamageObjectSpawner* _skillSpawner;
};
