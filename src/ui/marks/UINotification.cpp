/*
 * Keeps a dot in step with one notification, subscribed only while the component runs.
 * SetNotification doesn't redraw, so its caller also needs UpdateUI.
 */
#include "ui/marks/UINotification.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/marks/Nudge.h"

void UINotification::OnEnable() { Follow(); }

void UINotification::SetNotification(INotification* notification) {
    _notification = notification;
    Follow();
}

void UINotification::Follow() {
    // The old subscription goes first, so a replaced notification no longer reaches this dot.
    _changed.Reset();
    if (!_notification || !IsRunning()) return;
    _changed = _notification->OnIsNotifiedChangedEvent.Add([this](INotification&) {
        UpdateUI();
        OnNotificationChanged(IsNotified());
    });
}

void UINotification::UpdateUI() {
    GetObject().SetActive(bool(_notification));
    if (IsNotified()) Show();
    else Hide();
}

void UINotification::SetVisible(bool isVisible) {
    // Alpha instead of SetActive: an inactive object would lose its subscription in OnDisable and
    // miss the next change.
    if (CanvasGroup* group = GetObject().GetComponent<CanvasGroup>()) group->SetAlpha(isVisible ? 1.0f : 0.0f);
    if (Nudge* nudge = GetObject().GetComponent<Nudge>()) nudge->SetEnabled(isVisible);
}
