#include "startup/EntrySceneController.h"

#include "app/ApplicationManager.h"
#include "engine/Engine.h"
#include "startup/EntryLoader.h"
#include "ui/loading/UITitleLoadingPanel.h"

void EntrySceneController::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    fields("loader", _loader);
}

void EntrySceneController::OnEnable() {
    _whileEnabled += ApplicationManager::OnApplicationQuitEvent->Add([this] { _loadingCts.reset(); });
    _whileEnabled += Engine::Get().GetQuitEvent().Add([this] { _loadingCts.reset(); });
    _whileEnabled += UITitleLoadingPanel::OnStartEvent->Add([this] { _loader->FinishLoad(); });
}

void EntrySceneController::OnStart() {
    _loadingCts.emplace();
    _loader->LoadAsync(_loadingCts->GetToken());
}
