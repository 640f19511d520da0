/*
 * Connects the title to the loader: OnStart either begins the loading or shows why it can't, the
 * start button leads to FinishLoad, and both quit events drop the cancel source.
 */
#include "startup/EntrySceneController.h"

#include "app/ApplicationManager.h"
#include "engine/assets/Assets.h"
#include "engine/core/SharedState.h"
#include "engine/Engine.h"
#include "framework/ui/AlertTags.h"
#include "startup/EntryLoader.h"
#include "ui/loading/UITitleLoadingPanel.h"

void EntrySceneController::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    fields("loader", _loader);
}

void EntrySceneController::OnEnable() {
    // Either quit event may come first, or both; resetting an empty optional does nothing.
    _whileEnabled += ApplicationManager::OnApplicationQuitEvent->Add([this] { _loadingCts.reset(); });
    _whileEnabled += Engine::Get().GetQuitEvent().Add([this] { _loadingCts.reset(); });
    _whileEnabled += UITitleLoadingPanel::OnStartEvent->Add([this] { _loader->FinishLoad(); });
}

// Static, because Refuse can be called before any controller exists.
static SharedState<std::optional<UITextArgs>> refusal;

void EntrySceneController::Refuse(UITextArgs reason) { *refusal = std::move(reason); }

void EntrySceneController::OnStart() {
    // Without one of these the game would end without a word, now or when the player comes to it.
    const std::optional<std::string> damaged = Assets::Get().FindDamaged({"app/", "data/", "ui/hud/"});
    // A reason given earlier stays; damage is told only if there is none.
    if (damaged && !*refusal) Refuse({"App_Installation_Damaged", true, {{"File", *damaged}}});
    if (*refusal) {
        ApplicationManager::OpenAlertPopupAsync(AlertTags::StartRefused, [] { IApplication::Get().Quit(); }, *refusal);
        return;
    }
    // The source has to exist before the loading, which takes its token from it.
    _loadingCts.emplace();
    _loader->LoadAsync(_loadingCts->GetToken());
}
