/*
 * Runs an attack whose beam is a component below its attack point. Initialize makes the damage
 * processor, finds the beam, hands it that processor and leaves it dark. Each attack then
 * refreshes the damage, waits out the launch delay and lets BeamRoutine light the beam, aim it and
 * put it out.
 */
#include "combat/beams/BeamAttacks.h"

#include "battle/damage/IDamageProcessor.h"
#include "combat/beams/BaseLaser.h"
#include "combat/beams/ChainLightning.h"

#include <stdexcept>

// Throws when there is no attack point or no beam below it, so that _laser and _lightning are set
// once Initialize has passed them.
template <class Beam>
static Beam& FindBeam(const BaseAttack& attack) {
    const SceneObject* point = attack.GetAttackPoint();
    if (Beam* beam = point ? point->GetComponentBelow<Beam>() : nullptr) return *beam;
    throw std::logic_error("BeamAttack :: there is no beam below the attack point of " + attack.GetObject().GetName());
}

void BeamAttack::Fields(FieldVisitor& fields) {
    BaseAttack::Fields(fields);
    fields("damageProcessorGenerator", _damageProcessorGenerator)("launchDelay", _launchDelay);
}

void BeamAttack::Initialize(WorldUnit& unit) {
    BaseAttack::Initialize(unit);
    _damageProcessor = _damageProcessorGenerator.GenerateDamageProcessor(unit);
}

Routine BeamAttack::AttackRoutine() {
    PlayAttackAnimation();
    // The beam shares this processor, so the new damage reaches it without another Initialize.
    _damageProcessor->UpdateValues();
    if (_launchDelay > 0.0f) co_await Seconds(_launchDelay);
    // The target is read after the delay; if there is none by then, the beam stays dark.
    if (IDamageable* target = GetTarget()) co_await BeamRoutine(*target);
}

// ---- laser

void LaserAttack::Initialize(WorldUnit& unit) {
    BeamAttack::Initialize(unit);
    LaserInitializationArgs args;
    args.unit = unit;
    args.targetMask = unit.GetEnemyMask();
    args.damageProcessor = GetDamageProcessor();
    _laser = &FindBeam<BaseLaser>(*this);
    _laser->Initialize(args);
    _laser->Deactivate();
}

void LaserAttack::Deactivate() {
    BeamAttack::Deactivate();
    // An attack that is cut short does not reach the end of BeamRoutine, so the beam is put out
    // here too. Before Initialize there is none.
    if (_laser) _laser->Deactivate();
}

Routine LaserAttack::BeamRoutine(IDamageable& target) {
    _laser->Activate();
    // Only after Activate, since Laser::Activate forgets its target and would count as finished at
    // once.
    _laser->SetTarget(target);
    while (!_laser->IsFinished()) co_await NextFrame();
    _laser->Deactivate();
}

// ---- lightning

void LightningAttack::Initialize(WorldUnit& unit) {
    BeamAttack::Initialize(unit);
    LightningInitializationArgs args;
    args.targetMask = unit.GetEnemyMask();
    args.damageProcessor = GetDamageProcessor();
    _lightning = &FindBeam<ChainLightning>(*this);
    _lightning->Initialize(args);
    _lightning->Deactivate();
}

void LightningAttack::Deactivate() {
    BeamAttack::Deactivate();
    if (_lightning) _lightning->Deactivate();
}

Routine LightningAttack::BeamRoutine(IDamageable& target) {
    _lightning->Activate();
    // Activate empties the list of the struck, so the first target has to come after it.
    _lightning->SetTarget(target);
    co_await _lightning->ChainRoutine();
    _lightning->Deactivate();
}
