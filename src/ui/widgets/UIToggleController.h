#pragma once

#include "engine/ui/Toggle.h"

class Image;
class Picture;

/// What the game adds to a toggle: a picture that says whether it is on. The toggle itself shows and hides objects.
class UIToggleController : public Component {
public:
    using Needs = Toggle;

    Toggle& GetToggle() const;

    void Enable();
    void Disable();
    /// It keeps its place when it can't be seen.
    void Show();
    void Hide();
    /// By itself when the value changes; for those who changed it silently.
    virtual void UpdateUI();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override { UpdateUI(); }
    void OnEnable() override;
    void OnDisable() override { _valueChanged.Reset(); }

private:
    Ref<Image> _img;
    const Picture* _onSpt = nullptr;
    const Picture* _offSpt = nullptr;
    Subscription _valueChanged;
};
