/*
 * Keeps a shared list of the camera sets that exist and, apart from it, the active one, which
 * somebody else must set. A set joins the list and the power-save listeners in OnCreate and leaves
 * both in OnDestroy.
 */
#include "battle/cameras/Cameras.h"

#include "battle/cameras/ICameraController.h"
#include "engine/core/SharedState.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"

static SharedState<Ref<Cameras>> activeLevelCameras;
static SharedState<std::vector<Cameras*>> registeredCameras;

Cameras* Cameras::GetActiveLevelCameras() { return activeLevelCameras->Get(); }
void Cameras::SetActiveLevelCameras(Cameras* cameras) { *activeLevelCameras = cameras; }
const std::vector<Cameras*>& Cameras::GetRegisteredCameras() { return *registeredCameras; }

void Cameras::Fields(FieldVisitor& fields) { fields("cameraArray", _cameraArray)("cameraController", _cameraController); }

void Cameras::OnCreate() {
    registeredCameras->push_back(this);
    IPowerSaveListener::Add(EGroup::Cameras, *this);
    // Only an empty array is filled; one that an author has partly filled stays as it is.
    if (_cameraArray.empty()) {
        for (Camera* camera : GetObject().GetComponentsBelow<Camera>()) _cameraArray.push_back(camera);
    }
    if (!_cameraController) _cameraController = GetObject().GetComponentBelow<ICameraController>();
}

void Cameras::OnDestroy() {
    std::erase(*registeredCameras, this);
    IPowerSaveListener::Remove(*this);
}

// Registration lasts until OnDestroy, so an inactive set is still registered for the call that
// switches it on again.
void Cameras::OnPowerSaveEnabled() { GetObject().SetActive(false); }
void Cameras::OnPowerSaveDisabled() { GetObject().SetActive(true); }
