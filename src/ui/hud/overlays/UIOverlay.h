#pragma once

#include "battle/entities/EntityRef.h"
#include "engine/ui/CanvasGroup.h"
#include "framework/entities/WorldEntity.h"

class UIFollower;
class WorldGameEntity;
class WorldUnit;

/// Base of what floats over a unit. It is made by the UIOverlayGenerator, switched off until it is set up, and goes
/// with its unit; while that one has vanished, it can't be seen either.
class UIOverlay : public WorldEntity {
public:
    using Needs = CanvasGroup;

    /// It follows the point. An entity that it isn't made for is none, and nothing is followed.
    virtual void Setup(SceneObject& overlayPoint, WorldGameEntity& entity);
    virtual void UpdateUI() {}

    void Activate() override;
    void Deactivate() override;

    void OnCreate() override;

protected:
    /// None once its life is over.
    WorldUnit* GetUnit() const;
    virtual WorldUnit* Accept(WorldGameEntity& entity) const;
    void TearDown() override;

private:
    UIFollower& GetFollower() const;
    void ShowUnlessVanished() const;

    EntityRef<WorldUnit> _unit;
    Subscription _vanishedChanged;
};
