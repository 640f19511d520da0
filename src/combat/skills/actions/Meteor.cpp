#include "combat/skills/actions/Meteor.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IAnimator.h"
#include "battle/units/IMovement.h"
#include "battle/units/WorldUnit.h"
#include "combat/objects/DamageObjectInitializationArgs.h"
#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "combat/spawners/IDamageObjectSpawner.h"

void Meteor::Settings::Fields(FieldVisitor& fields) { fields("disappearDelay", disappearDelay)("meteorDOSpawnerGenerator", meteorDOSpawnerGenerator); }

Meteor::Meteor(const SkillActionGenerator& generator, const Settings& settings)
    : SkillAction(generator), _settings(settings), _meteorDOSpawner(settings.meteorDOSpawnerGenerator->GenerateDamageObjectSpawner()) {}

Meteor::~Meteor() = default;

void Meteor::Bind(WorldUnit& unit) { _meteorDOSpawner->SetUnit(unit); }

void Meteor::UpdateValues() {
    if (IDamageProcessor* damage = _meteorDOSpawner->GetDOInitializationArgs().damageProcessor.get()) damage->UpdateValues();
}

Routine Meteor::MainRoutine() {
    GetUnit().GetAnimator().SetState(EAnimatorState::Disappear);
    co_await Seconds(_settings.disappearDelay);
    _meteorDOSpawner->SetSpawnPosition(_targetPoint);
    _meteorDOSpawner->SetSpawnRotation(FromDegrees(Vec3(0.0f)));
    co_await _meteorDOSpawner->SpawnRoutine();
    GetUnit().GetAnimator().SetState(EAnimatorState::Appear);
    if (GetUnit().GetMovement()) GetUnit().GetMovement()->SetPosition(_targetPoint);
}
