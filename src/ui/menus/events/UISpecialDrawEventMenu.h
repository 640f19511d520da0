#pragma once

#include "content/events/SpecialDrawEvent.h"
#include "ui/menus/UITabbedMenu.h"
#include "ui/panels/UIPanel.h"

#include <algorithm>

/// One of its pages.
class UISpecialDrawEventMenu_Panel : public UIPanel {
public:
    /// Before it is shown.
    void SetEventProgress(SpecialDrawEventProgress& progress) { _eventProgress = &progress; }

    SpecialDrawEventProgress& GetEventProgress() const { return *_eventProgress; }
    const SpecialDrawEvent& GetSpecialDrawEvent() const { return dynamic_cast<const SpecialDrawEvent&>(_eventProgress->GetEvent()); }
    /// Any of these can be taken now.
    template <class Reward>
    bool CanReceiveAny(const std::vector<Reward>& rewards) const {
        return std::ranges::any_of(rewards, [this](const Reward& reward) { return GetSpecialDrawEvent().CanReceive(*_eventProgress, reward); });
    }
    /// Shows what was given, or says that there is nothing; whether there was.
    static bool ShowReceived(const std::optional<Rewards>& rewards);

private:
    Ref<SpecialDrawEventProgress> _eventProgress;
};

/// The event that pays for stages, and for the minutes of each day.
class UISpecialDrawEventMenu final : public UITabbedMenu {
public:
    /// Closes again when the event doesn't run.
    void OnPopupOpen(const UIPopupArgs& args) override;

    void Fields(FieldVisitor& fields) override;

protected:
    void SetupPanel(UIPanel& panel) override;

private:
    uint32_t _eventId = 3;
};
