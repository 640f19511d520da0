/*
 * Hides the caster, spawns the meteor at the target point and brings the caster back there. The
 * spawner carries the unit and the damage processor, while _targetPoint has to be set before the
 * delay runs out.
 */
#include "combat/skills/actions/Meteor.h"

#include "battle/damage/IDamageProcessor.h"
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
    _vanishing.Begin(GetUnit());
    co_await Seconds(_settings.disappearDelay);
    _meteorDOSpawner->SetSpawnPosition(_targetPoint);
    _meteorDOSpawner->SetSpawnRotation(FromDegrees(Vec3(0.0f)));
    // The caster stays hidden until the spawner's routine is done.
    co_await _meteorDOSpawner->SpawnRoutine();
    _vanishing.End();
    // Read again here, so _targetPoint must not change during the spawning, or caster and meteor
    // end up apart. Without movement the caster stays where it was.
    if (GetUnit().GetMovement()) GetUnit().GetMovement()->SetPosition(_targetPoint);
}
