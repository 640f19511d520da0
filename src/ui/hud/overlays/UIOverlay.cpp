#include "ui/hud/overlays/UIOverlay.h"

#include "battle/units/WorldUnit.h"
#include "ui/hud/overlays/UIFollower.h"

void UIOverlay::OnCreate() {
    WorldEntity::OnCreate();
    Deactivate();
}

UIFollower& UIOverlay::GetFollower() const { return *Ref<UIFollower>(GetObject().GetComponent<UIFollower>()); }

WorldUnit* UIOverlay::GetUnit() const { return _unit.Get(); }

WorldUnit* UIOverlay::Accept(WorldGameEntity& entity) const { return dynamic_cast<WorldUnit*>(&entity); }

void UIOverlay::Setup(SceneObject& overlayPoint, WorldGameEntity& entity) {
    _unit = Accept(entity);
    GetFollower().SetTarget(_unit ? &overlayPoint : nullptr);
}

void UIOverlay::Activate() {
    WorldEntity::Activate();
    GetFollower().SetEnabled(true);
}

void UIOverlay::Deactivate() {
    WorldEntity::Deactivate();
    GetFollower().SetEnabled(false);
}

void UIOverlay::TearDown() {
    Deactivate();
    WorldEntity::TearDown();
}
