/*
 * Starts the loader with a token from a fresh source, and drops that source when the application's
 * quit event comes.
 */
#include "app/startup/EntrySceneController.h"

#include "app/ApplicationManager.h"
#include "app/startup/EntryLoader.h"

void EntrySceneController::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    fields("loader", _loader);
}

void EntrySceneController::OnEnable() {
    _onForceQuit = ApplicationManager::OnApplicationQuitEvent->Add([this] { _loadingCts.reset(); });
}

void EntrySceneController::OnStart() {
    _loadingCts.emplace();
    _loader->LoadAsync(_loadingCts->GetToken());
}
