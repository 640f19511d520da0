#pragma once

#include "engine/core/Task.h"
#include "ui/panels/UIPopupView.h"

class Image;

struct UIAdvertisement_PopupArgs : UIPopupArgs {
    /// Nobody else holds it: a dialog that is left, or that can't open, says no by itself.
    TaskSource<bool> Seen;
};

/// Stands for an advertisement. Whoever stays until the bar is full has seen it.
class UIAdvertisement final : public UIPopupView {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;

    void Fields(FieldVisitor& fields) override;

private:
    Routine ShowRoutine();

    /// In seconds of real time.
    float _duration = 3.0f;
    /// As long as it is open.
    const UIAdvertisement_PopupArgs* _args = nullptr;
    UIPart<Image> _progressImg{this, "Contents/Body/Progress/Fill"};
};
