/*
 * Takes the player from the start of the program to the start of the game. Changes of the load
 * state drive the first half: asset loading shows the bar, data loading fetches the rankers, and
 * completion hands them to the ranker controller. When the bar is done, OnLoadingCompleted starts
 * a routine that swaps the bar for the blinking button. A click then leads through the fade to
 * StartGame, which raises OnStartEvent and removes the loading screen.
 */
#include "ui/loading/UITitleLoadingPanel.h"

#include "app/LoadState.h"
#include "engine/animation/Tweens.h"
#include "engine/input/Input.h"
#include "engine/platform/Device.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/loading/Loading.h"
#include "ui/loading/TitleRankerController.h"
#include "ui/loading/UIFade.h"
#include "ui/loading/UILoading.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"

SharedState<Event<>> UITitleLoadingPanel::OnStartEvent;
SharedState<std::function<std::optional<Models::Rankers>()>> UITitleLoadingPanel::RetrieveRankers;

void UITitleLoadingPanel::Fields(FieldVisitor& fields) {
    UILoadingPanel::Fields(fields);
    fields("startBtnShowDelay", _startBtnShowDelay)("startBtn", _startBtn)("startBtnCg", _startBtnCg)("startBtnFadeDuration", _startBtnFadeDuration);
    fields("versionTxt", _versionTxt)("rankerController", _rankerController);
}

void UITitleLoadingPanel::OnCreate() {
    UILoadingPanel::OnCreate();
    // Stays off until ShowStartButtonRoutine turns it on, so the player can't start before loading
    // is done.
    _startBtn->GetObject().SetActive(false);
    GetLoadingBar()->SetValue(0.0f);
    GetLoadingBar()->Hide();
}

void UITitleLoadingPanel::OnStart() { _versionTxt->SetText("v" + Device::GetIdentity().version, false); }

void UITitleLoadingPanel::OnEnable() {
    // Both handlers capture this, so the subscriptions are kept together and dropped in OnDisable.
    _whileEnabled += LoadState::OnLoadStateChangedEvent->Add([this](ELoadState state) { HandleLoadStateChanged(state); });
    _whileEnabled += _startBtn->OnClickedEvent.Add([this](UIButtonController&) { HandleStartBtnClicked(); });
}

void UITitleLoadingPanel::OnUpdate() {
    if (!Input::Get().WasPressed(EKey::Enter)) return;
    // Like a tap: what lies over it comes first.
    const std::vector<SceneObject*> tapped = Interface::Get().GetObjectsAt(Interface::Get().GetPixels(RectTransform::Of(_startBtn->GetObject())).GetCenter());
    // Only the frontmost object counts: if something covers the middle of the button, Enter does
    // nothing.
    if (!tapped.empty() && tapped.front() == &_startBtn->GetObject()) _startBtn->GetButton().OnPointerClick({});
}

void UITitleLoadingPanel::OnDisable() { _whileEnabled.Reset(); }

void UITitleLoadingPanel::HandleLoadStateChanged(ELoadState state) {
    if (state == ELoadState::AssetLoading) {
        GetLoadingBar()->Show();
        StartLoading(&LoadState::GetLoadingProgressPct);
    }
    // The function may not have been set, and calling an empty std::function throws. The result is
    // kept, as it is shown only in a later state.
    if (state == ELoadState::DataLoading && *RetrieveRankers) _rankers = (*RetrieveRankers)();
    if (state == ELoadState::LoadComplete && _rankers && _rankerController) _rankerController->ShowRankers(*_rankers);
}

// With rankers there is a pause to look at them, 2 seconds by default; without them the button
// comes at once.
void UITitleLoadingPanel::OnLoadingCompleted() { StartRoutine(ShowStartButtonRoutine(_rankers ? _startBtnShowDelay : 0.0f)); }

Routine UITitleLoadingPanel::ShowStartButtonRoutine(float delay) {
    if (delay > 0.0f) co_await RealSeconds(delay);
    GetLoadingBar()->Hide();
    _startBtn->GetObject().SetActive(true);
    // The target alternates 0, 1, 0 and so on, with no end of its own. At 0.9 seconds a step, a
    // full blink takes 1.8 seconds.
    for (float alpha = 0.0f;; alpha = 1.0f - alpha) {
        Tweens::To(*_startBtnCg, &CanvasGroup::GetAlpha, &CanvasGroup::SetAlpha, alpha, _startBtnFadeDuration).SetEase(EEase::InOutSine);
        co_await RealSeconds(_startBtnFadeDuration);
    }
}

// ---- the game begins

void UITitleLoadingPanel::HandleStartBtnClicked() {
    // The exchange returns the old value: the first click gets false and goes on, a later one gets
    // true and stops here, so the game can't be started twice.
    if (std::exchange(_isStarted, true)) return;
    _startBtn->GetObject().SetActive(false);
    if (_rankerController) _rankerController->HideAll();
    GetUILoading().GetFade().FadeIn([this] { StartGame(); });
}

void UITitleLoadingPanel::StartGame() {
    (*OnStartEvent)();
    // The panel must be invisible before the fade opens again, or the title would show once more.
    GetCg()->SetAlpha(0.0f);
    // The callback runs later, so it holds its own Ref to the loading and tests it instead of
    // reaching through this panel.
    GetUILoading().GetFade().FadeOut([loading = Ref<Loading>(&GetUILoading().GetLoading())] {
        if (loading) loading->Destroy();
    });
}
