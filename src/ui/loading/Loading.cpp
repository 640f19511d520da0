/*
 * Passes start and finish on to its UILoading and keeps track of both, so that several callers can
 * share one screen.
 */
#include "ui/loading/Loading.h"

#include "engine/render/Camera.h"
#include "ui/loading/UILoading.h"

void Loading::Fields(FieldVisitor& fields) {
    WorldEntity::Fields(fields);
    fields("uiLoading", _uiLoading)("camera", _camera)("dontDestroyOnLoad", _dontDestroyOnLoad);
}

void Loading::OnCreate() {
    WorldEntity::OnCreate();
    if (_dontDestroyOnLoad) GetObject().SurviveLevels();
}

Task<> Loading::StartAsync() {
    if (!_start) _start = _uiLoading->StartAsync();
    return *_start;
}

Task<> Loading::FinishAsync() {
    // Set before the fade begins, so LoadingSpawner already counts the screen as gone while it
    // fades.
    _isFinishing = true;
    return _uiLoading->FinishAsync();
}
