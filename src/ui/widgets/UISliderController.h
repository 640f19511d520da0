#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/Slider.h"

#include <string_view>

class UITextController;

/// A slider with a text, whose value can move by itself.
class UISliderController : public Component {
public:
    using Needs = Slider;

    virtual void UpdateValue(float value);
    virtual void UpdateValue(float value, std::string_view txt, bool localize);
    void UpdateText(std::string_view txt, bool localize);
    /// Only one such movement goes on at a time.
    virtual void DOValue(float fill, float duration);
    void KillDOValue() { _tweener.Kill(); }

    Slider& GetSlider() const;

    void Fields(FieldVisitor& fields) override;

private:
    Ref<UITextController> _progressTxt;
    Tween _tweener;
};
