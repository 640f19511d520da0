#pragma once

#include "engine/core/Task.h"
#include "framework/entities/WorldEntity.h"

#include <optional>

class Camera;
class UILoading;

/// Covers the game while it can't be seen: the title at the start, and the night between two stages.
class Loading final : public WorldEntity {
public:
    /// Done when nothing behind it can be seen any more.
    Task<> StartAsync();
    /// Done when it is gone.
    Task<> FinishAsync();
    /// It won't cover anything for long.
    bool IsFinishing() const { return _isFinishing; }

    UILoading& GetUI() const { return *_uiLoading; }
    /// Of what it shows besides its interface; few have one.
    Camera* GetCamera() const { return _camera.Get(); }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    Ref<UILoading> _uiLoading;
    Ref<Camera> _camera;
    /// It outlives the level that brings it.
    bool _dontDestroyOnLoad = false;
    /// Whoever asks later waits for the same.
    std::optional<Task<>> _start;
    bool _isFinishing = false;
};
