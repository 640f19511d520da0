#pragma once

#include "engine/core/Event.h"
#include "engine/core/Ref.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Control.h"

class Toggle;

/// Sees to it that of its toggles only one is on: those that name it, and those below it that name no group.
class ToggleGroup final : public Component {
public:
    /// All may be off; otherwise the one that is on can only be changed for another.
    bool AllowsNone() const { return _allowsNone; }
    /// None where all are off.
    Toggle* GetToggleOn() const;

    void Fields(FieldVisitor& fields) override;
    void OnStart() override;

private:
    friend class Toggle;

    bool _allowsNone = false;
    /// Those that are running, in the order in which they came.
    std::vector<Toggle*> _toggles;
};

/// Something that is on or off.
class Toggle : public Control {
public:
    /// Whether it is on; only when that has really changed.
    Event<bool> OnValueChangedEvent;

    bool IsOn() const { return _isOn; }
    void SetOn(bool isOn) { Change(isOn, true); }
    /// Tells nobody. In a group this still switches the others, as silently.
    void SetOnSilently(bool isOn) { Change(isOn, false); }

    ToggleGroup* GetGroup() const { return _group.Get(); }
    void SetGroup(ToggleGroup* group);

    void OnPointerClick(const PointerEvent& event) override;
    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void Change(bool isOn, bool notifies);
    void Turn(bool isOn, bool notifies);
    void Show(bool isAtOnce);
    void Join();
    void Leave();
    float GetKnobShare() const;
    void SetKnobShare(float share);

    bool _isOn = false;
    Ref<ToggleGroup> _group;
    /// Shown only while it is on, or off.
    std::vector<Ref<SceneObject>> _whenOn;
    std::vector<Ref<SceneObject>> _whenOff;
    /// Slides from the left end of its parent to the right one.
    Ref<RectTransform> _knob;
};
