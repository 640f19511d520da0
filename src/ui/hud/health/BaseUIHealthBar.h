#pragma once

#include "engine/scene/Component.h"

#include <string_view>

class CanvasGroup;

/// Base of the bars that show somebody's health. Values are shares from 0 to 1; those of UpdateUI are there at once,
/// those of DOUpdateUI let the eye follow what was lost.
class BaseUIHealthBar : public Component {
public:
    /// Seconds.
    static constexpr float FILL_DURATION = 0.5f;

    /// Full.
    virtual void Initialize() = 0;
    virtual void Activate() { SetEnabled(true); }
    virtual void Deactivate() { SetEnabled(false); }
    /// It keeps its place when it can't be seen.
    virtual void Show();
    virtual void Hide();

    virtual void UpdateUI(float fill) = 0;
    virtual void UpdateUI(float fill, std::string_view fillStr, bool localize) = 0;
    /// Sets out for the last value once more.
    virtual void DOUpdateUI() = 0;
    virtual void DOUpdateUI(float fill) = 0;
    virtual void DOUpdateUI(float fill, std::string_view fillStr, bool localize) = 0;

    void Fields(FieldVisitor& fields) override;

private:
    Ref<CanvasGroup> _cg;
};
