/*
 * Fades a screen without a panel in and out; with a panel both calls are done at once and change
 * nothing.
 */
#include "ui/loading/UILoading.h"

#include "ui/loading/Loading.h"
#include "ui/loading/UIFade.h"
#include "ui/loading/UILoadingPanel.h"

void UILoading::Fields(FieldVisitor& fields) {
    UI::Fields(fields);
    fields("loading", _loading)("uiFade", _uiFade)("panel", _panel);
}

Task<> UILoading::StartAsync() {
    if (!_panel) co_await _uiFade->FadeInAsync();
}

Task<> UILoading::FinishAsync() {
    if (_panel) co_return;
    co_await _uiFade->FadeOutAsync();
    // Waits for the fade to end, which would otherwise be cut short.
    _loading->Destroy();
}
