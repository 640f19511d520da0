/*
 * Declares a health bar that leaves its drawing to a slider controller and remembers the value
 * last given to DOUpdateUI.
 */
#pragma once

#include "ui/hud/health/BaseUIHealthBar.h"

class UISliderController;

/// Health on a slider, which has no trail.
class UISliderHealthBar final : public BaseUIHealthBar {
public:
    void Initialize() override {}
    void UpdateUI(float fill) override;
    void UpdateUI(float fill, std::string_view fillStr, bool localize) override;
    void DOUpdateUI() override;
    void DOUpdateUI(float fill) override;
    void DOUpdateUI(float fill, std::string_view fillStr, bool localize) override;

    void Fields(FieldVisitor& fields) override;

private:
    Ref<UISliderController> _sliderController;
    // Starts full, so a DOUpdateUI without a value that comes first goes to 1.
    float _targetFill = 1.0f;
};
