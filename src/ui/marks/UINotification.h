#pragma once

#include "engine/scene/Component.h"
#include "framework/ui/INotification.h"

/// A red dot that follows a notification. It keeps its place while there is nothing to see, and is gone where there
/// is no notification.
class UINotification final : public Component {
public:
    /// The notification that it follows has changed; whether it is notified now.
    Event<bool> OnNotificationChanged;

    void SetNotification(INotification* notification);
    bool IsNotified() const { return _notification && _notification->IsNotified(); }
    void UpdateUI();
    void Show();
    void Hide();

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _changed.Reset(); }

private:
    void Follow();

    /// Moves it while it can be seen.
    Ref<Component> _animator;
    Ref<INotification> _notification;
    Subscription _changed;
};
