#pragma once

#include "content/events/EventProgress.h"
#include "ui/hud/currencies/UICurrencyStatus.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"

/// The head of an event's page: the way back to the list, how long it goes on, and what it is paid with.
class UIEventMenu_PanelHeader final : public UIView {
public:
    void ShowEvent(const EventProgress& progress);

    UIButtonController& GetBackBtn() const { return *_backBtn; }

private:
    UIPart<UIButtonController> _backBtn{this, "Back"};
    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UITextController> _dueTxt{this, "Due"};
    UIPart<UICurrencyStatus> _currencyStatus{this, "Currency"};
};

/// The page of one event, which the author names by its id.
class UIEventMenu_Panel : public UIPanel {
public:
    uint32_t GetEventId() const { return _eventId; }
    /// Before it is shown.
    void SetProgress(EventProgress& progress) { _progress = &progress; }

    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;
    template <class Progress>
    Progress& GetProgress() const {
        return dynamic_cast<Progress&>(*_progress);
    }

private:
    uint32_t _eventId = 0;
    UIPart<UIEventMenu_PanelHeader> _header{this, "Header"};
    Ref<EventProgress> _progress;
};
