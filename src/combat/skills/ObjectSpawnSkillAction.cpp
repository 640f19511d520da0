/*
 * Lets a skill run a damage object spawner. The generator holds the data and makes the action,
 * which makes its own spawner and keeps a second view of it as one that serves skills. Binding,
 * value updates and the main routine all depend on that view and do nothing without it.
 */
#include "combat/skills/ObjectSpawnSkillAction.h"

#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "combat/spawners/IDamageObjectSpawner.h"
#include "engine/core/Log.h"

void ObjectSpawnSkillActionGenerator::Fields(FieldVisitor& fields) {
    SkillActionGenerator::Fields(fields);
    fields("damageObjectSpawnerGenerator", _damageObjectSpawnerGenerator);
}

std::shared_ptr<ISkillAction> ObjectSpawnSkillActionGenerator::GenerateSkillAction() const { return std::make_shared<ObjectSpawnSkillAction>(*this); }
int64_t ObjectSpawnSkillActionGenerator::GetDamageAt(int32_t level) const { return _damageObjectSpawnerGenerator->GetDamageAt(level); }

// The second pointer is taken from the first, so the spawner must stay declared before it in the
// class.
ObjectSpawnSkillAction::ObjectSpawnSkillAction(const ObjectSpawnSkillActionGenerator& generator)
    : SkillAction(generator, ERuns::Overlapping), _damageObjectSpawner(generator.GetDamageObjectSpawnerGenerator().GenerateDamageObjectSpawner()),
      _skillSpawner(dynamic_cast<ISkillDamageObjectSpawner*>(_damageObjectSpawner.get())) {
    if (!_skillSpawner) Log::Error("ObjectSpawnSkillAction :: its spawner serves no skill");
}

// Defined here because the header only declares the spawner type, and unique_ptr needs the whole
// of it.
ObjectSpawnSkillAction::~ObjectSpawnSkillAction() = default;

void ObjectSpawnSkillAction::Bind(WorldUnit& unit) {
    if (!_skillSpawner) return;
    _skillSpawner->SetSkill(GetSkill());
    _damageObjectSpawner->SetUnit(unit);
}

void ObjectSpawnSkillAction::UpdateValues() {
    if (_skillSpawner) _skillSpawner->UpdateValues();
}

Routine ObjectSpawnSkillAction::MainRoutine() {
    if (_skillSpawner) co_await _damageObjectSpawner->SpawnRoutine();
}
