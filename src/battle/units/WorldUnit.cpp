/*
 * Runs a unit's life by passing its stages on to the stats, the collider and the parts. OnCreate
 * gathers the parts once, and later loops lead them in the order in which they were found.
 * Initialize clears what the last life left and prepares them, Activate and Deactivate switch
 * them, and TearDown destroys them. Vanishing and the overlay keep a flag each, so that a repeated
 * call changes nothing.
 */
#include "battle/units/WorldUnit.h"

#include "battle/effects/IEffectable.h"
#include "battle/game/BattleUi.h"
#include "battle/units/IAnimator.h"
#include "battle/units/IAttack.h"
#include "battle/units/IDamageable.h"
#include "battle/units/IMovement.h"
#include "battle/units/IScanner.h"
#include "battle/units/IUnitController.h"
#include "battle/units/IWorldEquipments.h"
#include "engine/physics/CircleCollider.h"
#include "progression/skills/ISkillCaster.h"
#include "progression/stats/IUnitStats.h"

#include <algorithm>
#include <stdexcept>

float WorldUnit::GetScaleOf(EUnitScaleType type) {
    switch (type) {
    case EUnitScaleType::Medium: return 1.5f;
    case EUnitScaleType::Large: return 3.0f;
    default: return 1.0f;
    }
}

void WorldUnit::Fields(FieldVisitor& fields) {
    WorldGameEntity::Fields(fields);
    fields("enemyMask", _enemyMask)("createOverlayOnInitialize", _createOverlayOnInitialize)("overlayPoint", _overlayPoint)("shadow", _shadow);
}

void WorldUnit::OnCreate() {
    const auto find = [this]<class T>(T*& part) {
        part = GetObject().GetComponent<T>();
        if (!part) return;
        // A component may play two roles; it is led once.
        IUnitPart* unitPart = dynamic_cast<IUnitPart*>(part);
        // A part that isn't an IUnitPart is still kept in its field, but not led. A component that
        // is both movement and controller, say, enters the list once, at the movement's place.
        if (unitPart && std::find(_parts.begin(), _parts.end(), unitPart) == _parts.end()) _parts.push_back(unitPart);
    };
    _collider = GetObject().GetComponent<CircleCollider>();
    find(_movement);
    find(_damageable);
    find(_attackable);
    find(_skillCaster);
    find(_equipments);
    find(_effectable);
    find(_scanner);
    find(_animator);
    find(_unitController);
    // After the search, so that whatever the base calls from here finds the parts in place.
    WorldGameEntity::OnCreate();
}

void WorldUnit::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    if (!_animator) throw std::logic_error("A unit needs an animator: " + GetObject().GetName());
    _enemyMaskInUse = _enemyMask;
    _isOverlayCreated = false;
    // Undoes a vanishing that the last life left open, before the parts are prepared.
    SetVanished(false);
    WorldGameEntity::Initialize(instanceId, game, args);
    for (IUnitPart* part : _parts) part->Initialize(*this);
}

void WorldUnit::OnSpawned() {
    WorldGameEntity::OnSpawned();
    if (_damageable) _damageable->SetHealthToMax(false);
    if (GetGraphic()) GetGraphic()->Fade(0.0f, 1.0f, FADE_DURATION);
}

void WorldUnit::OnDespawned(bool immediate) {
    if (!immediate && GetGraphic()) GetGraphic()->Fade(1.0f, 0.0f, FADE_DURATION);
    WorldGameEntity::OnDespawned(immediate);
}

void WorldUnit::Activate() {
    WorldGameEntity::Activate();
    // Stats come before the parts, so a part that reads them in Activate finds them active.
    // Deactivate keeps the same order: there they are already off when the parts are told.
    if (IUnitStats* stats = GetUnitStats()) stats->Activate();
    if (_collider) _collider->SetEnabled(true);
    for (IUnitPart* part : _parts) part->Activate();
}

void WorldUnit::Deactivate() {
    WorldGameEntity::Deactivate();
    if (IUnitStats* stats = GetUnitStats()) stats->Deactivate();
    if (_collider) _collider->SetEnabled(false);
    for (IUnitPart* part : _parts) part->Deactivate();
}

void WorldUnit::OnEnable() {
    WorldGameEntity::OnEnable();
    for (IUnitPart* part : _parts) part->OnShown();
}

void WorldUnit::TearDown() {
    WorldGameEntity::TearDown();
    if (IUnitStats* stats = GetUnitStats()) stats->Destroy();
    for (IUnitPart* part : _parts) part->Destroy();
}

float WorldUnit::GetSize() const { return _collider ? _collider->GetRadius() : 0.0f; }

void WorldUnit::SetEnemyMask(LayerMask mask) {
    _enemyMaskInUse = mask;
    if (_attackable) _attackable->SetTargetMask(mask);
    if (_scanner) _scanner->SetScanMask(mask);
}

void WorldUnit::SetVanished(bool isVanished) {
    if (_isVanished == isVanished) return;
    // Changed before the event, so that listeners who ask IsVanished get the new state.
    _isVanished = isVanished;
    if (_shadow) _shadow->SetActive(!isVanished);
    OnVanishedChangedEvent();
}

void WorldUnit::CreateOverlay(int overlayId) {
    if (!_hasOverlay || _isOverlayCreated || !_overlayPoint) return;
    // A call refused for want of a point or of _hasOverlay doesn't get here, and so doesn't use up
    // this life's one overlay.
    _isOverlayCreated = true;
    BattleUi::Get().CreateOverlay(overlayId, *_overlayPoint, *this);
}
