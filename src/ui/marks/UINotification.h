#pragma once

#include "engine/scene/Component.h"
#include "framework/ui/INotification.h"

/// A red dot that follows a notification. It keeps its place while there is nothing to see, and is gone where there
/// is no notification. A Nudge beside it moves it only while it can be seen.
class UINotification final : public Component {
public:
    /// The notification that it follows has changed; whether it is notified now.
    Event<bool> OnNotificationChanged;

    void SetNotification(INotification* notification);
    bool IsNotified() const { return _notification && _notification->IsNotified(); }
    void UpdateUI();
    void Show() { SetVisible(true); }
    void Hide() { SetVisible(false); }

    void OnEnable() override;
    void OnDisable() override { _changed.Reset(); }

private:
    void Follow();
    void SetVisible(bool isVisible);

    Ref<INotification> _notification;
    Subscription _changed;
};
