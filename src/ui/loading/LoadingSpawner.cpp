/*
 * Lets overlapping requests share one loading screen. A request gets the screen that is there, or
 * joins a spawn that is still running, or else begins a new one.
 */
#include "ui/loading/LoadingSpawner.h"

#include "framework/entities/EntityManager.h"
#include "ui/loading/Loading.h"

#include <stdexcept>

Task<Ref<Loading>> LoadingSpawner::SpawnLoadingAsync(EntitySpawn spawn, Ref<SceneObject> parent) {
    if (_loading && !_loading->IsFinishing()) co_return _loading;
    // A finished spawn is replaced and not awaited again, as its screen may be on its way out.
    // Whoever joins a running one gets that screen, and his own spawn and parent go unused.
    if (!_spawning || !_spawning->IsRunning()) _spawning = SpawnNewAsync(std::move(spawn), std::move(parent));
    co_return co_await *_spawning;
}

Task<Ref<Loading>> LoadingSpawner::SpawnNewAsync(EntitySpawn spawn, Ref<SceneObject> parent) {
    const Ref<WorldEntity> entity = co_await EntityManager::NewEntityAsync(std::move(spawn), std::move(parent));
    const Ref<Loading> loading = dynamic_cast<Loading*>(entity.Get());
    if (!loading) throw std::runtime_error("LoadingSpawner :: there is no such loading screen");
    loading->Initialize(EntityManager::GetNewInstanceId(), nullptr);
    // Stored only after Initialize, so the shortcut in SpawnLoadingAsync doesn't hand out a screen
    // that isn't ready.
    _loading = loading;
    co_return loading;
}

Task<> LoadingSpawner::StartAsync(EntitySpawn spawn, Ref<SceneObject> parent) {
    const Ref<Loading> loading = co_await SpawnLoadingAsync(std::move(spawn), std::move(parent));
    if (loading) co_await loading->StartAsync();
}

Task<> LoadingSpawner::FinishAsync() {
    if (_loading && !_loading->IsFinishing()) co_await _loading->FinishAsync();
}
