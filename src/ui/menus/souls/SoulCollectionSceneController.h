#pragma once

#include "engine/core/Math.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/SceneController.h"
#include "framework/Singleton.h"

#include <vector>

class Material;

/// Of a quiet level without a battle, where souls wander about the tree.
class SoulCollectionSceneController final : public Singleton<SoulCollectionSceneController, SceneController> {
public:
    /// Without those that are there.
    void Refresh();
    /// One more, which wanders until the next Refresh.
    Task<> SpawnSoulAsync(EntitySpawn spawn);

    void Fields(FieldVisitor& fields) override;
    void OnStart() override;

private:
    Ref<SceneObject> _worldContainer;
    const Material* _soulMaterial = nullptr;
    Vec2 _boundMin{0.0f};
    Vec2 _boundMax{0.0f};
    /// Those that are there from the start.
    std::vector<EntitySpawn> _souls;
    std::vector<Ref<SceneObject>> _gos;
};
