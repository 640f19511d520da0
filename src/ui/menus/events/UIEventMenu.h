#pragma once

#include "ui/panels/UIPanelGroup.h"
#include "ui/panels/UIPopupView.h"
#include "ui/panels/UIWidgets.h"

/// All events that run, as a list. A tap on one leads to its page, and back from there to the list.
class UIEventMenu final : public UIPopupView {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    bool GoBack() override;
    void Back();

protected:
    void Listen(Subscriptions& on) override;

private:
    void ShowEvents() const;

    UIPart<SceneObject> _list{this, "Contents/Body/Events"};
    UIPart<SceneObject> _signs{this, "Contents/Body/Events/List/Content"};
    /// Says that none runs.
    UIPart<SceneObject> _empty{this, "Contents/Body/Events/Empty"};
    UIPart<UITabGroup> _eventTabGroup{this, "Contents/Body"};
    UIPart<UIPanelGroup> _eventPanelGroup{this, "Contents/Body/Panels"};
};
