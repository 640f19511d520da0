/*
 * Fills a level with wandering souls and can clear them away again. OnStart spawns the listed
 * ones, others can be added through SpawnSoulAsync, and both ways end in _gos, the list from which
 * Refresh destroys them.
 */
#include "ui/menus/souls/SoulCollectionSceneController.h"

#include "combat/modules/RandomMovement.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/core/Task.h"
#include "engine/render/Material.h"
#include "framework/entities/EntityManager.h"
#include "framework/entities/WorldEntity.h"
#include "framework/GameLayers.h"

void SoulCollectionSceneController::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    fields("worldContainer", _worldContainer)("soulMaterial", _soulMaterial)("boundMin", _boundMin)("boundMax", _boundMax)("souls", _souls);
}

void SoulCollectionSceneController::OnStart() {
    // The tasks are not awaited, so _gos is filled in the order in which the spawns finish, not in
    // that of the list.
    for (const EntitySpawn& soul : _souls) SpawnSoulAsync(soul);
}

void SoulCollectionSceneController::Refresh() {
    for (const Ref<SceneObject>& soul : _gos) {
        if (soul) soul->Destroy();
    }
    _gos.clear();
}

// The spawn is taken by value because the coroutine outlives the call; a reference could dangle
// after the first co_await.
Task<> SoulCollectionSceneController::SpawnSoulAsync(EntitySpawn spawn) {
    const Ref<WorldEntity> soul = co_await EntityManager::NewEntityAsync(spawn, _worldContainer);
    // A soul that could not be made is left out, and nothing enters _gos for it.
    if (!soul) co_return;
    soul->Initialize(EntityManager::GetNewInstanceId(), nullptr);
    SceneObject& object = soul->GetObject();
    object.AddComponent<RandomMovement>().Initialize(_boundMin, _boundMax, GameUtils::Layers::OverlayWorld);
    if (auto* figure = object.GetComponentBelow<SkeletonAnimation>()) figure->SetMaterial(_soulMaterial);
    _gos.push_back(&object);
}
