/*
 * Spawns short effects through EntityManager and ends them by the clock. Each spawn first asks
 * IsWanted, then has the entity made and passes it to Begin, which initializes, scales and
 * activates it. From then on OnUpdate compares the time with _endTime, which Initialize sets and
 * OnReturnToPool clears, since one object may live several times.
 */
#include "battle/effects/VFX.h"

#include "battle/entities/DefaultRotation.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "engine/core/SharedState.h"
#include "engine/core/Time.h"
#include "framework/entities/EntityManager.h"
#include "framework/entities/PoolManager.h"

#include <optional>
#include <stdexcept>

static SharedState<bool> isGlobalEnabled{true};

bool VFX::IsGlobalEnabled() { return *isGlobalEnabled; }
void VFX::SetGlobalEnabled(bool isEnabled) { *isGlobalEnabled = isEnabled; }

// ---- spawning

static bool IsWanted(const EntitySpawn& spawn, VFX::EKind kind) {
    // What ends with the program may still end something else, and there are no pools any more.
    if (spawn.IsFromPool() && !PoolManager::HasInstance()) return false;
    return spawn.IsValid() && (kind == VFX::EKind::Needed || VFX::IsGlobalEnabled());
}

// Turns a fresh entity into a running effect. No entity gives null; one of another type is
// destroyed before the throw, so that it doesn't stay behind in the scene.
static Ref<VFX> Begin(const Ref<WorldEntity>& entity, std::optional<Vec3> scale = {}) {
    if (!entity) return nullptr;
    auto* effect = dynamic_cast<VFX*>(entity.Get());
    if (!effect) {
        entity->Destroy();
        throw std::logic_error("VFX :: " + entity->GetObject().GetName() + " is no effect");
    }
    effect->Initialize(EntityManager::GetNewInstanceId(), nullptr);
    // Must follow Initialize, which puts the authored scale back and would undo this one.
    if (scale) effect->GetTransform().SetLocalScale(*scale);
    effect->Activate();
    return effect;
}

Ref<VFX> VFX::Spawn(const EntitySpawn& spawn, EKind kind) { return Spawn(spawn, nullptr, kind); }

Ref<VFX> VFX::Spawn(const EntitySpawn& spawn, SceneObject* parent, EKind kind) {
    return IsWanted(spawn, kind) ? Begin(EntityManager::NewEntity(spawn, parent)) : nullptr;
}

Ref<VFX> VFX::Spawn(const EntitySpawn& spawn, Vec3 position) {
    return IsWanted(spawn, EKind::Needed) ? Begin(EntityManager::NewEntity(spawn, position, DefaultRotation, nullptr)) : nullptr;
}

// The spawn is taken by value, because the coroutine still needs it after the caller's own copy
// may be gone.
Task<Ref<VFX>> VFX::SpawnAsync(EntitySpawn spawn) {
    // Asked once, before the wait: an effect already under way still appears when decorations are
    // turned off meanwhile.
    if (!IsWanted(spawn, EKind::Decoration)) co_return nullptr;
    co_return Begin(co_await EntityManager::NewEntityAsync(spawn, nullptr));
}

Task<Ref<VFX>> VFX::SpawnAsync(EntitySpawn spawn, Vec3 position) {
    if (!IsWanted(spawn, EKind::Decoration)) co_return nullptr;
    co_return Begin(co_await EntityManager::NewEntityAsync(spawn, position, DefaultRotation, nullptr));
}

Task<Ref<VFX>> VFX::SpawnAsync(EntitySpawn spawn, Vec3 position, Vec3 scale) {
    if (!IsWanted(spawn, EKind::Decoration)) co_return nullptr;
    co_return Begin(co_await EntityManager::NewEntityAsync(spawn, position, DefaultRotation, nullptr), scale);
}

Task<Ref<VFX>> VFX::SpawnAsync(EntitySpawn spawn, Ref<SceneObject> parent) {
    if (!IsWanted(spawn, EKind::Needed)) co_return nullptr;
    co_return Begin(co_await EntityManager::NewEntityAsync(spawn, parent));
}

// ---- its life

void VFX::Fields(FieldVisitor& fields) {
    WorldEntity::Fields(fields);
    fields("duration", _duration)("destroyOnDisable", _destroyOnDisable)("audioClipRef", _audioClipRef);
}

void VFX::OnCreate() {
    WorldEntity::OnCreate();
    // Read at creation, before Begin can scale the object, so that each Initialize has a size to
    // return to.
    _authoredScale = GetTransform().GetLocalScale();
}

void VFX::Initialize(int32_t instanceId, const WorldEntityInitializationArgs* args) {
    WorldEntity::Initialize(instanceId, args);
    // In its last life it may have had another.
    GetTransform().SetLocalScale(_authoredScale);
    if (_audioClipRef) Audio::Get().Play(*_audioClipRef);
    // With a duration of 0.5 at time 10 the end is 10.5; with 0 or less it is infinity, which the
    // clock doesn't reach.
    _endTime = _duration > 0.0f ? Time::Now() + _duration : Never;
}

void VFX::OnReturnToPool() {
    WorldEntity::OnReturnToPool();
    _endTime = Never;
}

void VFX::OnUpdate() {
    if (Time::IsDue(_endTime)) Destroy();
}

void VFX::OnDisable() {
    WorldEntity::OnDisable();
    // Its pool switches off the object itself.
    if (_destroyOnDisable && GetObject().IsActive()) Destroy();
}
