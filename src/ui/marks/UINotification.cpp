#include "ui/marks/UINotification.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"

void UINotification::Fields(FieldVisitor& fields) { fields("animator", _animator); }

void UINotification::OnEnable() { Follow(); }

void UINotification::SetNotification(INotification* notification) {
    _notification = notification;
    Follow();
}

void UINotification::Follow() {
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

static void SetVisible(const SceneObject& dot, const Ref<Component>& animator, bool isVisible) {
    if (CanvasGroup* group = dot.GetComponent<CanvasGroup>()) group->SetAlpha(isVisible ? 1.0f : 0.0f);
    if (animator) animator->SetEnabled(isVisible);
}

void UINotification::Show() { SetVisible(GetObject(), _animator, true); }
void UINotification::Hide() { SetVisible(GetObject(), _animator, false); }
