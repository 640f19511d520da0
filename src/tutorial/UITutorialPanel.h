#pragma once

#include "ui/panels/UIWidgets.h"
#include "ui/screens/UI.h"
#include "ui/widgets/UIDimmed.h"

class RectTransform;
struct UITextArgs;

/// A hand that follows what the player should tap, and a box that tells him why.
class UITutorialPanel final : public UIView {
public:
    /// None hides the pointer; so does a target that can't be seen.
    void PointTo(const RectTransform* target);
    void ShowMessage(const UITextArgs& text);
    void HideMessage();
    bool IsMessageSeen() const { return _guide->IsActive(); }
    /// Both wait, hidden, while the player is busy with something else.
    void Rest(bool isResting);

    void OnCreate() override;
    void OnDisable() override;
    void OnLateUpdate() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void Arrange();

    UIPart<UIDimmed> _dimmed{this, "Dimmed"};
    UIPart<SceneObject> _pointer{this, "Pointer"};
    UIPart<SceneObject> _frame{this, "Frame"};
    UIPart<SceneObject> _guide{this, "Guide"};
    UIPart<UITextController> _guideTxt{this, "Guide/Text"};
    UIPart<UIButtonController> _nextBtn{this, "Guide/Next"};
    UIPart<UIButtonController> _veilBtn{this, "Dimmed"};
    Ref<const RectTransform> _target;
    bool _isMessageShown = false;
    bool _isResting = false;
};

/// The screen of the tutorial.
class UITutorial final : public UI {
public:
    bool GoBack() override;
};
