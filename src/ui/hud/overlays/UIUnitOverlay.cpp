/*
 * Shows the health of a unit in a bar. A change of health goes through UpdateUI and DOUpdateUI,
 * while activation and a change of the dead state go through HandleDeadChanged, which sets the
 * value directly and shows or hides the bar.
 */
#include "ui/hud/overlays/UIUnitOverlay.h"

#include "battle/units/IDamageable.h"
#include "battle/units/WorldEnemy.h"
#include "ui/hud/health/UIHealthBar.h"

void UIUnitOverlay::Fields(FieldVisitor& fields) {
    UIOverlay::Fields(fields);
    fields("healthBar", _healthBar);
}

void UIUnitOverlay::Initialize(int32_t instanceId, const WorldEntityInitializationArgs* args) {
    UIOverlay::Initialize(instanceId, args);
    _healthBar->Initialize();
}

void UIUnitOverlay::Setup(SceneObject& overlayPoint, WorldGameEntity& entity) {
    UIOverlay::Setup(overlayPoint, entity);
    if (GetUnit()) _healthBar->SetWidthScale(WorldUnit::GetScaleOf(GetUnit()->GetScaleType()));
}

void UIUnitOverlay::Activate() {
    UIOverlay::Activate();
    _healthBar->Activate();
    // The unit may already be hurt or dead when its overlay comes, and no event would tell of
    // that.
    if (GetUnit()) HandleDeadChanged();
}

void UIUnitOverlay::Deactivate() {
    UIOverlay::Deactivate();
    // This also runs from the base's OnCreate, so a missing bar is tolerated here.
    if (_healthBar) _healthBar->Deactivate();
}

void UIUnitOverlay::OnEnable() {
    UIOverlay::OnEnable();
    IDamageable* damageable = GetUnit() ? GetUnit()->GetDamageable() : nullptr;
    if (!damageable) return;
    _whileEnabled += damageable->OnHealthChangedEvent.Add([this](int64_t damage) { HandleHealthChanged(damage); });
    _whileEnabled += damageable->OnDeadChangedEvent.Add([this](IDamageable&) { HandleDeadChanged(); });
}

void UIUnitOverlay::OnDisable() {
    UIOverlay::OnDisable();
    _whileEnabled.Reset();
}

void UIUnitOverlay::UpdateUI() {
    if (GetUnit() && GetUnit()->GetDamageable()) _healthBar->DOUpdateUI(GetUnit()->GetDamageable()->GetNormalizedHealth());
}

// The amount isn't needed, as UpdateUI reads the health anew.
void UIUnitOverlay::HandleHealthChanged(int64_t) { UpdateUI(); }

void UIUnitOverlay::HandleDeadChanged() {
    const IDamageable* damageable = GetUnit() ? GetUnit()->GetDamageable() : nullptr;
    if (!damageable || damageable->IsDead()) return _healthBar->Hide();
    // Set before the bar is shown, so that it doesn't come up with an old value.
    _healthBar->UpdateUI(damageable->GetNormalizedHealth());
    _healthBar->Show();
}

// For other entities there is no unit, and the bar's width stays unscaled.
WorldUnit* UIEnemyOverlay::Accept(WorldGameEntity& entity) const { return dynamic_cast<WorldEnemy*>(&entity); }
