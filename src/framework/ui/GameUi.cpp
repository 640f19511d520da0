/*
 * Keeps the pointer to the current interface, and answers with a silent one while none is set.
 */
#include "framework/ui/GameUi.h"

#include "framework/ui/AlertTags.h"

#include "engine/core/SharedState.h"
#include "engine/Engine.h"

static SharedState<GameUi*> currentUi;

GameUi::~GameUi() {
    // Another interface may have taken over already, and that one must stay.
    if (*currentUi == this) *currentUi = nullptr;
}

GameUi& GameUi::Get() {
    static GameUi silent;
    return *currentUi ? **currentUi : silent;
}

void GameUi::Use(GameUi* ui) { *currentUi = ui; }

bool GameUi::Check(const TryResult& result) {
    if (!result) ShowMessage(result.Text);
    return result.Success;
}

void GameUi::GoBack() {
    if (!ClosePopupByEscape()) OpenAlertAsync(AlertTags::Quit, [] { Engine::Get().Quit(); });
}

// These defaults finish at once, and the confirmation is never called.
Task<> GameUi::OpenAlertAsync(std::string, std::function<void()>, std::optional<UITextArgs>, EAlertPath, CancelToken) { co_return; }
Task<> GameUi::OpenAlertAsync(std::unique_ptr<UIAlert_PopupArgs>, EAlertPath) { co_return; }
Task<> GameUi::StartLoadingAsync() { co_return; }
Task<> GameUi::FinishLoadingAsync() { co_return; }
