#pragma once

#include "ui/panels/UIPanel.h"

#include <functional>

class UILoading;
class UISlicedBar;

/// What a loading screen shows besides its fade, with a bar that only grows, and never faster than the eye can follow.
class UILoadingPanel : public UIPanel {
public:
    /// Follows the share that is done, from 0 to 1. Does nothing without a bar, and while it does so already.
    void StartLoading(std::function<float()> getProgress);

    void Fields(FieldVisitor& fields) override;

protected:
    /// The bar is full.
    virtual void OnLoadingCompleted() {}

    UILoading& GetUILoading() const { return *_uiLoading; }
    UISlicedBar* GetLoadingBar() const { return _loadingBar.Get(); }

private:
    Routine LoadingRoutine(std::function<float()> getProgress);

    Ref<UILoading> _uiLoading;
    /// Of the whole bar, in a second.
    float _maxLoadingSpeed = 2.0f;
    Ref<UISlicedBar> _loadingBar;
    RoutineHandle _loadingRoutine;
};
