/*
 * Draws a beam from a muzzle to an end point, with an optional effect at either end and an
 * optional damage handler that is switched along with it. Initialize takes the arguments, TurnOn
 * lights it, MoveStart and SetEndPoint move its two ends, and Deactivate stops its routines and
 * puts it all out.
 */
#include "combat/beams/BaseLaser.h"

#include "battle/damage/IDamageProcessor.h"
#include "engine/render/LineRenderer.h"

void BaseLaser::Fields(FieldVisitor& fields) {
    WorldGameEntity::Fields(fields);
    fields("beam", _beam)("muzzlePoint", _muzzlePoint)("startVFX", _startVFX)("endVFX", _endVFX);
}

void BaseLaser::OnCreate() {
    // What follows puts out the beam, and its handler with it.
    _damageHandler = GetObject().GetComponent<ILaserDamageHandler>();
    WorldGameEntity::OnCreate();
}

void BaseLaser::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    WorldGameEntity::Initialize(instanceId, game, args);
    // The cast to a reference throws std::bad_cast when the arguments are of another kind.
    Initialize(dynamic_cast<const LaserInitializationArgs&>(*args));
}

void BaseLaser::Initialize(const LaserInitializationArgs& args) {
    _args = args;
    if (_damageHandler) _damageHandler->Initialize(*this);
}

void BaseLaser::Deactivate() {
    WorldGameEntity::Deactivate();
    StopAllRoutines();
    if (_damageHandler) _damageHandler->Deactivate();
    _beam->SetEnabled(false);
    if (_startVFX) _startVFX->SetActive(false);
    if (_endVFX) _endVFX->SetActive(false);
}

void BaseLaser::TurnOn() {
    if (_damageHandler) _damageHandler->Activate();
    _beam->SetEnabled(true);
    if (_startVFX) _startVFX->SetActive(true);
    if (_endVFX) _endVFX->SetActive(true);
    MoveStart();
    // Both ends begin at the muzzle, so that the end point of the last shot doesn't show.
    SetEndPoint(GetStartPoint());
}

void BaseLaser::MoveStart() {
    const Vec3 start = GetStartPoint();
    _beam->SetPoint(0, start);
    if (_startVFX) _startVFX->GetTransform().SetPosition(start);
}

void BaseLaser::SetEndPoint(Vec3 endPoint) {
    _endPoint = endPoint;
    _beam->SetPoint(1, endPoint);
    if (_endVFX) _endVFX->GetTransform().SetPosition(endPoint);
}

Vec3 BaseLaser::GetStartPoint() const { return _muzzlePoint->GetTransform().GetPosition(); }

Vec3 BaseLaser::GetDirectionTo(Vec3 point) const {
    const Vec3 way = point - GetStartPoint();
    const float length = glm::length(way);
    // At 0.00001 or nearer there is no usable direction, and zero is returned instead of dividing
    // by almost nothing. From (0, 0, 0) to (3, 4, 0) the length is 5 and the result (0.6, 0.8, 0).
    return length > 1e-5f ? way / length : Vec3(0.0f);
}
