/*
 * Does the work of a component that needs its object or the scene, and hands out the numbers of
 * the classes.
 */
#include "engine/scene/Component.h"

#include "engine/core/Log.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

#include <atomic>

uint32_t ClassInfo::NextIndex() {
    static std::atomic<uint32_t> next = 0;
    // Each class asks once, from the static in ClassInfo::Of, so the numbers follow the order of
    // first use.
    return next++;
}

Component::~Component() = default;

Transform& Component::GetTransform() const { return _object->GetTransform(); }

void Component::SetEnabled(bool isEnabled) {
    if (_isEnabled == isEnabled) return;
    _isEnabled = isEnabled;
    // Without a level, as in a prefab, only the flag changes.
    if (_object && _object->GetLevel()) Scene::Get().Review(*this);
}

RoutineHandle Component::StartRoutine(Routine routine) {
    if (!_object->IsActiveInTree()) {
        Log::Error("Component::StartRoutine :: \"" + _object->GetPath() + "\" is inactive");
        return {};
    }
    return _routines.Start(std::move(routine), *this);
}

void Component::StopAllRoutines() { _routines.StopAll(); }

void Component::LogHookError(std::string_view hook) const {
    Log::CaughtError(std::string(_class->name) + "::" + std::string(hook), _object ? _object->GetPath() : "");
}

void Component::Remove() {
    if (_isRemoved) return;
    // Marked before it is queued, so that a second call doesn't queue it twice.
    _isRemoved = true;
    Scene::Get()._removed.push_back(this);
}
