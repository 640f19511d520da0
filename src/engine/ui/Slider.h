#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Control.h"

/// A value between two limits, set by sliding a knob from the left to the right; also a bar that shows one.
class Slider : public Control, public IDragHandler {
public:
    /// Only when it has really changed.
    Event<float> OnValueChangedEvent;

    float GetValue() const { return _value; }
    void SetValue(float value) { Change(value, true); }
    /// Tells nobody.
    void SetValueSilently(float value) { Change(value, false); }
    void SetLimits(float min, float max);
    float GetMax() const { return _max; }

    bool WantsDrag(Vec2 movement) const override;
    void OnDragBegin(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override { Follow(event.position); }
    void OnPointerClick(const PointerEvent& event) override;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override { Show(); }

private:
    void Change(float value, bool notifies);
    void Follow(Vec2 position);
    void Show();

    float _value = 0.0f;
    float _min = 0.0f;
    float _max = 1.0f;
    bool _isWhole = false;
    /// Shows its share of the way.
    Ref<Image> _fill;
    /// Stands at the value, on its parent, which is the way.
    Ref<RectTransform> _knob;
};
