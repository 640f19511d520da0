/*
 * Spawns overlays from a list and keeps one per entity, under the entity's instance id. Each entry
 * also holds the subscription that removes the overlay when the entity despawns. Spawning takes
 * time, so the entity and the point are checked after it.
 */
#include "ui/hud/overlays/UIOverlayGenerator.h"

#include "battle/entities/WorldGameEntity.h"
#include "engine/core/Fields.h"
#include "framework/entities/EntityManager.h"
#include "ui/hud/overlays/UIOverlay.h"
#include "ui/screens/UIManager.h"

#include <stdexcept>
#include <utility>

void UIOverlayGenerator::Fields(FieldVisitor& fields) { fields("overlaySpawns", _overlaySpawns); }

void UIOverlayGenerator::OnCreate() { UIManager::OverlayGenerator() = this; }

Task<> UIOverlayGenerator::CreateOverlayAsync(int overlayId, Ref<SceneObject> overlayPoint, EntityRef<WorldGameEntity> gameEntity) {
    // at() throws for an id outside the list, before anything is spawned.
    const Ref<WorldEntity> spawned = co_await EntityManager::NewEntityAsync(_overlaySpawns.at(size_t(overlayId)), &GetObject());
    auto* overlay = dynamic_cast<UIOverlay*>(spawned.Get());
    // The entity may have died meanwhile, and be somebody else by now.
    if (!overlay || !gameEntity || !overlayPoint) {
        if (spawned) spawned->Destroy();
        if (!overlay) throw std::runtime_error("overlay " + std::to_string(overlayId) + " can't be had");
        co_return;
    }
    overlay->Initialize(EntityManager::GetNewInstanceId(), nullptr);
    // Overlays subscribe to their unit in OnEnable, so Setup must store it before Activate.
    overlay->Setup(*overlayPoint, *gameEntity);
    overlay->Activate();
    overlay->UpdateUI();

    const int32_t instanceId = gameEntity.GetInstanceId();
    // An overlay that the entity already has is destroyed here; overwriting its entry would leave
    // it on the screen.
    Remove(instanceId);
    _instIdToOverlay[instanceId] = {overlay, gameEntity->OnDespawnedEvent.Add([this, instanceId](WorldGameEntity&) { Remove(instanceId); })};
}

void UIOverlayGenerator::Remove(int32_t instanceId) {
    const auto found = _instIdToOverlay.find(instanceId);
    if (found == _instIdToOverlay.end()) return;
    // Copied out, since erase destroys the entry.
    const EntityRef<UIOverlay> overlay = found->second.overlay;
    _instIdToOverlay.erase(found);
    if (overlay) overlay->Destroy();
}

void UIOverlayGenerator::ClearAll() {
    // The map is emptied first, so a Remove during the destruction finds nothing and can't disturb
    // the loop.
    for (const auto& [instanceId, shown] : std::exchange(_instIdToOverlay, {})) {
        if (shown.overlay) shown.overlay->Destroy();
    }
}
