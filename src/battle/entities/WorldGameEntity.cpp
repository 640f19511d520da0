/*
 * Carries an entity of the battle from spawn to end. Leave switches it off, and OnDespawned
 * announces this and either destroys it at once or queues a delayed end with its World. TearDown
 * and OnDestroy mark it as despawned too when the end comes from elsewhere, and the departure
 * number keeps a delayed end from striking a later life.
 */
#include "battle/entities/WorldGameEntity.h"

#include "battle/entities/World.h"
#include "battle/game/Game.h"

void WorldGameEntity::Fields(FieldVisitor& fields) {
    WorldEntity::Fields(fields);
    fields("canRespawn", _canRespawn);
}

void WorldGameEntity::OnCreate() {
    _graphic = GetObject().GetComponentBelow<IGraphic>();
    WorldEntity::OnCreate();
    // Until it is spawned.
    Deactivate();
}

void WorldGameEntity::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs*) {
    _game = game;
    _isDespawned = false;
    if (_graphic) _graphic->Initialize(*this);
    UpdateForward({1.0f, 0.0f, 0.0f});
    _instanceId = instanceId;
}

void WorldGameEntity::Activate() {
    WorldEntity::Activate();
    if (_graphic) _graphic->Activate();
}

void WorldGameEntity::Deactivate() {
    WorldEntity::Deactivate();
    if (_graphic) _graphic->Deactivate();
}

void WorldGameEntity::UpdateForward(Vec3 forward) {
    _forward = forward;
    // A negative product means that the graphic looks the other way: scale x 1 and forward x -1
    // give -1, so it flips. With forward x 0 it keeps its side.
    if (_graphic && _graphic->GetGraphicObject().GetTransform().GetLocalScale().x * forward.x < 0.0f) _graphic->Flip();
}

// ---- its end

void WorldGameEntity::Despawn(bool immediate) {
    if (_canRespawn) Deactivate();
    else Leave(immediate);
}

void WorldGameEntity::Leave(bool immediate) {
    if (_isDespawned) return;
    const int32_t life = GetInstanceId();
    Deactivate();
    // Whoever hears of that may send it away himself, and it may serve somebody else by now.
    if (!IsAlive(life)) return;
    OnDespawned(immediate);
    // Comes after OnDespawned, which still needs _world to queue the delayed end.
    LeaveWorld();
}

void WorldGameEntity::OnDespawned(bool immediate) {
    _isDespawned = true;
    OnDespawnedEvent(*this);
    // A hidden object has no fading to show, and without a World nobody would call the delayed
    // end.
    if (immediate || !_world || !GetObject().IsActiveInTree()) Destroy();
    else _world->EndLater(*this, ++_departure, DESPAWN_DELAY);
}

void WorldGameEntity::EndDeparture(uint32_t departure) {
    // TearDown raises the number: if departure 3 was queued and the entity has been torn down
    // since, it finds 4 and ends nothing.
    if (departure != _departure) return;
    const Ending ending(*this);
    EndPassengers();
    // No more than this: its own parts stay as they are for the next spawn.
    WorldEntity::TearDown();
}

void WorldGameEntity::TearDown() {
    _isDespawned = true;
    ++_departure;
    EndPassengers();
    LeaveWorld();
    WorldEntity::TearDown();
    if (_graphic) _graphic->Destroy();
}

void WorldGameEntity::OnDestroy() {
    _isDespawned = true;
    LeaveWorld();
    WorldEntity::OnDestroy();
}

void WorldGameEntity::EndPassengers() {
    for (WorldGameEntity* passenger : GetObject().GetComponentsBelow<WorldGameEntity>()) {
        if (passenger != this && passenger->_world) passenger->Leave(true);
    }
}

void WorldGameEntity::LeaveWorld() {
    if (_world) _world->RemoveGameEntity(*this);
}
