#pragma once

#include "app/IPowerSaveListener.h"
#include "engine/scene/Component.h"

#include <vector>

class Camera;
class ICameraController;

/// The cameras of a level, and what leads them. While the game saves power they show nothing.
class Cameras final : public Component, public IPowerSaveListener {
public:
    /// Those of the level that is played; none between two.
    static Cameras* GetActiveLevelCameras();
    static void SetActiveLevelCameras(Cameras* cameras);
    /// Of all loaded levels.
    static const std::vector<Cameras*>& GetRegisteredCameras();

    const std::vector<Ref<Camera>>& GetCameraArray() const { return _cameraArray; }
    /// None in a level whose cameras stand still.
    ICameraController* GetCameraController() const { return _cameraController.Get(); }

    void OnPowerSaveEnabled() override;
    void OnPowerSaveDisabled() override;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    /// What an author leaves out is looked for below.
    std::vector<Ref<Camera>> _cameraArray;
    Ref<ICameraController> _cameraController;
};
