/*
 * Health overlays for units, where the base does all the work with the bar and the events. The
 * variants differ only in what they accept: UIEnemyOverlay takes enemies, the other two whatever
 * the base takes.
 */
#pragma once

#include "ui/hud/overlays/UIOverlay.h"

class UIHealthBar;

/// The health of a unit, over its head. Larger units have wider bars.
class UIUnitOverlay : public UIOverlay {
public:
    void Initialize(int32_t instanceId, const WorldEntityInitializationArgs* args) override;
    void Setup(SceneObject& overlayPoint, WorldGameEntity& entity) override;
    void UpdateUI() override;

    void Activate() override;
    void Deactivate() override;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    virtual void HandleHealthChanged(int64_t damage);
    virtual void HandleDeadChanged();

private:
    Ref<UIHealthBar> _healthBar;
    // Filled in OnEnable if the unit can take damage, and dropped in OnDisable.
    Subscriptions _whileEnabled;
};

/// Of enemies alone.
class UIEnemyOverlay final : public UIUnitOverlay {
protected:
    WorldUnit* Accept(WorldGameEntity& entity) const override;
};

class UIPlayerOverlay final : public UIUnitOverlay {};
class UITreeOverlay final : public UIUnitOverlay {};
