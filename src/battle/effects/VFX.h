#pragma once

#include "engine/core/Math.h"
#include "engine/core/Task.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/entities/WorldEntity.h"

#include <limits>

class SoundClip;

/// Something short for the eye and the ear: a spark, a flash, a glow. It belongs to no game and ends by itself.
///
/// The player can turn off those that only decorate. Who spawns one says whether it is such; without a word, Spawn
/// always makes it, and so does SpawnAsync under a parent. Nothing comes of an empty spawn.
class VFX : public WorldEntity {
public:
    enum class EKind { Needed, Decoration };

    static bool IsGlobalEnabled();
    static void SetGlobalEnabled(bool isEnabled);

    static Ref<VFX> Spawn(const EntitySpawn& spawn, EKind kind = EKind::Needed);
    static Ref<VFX> Spawn(const EntitySpawn& spawn, SceneObject* parent, EKind kind = EKind::Needed);
    static Ref<VFX> Spawn(const EntitySpawn& spawn, Vec3 position);

    static Task<Ref<VFX>> SpawnAsync(EntitySpawn spawn);
    static Task<Ref<VFX>> SpawnAsync(EntitySpawn spawn, Vec3 position);
    static Task<Ref<VFX>> SpawnAsync(EntitySpawn spawn, Vec3 position, Vec3 scale);
    static Task<Ref<VFX>> SpawnAsync(EntitySpawn spawn, Ref<SceneObject> parent);

    void Initialize(int32_t instanceId, const WorldEntityInitializationArgs* args) override;
    void OnReturnToPool() override;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    static constexpr double Never = std::numeric_limits<double>::infinity();

    /// Seconds; 0 or less: until somebody ends it.
    float _duration = 0.5f;
    /// It ends when what it hangs under is switched off.
    bool _destroyOnDisable = false;
    const SoundClip* _audioClipRef = nullptr;

    Vec3 _authoredScale{1.0f};
    double _endTime = Never;
};
