/*
 * Shows the message box and lays the hand and the frame over the target. Whether the box is seen
 * follows from two flags, shown and resting, which Arrange brings together. The hand is decided
 * anew in OnLateUpdate: it needs a visible, uncovered target, no message and no rest. While it is
 * up, other messages are kept off the area of target and hand, and an empty area releases them.
 */
#include "tutorial/UITutorialPanel.h"

#include "engine/ui/Button.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"
#include "ui/messages/UIMessageGenerator.h"
#include "ui/screens/UIManager.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"
#include "ui/widgets/UIDimmed.h"

#include <glm/common.hpp>

/// From messages.
static void KeepFree(const std::optional<Rect>& pixels) {
    if (UIMessageGenerator* messages = UIManager::MessageGenerator().Get()) messages->KeepOff(pixels);
}

void UITutorialPanel::OnDisable() {
    UIView::OnDisable();
    // Otherwise messages would go on avoiding a hand that is gone.
    KeepFree({});
}

void UITutorialPanel::OnCreate() {
    UIView::OnCreate();
    _pointer->SetActive(false);
    _frame->SetActive(false);
    Arrange();
}

void UITutorialPanel::Listen(Subscriptions& on) {
    on += _nextBtn->GetButton().OnClickedEvent.Add([this] { HideMessage(); });
    // The veil button sits on the same object as _dimmed, so a tap beside the box closes it like
    // the next button does.
    on += _veilBtn->GetButton().OnClickedEvent.Add([this] { HideMessage(); });
}

void UITutorialPanel::PointTo(const RectTransform* target) { _target = target; }

void UITutorialPanel::ShowMessage(const UITextArgs& text) {
    _guideTxt->SetText(text);
    _isMessageShown = true;
    Arrange();
}

void UITutorialPanel::HideMessage() {
    _isMessageShown = false;
    Arrange();
}

void UITutorialPanel::Rest(bool isResting) {
    // The controller calls this frame after frame, and just a change matters. The message flag
    // outlives the rest, so an unread message comes back afterwards.
    if (_isResting == isResting) return;
    _isResting = isResting;
    Arrange();
}

void UITutorialPanel::Arrange() {
    const bool isShown = _isMessageShown && !_isResting;
    // Compared with the box itself, so that the veil is switched only together with it and not
    // twice in a row.
    if (isShown == _guide->IsActive()) return;
    _guide->SetActive(isShown);
    if (isShown) _dimmed->Activate();
    else _dimmed->Deactivate();
}

/// Something in front takes each tap there and does nothing, such as an open list. A veil only has to be tapped away.
static bool IsCovered(const SceneObject& target, const Rect& seen) {
    const std::vector<SceneObject*> tapped = Interface::Get().GetObjectsAt(seen.GetCenter());
    // The target is free when nothing is hit, or when the foremost object is the target, a part of
    // it or something that contains it.
    if (tapped.empty() || tapped.front() == &target || tapped.front()->IsBelow(target) || target.IsBelow(*tapped.front())) return false;
    return !tapped.front()->GetComponentAbove<Button>();
}

void UITutorialPanel::OnLateUpdate() {
    std::optional<Rect> seen;
    if (_target && !_isResting && !_isMessageShown) seen = Interface::Get().FindVisible(*_target);
    if (seen && IsCovered(_target->GetObject(), *seen)) seen.reset();
    _pointer->SetActive(seen.has_value());
    _frame->SetActive(seen.has_value());
    if (!seen) return KeepFree({});
    // Its lower edge, so that the hand hides no text; from above where the window ends.
    const Interface& interface = Interface::Get();
    const Rect window = interface.GetPixels(RectTransform::Of(GetObject()));
    const Rect hand = interface.GetPixels(RectTransform::Of(*_pointer));
    const float edge = seen->position.y + seen->size.y;
    // Pixels count downwards, so the edge is the target's bottom. In a window from 0 to 1000 with
    // a hand 100 high, a target from 880 to 930 gives 930 + 80 = 1010, so the hand comes from
    // above at 890. With its bottom at 900 it would stay below, also at 890.
    const bool isAbove = edge + hand.size.y * 0.8f > window.position.y + window.size.y;
    const Vec2 place(seen->position.x + seen->size.x * 0.5f, isAbove ? seen->position.y + hand.size.y * 0.1f : edge - hand.size.y * 0.1f);
    // Adding the height in pixels leads down, which gives the lower left corner.
    const Vec3 lowerLeft = interface.FromPixels(seen->position + Vec2(0.0f, seen->size.y));
    const Vec3 upperRight = interface.FromPixels(seen->position + Vec2(seen->size.x, 0.0f));
    _frame->GetTransform().SetPosition((lowerLeft + upperRight) * 0.5f);
    // The whole content is smaller where the window is low.
    const Vec2 scale(GetTransform().GetScale());
    // The scale is divided out because the parent applies it again: a width of 100 at scale 0.5 is
    // set as 200, plus 8 for a margin around the target.
    RectTransform::Of(*_frame).SetSize(Vec2(upperRight - lowerLeft) / scale + 8.0f);
    _pointer->GetTransform().SetPosition(interface.FromPixels(place));
    _pointer->GetTransform().SetLocalRotation(FromDegrees2D(isAbove ? 180.0f : 0.0f));

    // Measured again, since the hand has been moved and perhaps turned since the first
    // measurement.
    const Rect pointing = interface.GetPixels(RectTransform::Of(*_pointer));
    const Vec2 corner = glm::min(seen->position, pointing.position);
    KeepFree(Rect{corner, glm::max(seen->GetMax(), pointing.GetMax()) - corner});
}

// True means that going back was used up by closing the message. With no panel or no visible
// message it changes nothing and returns false.
bool UITutorial::GoBack() {
    auto* panel = GetObject().GetComponentBelow<UITutorialPanel>();
    if (!panel || !panel->IsMessageSeen()) return false;
    panel->HideMessage();
    return true;
}
