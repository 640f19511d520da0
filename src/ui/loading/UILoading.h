#pragma once

#include "engine/core/Task.h"
#include "ui/screens/UI.h"

class Loading;
class UIFade;
class UILoadingPanel;

/// The interface of a loading screen. Without a panel it is no more than a fade; one with a panel decides for itself when
/// it has been seen.
class UILoading final : public UI {
public:
    Task<> StartAsync();
    Task<> FinishAsync();

    Loading& GetLoading() const { return *_loading; }
    UIFade& GetFade() const { return *_uiFade; }

    void Fields(FieldVisitor& fields) override;

private:
    Ref<Loading> _loading;
    Ref<UIFade> _uiFade;
    Ref<UILoadingPanel> _panel;
};
