#pragma once

#include "ui/panels/UITab.h"

class EventProgress;
class UINotification;

/// The sign of one event in the list of all: its name, how long it goes on, and whether it has something for today.
class UIEventMenu_Tab final : public UITab {
public:
    void ShowEvent(EventProgress& progress);
    /// It is never seen together with its page, and looks the same always.
    void UpdateUI() override {}

    void Fields(FieldVisitor& fields) override;

private:
    Ref<UITextController> _dueTxt;
    Ref<UINotification> _uiNotification;
};
