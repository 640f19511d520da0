#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/Button.h"

class CanvasGroup;
class UIDimmed;
class UITextController;

/// What the game adds to a button: its label, and how it looks when it is off.
class UIButtonController : public Component {
public:
    using Needs = Button;

    Event<UIButtonController&> OnClickedEvent;

    /// The one beside it. Owners listen to its clicks while they are enabled.
    Button& GetButton() const;
    /// None on a button without words.
    UITextController* GetTxt() const { return _txt.Get(); }
    CanvasGroup& GetCanvasGroup() const;
    bool IsDimmedOnDisable() const { return _dimmedOnDisable; }
    void SetDimmedOnDisable(bool isDimmed) { _dimmedOnDisable = isDimmed; }

    virtual void Enable();
    virtual void Disable();
    void SetUsable(bool isUsable) { isUsable ? Enable() : Disable(); }
    /// It keeps its place when it can't be seen.
    void Show();
    void Hide();
    virtual void UpdateUI() {}

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    virtual void HandleButtonClicked();

private:
    Ref<UITextController> _txt;
    bool _dimmedOnDisable = false;
    Ref<UIDimmed> _dimmed;
    Subscription _clicked;
};
