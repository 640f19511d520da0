/*
 * Moves a bar towards the progress that a callback reports, and calls OnLoadingCompleted once it
 * is full.
 */
#include "ui/loading/UILoadingPanel.h"

#include "engine/core/Time.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/loading/UILoading.h"

#include <algorithm>

void UILoadingPanel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("uiLoading", _uiLoading)("maxLoadingSpeed", _maxLoadingSpeed)("loadingBar", _loadingBar);
}

void UILoadingPanel::StartLoading(std::function<float()> getProgress) {
    if (_loadingBar && !_loadingRoutine.IsRunning()) _loadingRoutine = StartRoutine(LoadingRoutine(std::move(getProgress)));
}

Routine UILoadingPanel::LoadingRoutine(std::function<float()> getProgress) {
    // A bar that is full already completes without asking for the progress.
    while (_loadingBar->GetValue() < 1.0f) {
        const float value = _loadingBar->GetValue();
        const float progress = getProgress();
        // At a speed of 2 and a frame of 0.02 seconds the bar gains at most 0.04: from 0.5 it goes
        // to 0.54, or to 0.51 if no more is done.
        if (value < progress) _loadingBar->SetValue(std::min(value + _maxLoadingSpeed * Time::RealDelta(), progress));
        co_await NextFrame();
    }
    OnLoadingCompleted();
}
