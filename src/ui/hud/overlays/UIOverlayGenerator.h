#pragma once

#include "battle/entities/EntityRef.h"
#include "engine/core/Event.h"
#include "engine/core/Task.h"
#include "engine/scene/Component.h"
#include "framework/entities/EntitySpawn.h"

#include <map>
#include <vector>

class UIOverlay;
class WorldGameEntity;

/// Puts overlays over units: health bars, the wind-up of bosses. Each goes when its unit despawns.
class UIOverlayGenerator final : public Component {
public:
    // Places in the list of overlays.
    static constexpr int DefaultEnemyOverlayId = 0;
    static constexpr int BossOverlayId = 1;

    /// Fails where there is no such overlay; the entity has none then.
    Task<> CreateOverlayAsync(int overlayId, Ref<SceneObject> overlayPoint, EntityRef<WorldGameEntity> gameEntity);
    void ClearAll();

    void Activate() { SetEnabled(true); }
    void Deactivate() { SetEnabled(false); }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    struct Shown {
        EntityRef<UIOverlay> overlay;
        Subscription despawned;
    };

    void Remove(int32_t instanceId);

    std::vector<EntitySpawn> _overlaySpawns;
    std::map<int32_t, Shown> _instIdToOverlay;
};
