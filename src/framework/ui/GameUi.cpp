#include "framework/ui/GameUi.h"

#include "framework/ui/AlertTags.h"

#include "engine/core/SharedState.h"
#include "engine/Engine.h"

static SharedState<GameUi*> current;

GameUi::~GameUi() {
    if (*current == this) *current = nullptr;
}

GameUi& GameUi::Get() {
    static GameUi silent;
    return *current ? **current : silent;
}

void GameUi::Use(GameUi* ui) { *current = ui; }

void GameUi::GoBack() {
    if (!ClosePopupByEscape()) OpenAlertAsync(AlertTags::Quit, [] { Engine::Get().Quit(); });
}

Task<> GameUi::OpenAlertAsync(std::string, std::function<void()>, std::optional<UITextArgs>, EAlertPath, CancelToken) { co_return; }
Task<> GameUi::OpenAlertAsync(std::unique_ptr<UIAlert_PopupArgs>, EAlertPath) { co_return; }
Task<> GameUi::StartLoadingAsync() { co_return; }
Task<> GameUi::FinishLoadingAsync() { co_return; }
