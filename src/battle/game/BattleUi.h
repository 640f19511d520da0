#pragma once

#include "framework/ui/GameUi.h"

class Game;
class SceneObject;
class WorldGameEntity;

/// What the battle shows of its game and units.
class BattleUi {
public:
    static BattleUi& Get() { return GameUi::FindPart<BattleUi>(); }

    virtual ~BattleUi() = default;

    /// It stands and can be shown, and later: it is over. Overlays end by themselves.
    virtual void OnGameLoaded(Game& game) {}
    virtual void OnGameUnloaded(Game& game) {}
    /// Follows the point until the entity despawns.
    virtual void CreateOverlay(int overlayId, SceneObject& overlayPoint, WorldGameEntity& entity) {}
};
