#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/RectTransform.h"
#include "ui/hud/health/BaseUIHealthBar.h"

class Image;
class UITextController;

/// A bar whose fill jumps to the new health, while a paler picture behind it trails after.
class UIHealthBar : public BaseUIHealthBar {
public:
    using Needs = RectTransform;

    void Initialize() override { UpdateUI(1.0f); }
    void UpdateUI(float fill) override;
    /// The trail stays where it is.
    void UpdateUI(float fill, std::string_view fillStr, bool localize) override;
    void DOUpdateUI() override;
    void DOUpdateUI(float fill) override;
    void DOUpdateUI(float fill, std::string_view fillStr, bool localize) override;

    /// How often as wide as it was made.
    void SetWidthScale(float scale);
    /// May be missing.
    UITextController* GetProgressTxt() const { return _progressTxt.Get(); }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    virtual float GetFillDuration() const { return _fillDuration; }
    void SetText(std::string_view text, bool localize) const;

    Ref<Image> _fillImg;
    Ref<Image> _effectImg;
    Ref<UITextController> _progressTxt;
    float _fillDuration = FILL_DURATION;

    Tween _tweener;
    float _startWidth = 0.0f;
    float _targetFill = 1.0f;
};

/// The same with pictures that are nine-sliced, on its own time.
class UISlicedHealthBar final : public UIHealthBar {
private:
    float GetFillDuration() const override { return FILL_DURATION; }
};
