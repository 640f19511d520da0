/*
 * Ties an overlay to one unit. Setup passes the entity through Accept, gives the follower its
 * target and listens for the unit vanishing. The follower is switched on and off together with the
 * overlay.
 */
#include "ui/hud/overlays/UIOverlay.h"

#include "battle/units/WorldUnit.h"
#include "ui/hud/overlays/UIFollower.h"

void UIOverlay::OnCreate() {
    WorldEntity::OnCreate();
    Deactivate();
}

UIFollower& UIOverlay::GetFollower() const { return *Ref<UIFollower>(GetObject().GetComponent<UIFollower>()); }

WorldUnit* UIOverlay::GetUnit() const { return _unit.Get(); }

// Subclasses may narrow this. Null leaves the overlay without a unit.
WorldUnit* UIOverlay::Accept(WorldGameEntity& entity) const { return dynamic_cast<WorldUnit*>(&entity); }

void UIOverlay::Setup(SceneObject& overlayPoint, WorldGameEntity& entity) {
    _unit = Accept(entity);
    GetFollower().SetTarget(_unit ? &overlayPoint : nullptr);
    if (_unit) _vanishedChanged = _unit->OnVanishedChangedEvent.Add([this] { ShowUnlessVanished(); });
    ShowUnlessVanished();
}

// Only the opacity changes, so the overlay of a vanished unit goes on following it.
void UIOverlay::ShowUnlessVanished() const { GetObject().GetComponent<CanvasGroup>()->SetAlpha(_unit && _unit->IsVanished() ? 0.0f : 1.0f); }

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
    _vanishedChanged.Reset();
    WorldEntity::TearDown();
}
