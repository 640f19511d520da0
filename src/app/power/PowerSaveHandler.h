#pragma once

#include "app/IPowerSave.h"
#include "engine/core/Event.h"
#include "engine/core/Task.h"
#include "framework/entities/EntitySpawn.h"

class ApplicationSettings;
class SceneObject;
class WorldEntity;

/// Lets the battle go on behind a dark screen, with as little drawing as possible: when the player asks for it, or by
/// itself when he hasn't touched the game for long.
class PowerSaveHandler final : public Lifetime, public IPowerSave {
public:
    /// The dark screen goes below the parent.
    PowerSaveHandler(const ApplicationSettings& settings, SceneObject& parent);
    ~PowerSaveHandler() override;

    bool IsActivated() const { return _isActivated; }
    bool IsOn() const override { return _isActivated || _isActivating; }
    void Activate() { ActivateAsync(); }
    /// Done when it is on, or at once when there is nothing to do. Without its dark screen it stays off.
    Task<> ActivateAsync();
    /// Not while it is still coming on.
    void Deactivate() override;

    void SetAutoModeEnabled(bool isEnabled) { _autoModeEnabled = isEnabled; }
    /// Once a minute: comes on if that is allowed and due.
    void HandleAutoActivation();
    bool IsTimeToAutoActivation() const;

private:
    Task<> ShowOverlayAsync();

    const ApplicationSettings& _settings;
    Ref<SceneObject> _worldPowerSaveParent;
    Ref<WorldEntity> _worldPowerSave;
    bool _autoModeEnabled = false;
    bool _isActivated = false;
    bool _isActivating = false;
    /// In real time, like the player.
    double _lastInteractionTime;
    Subscription _onInput;
};
