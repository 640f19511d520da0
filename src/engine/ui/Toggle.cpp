/*
 * Switches between on and off, and within a group keeps at most one toggle on. Toggles are in
 * their group's list while they are enabled; Join and Leave see to that. Change decides whether a
 * switch is allowed and turns the others off; Turn carries it out, shows it and tells the
 * listeners.
 */
#include "engine/ui/Toggle.h"

#include "engine/animation/Tweens.h"
#include "engine/core/Fields.h"

#include <algorithm>
#include <utility>

void ToggleGroup::Fields(FieldVisitor& fields) { fields("allowsNone", _allowsNone); }

Toggle* ToggleGroup::GetToggleOn() const {
    const auto found = std::find_if(_toggles.begin(), _toggles.end(), [](const Toggle* toggle) { return toggle->IsOn(); });
    return found == _toggles.end() ? nullptr : *found;
}

void ToggleGroup::OnStart() {
    // The first to have joined, which depends on the order of enabling.
    if (!_allowsNone && !_toggles.empty() && !GetToggleOn()) _toggles.front()->SetOn(true);
}

void Toggle::Fields(FieldVisitor& fields) {
    Control::Fields(fields);
    fields("isOn", _isOn)("group", _group)("whenOn", _whenOn)("whenOff", _whenOff)("knob", _knob);
}

void Toggle::OnCreate() {
    // A group named in the file goes before one found above.
    if (!_group) _group = GetObject().GetComponentAbove<ToggleGroup>();
    Show(true);
}

void Toggle::OnEnable() {
    Control::OnEnable();
    Join();
}

void Toggle::OnDisable() {
    Leave();
    Control::OnDisable();
}

void Toggle::Join() {
    // One that isn't running joins later, in OnEnable.
    if (_group && IsRunning()) _group->_toggles.push_back(this);
}

void Toggle::Leave() {
    if (_group) std::erase(_group->_toggles, this);
}

void Toggle::SetGroup(ToggleGroup* group) {
    // Before the group is replaced, or the toggle would stay in the former one's list.
    Leave();
    _group = group;
    Join();
}

void Toggle::OnPointerClick(const PointerEvent&) {
    if (!IsReady()) return;
    PlaySound();
    SetOn(!_isOn);
}

void Toggle::Change(bool isOn, bool notifies) {
    if (isOn == _isOn) return;
    if (_group && IsRunning()) {
        // The one that is on can't be switched off by itself. Another one can still do it, since
        // it calls Turn directly.
        if (!isOn && !_group->AllowsNone()) return;
        // Set before the others are told, so that their listeners already find this one on.
        _isOn = isOn;
        // Those who are told may add or remove some, or choose yet another one, which then stays on.
        for (Toggle* other : std::vector(_group->_toggles)) {
            if (isOn && _isOn && other != this && other->_isOn) other->Turn(false, notifies);
        }
        // A listener chose another one, whose Change has already turned this one off by Turn.
        // Going on would put two on.
        if (_isOn != isOn) return;
    }
    Turn(isOn, notifies);
}

void Toggle::Turn(bool isOn, bool notifies) {
    _isOn = isOn;
    // The knob slides only where the toggle is running; otherwise it jumps.
    Show(!IsRunning());
    if (notifies) OnValueChangedEvent(isOn);
}

void Toggle::Show(bool isAtOnce) {
    for (const Ref<SceneObject>& object : _whenOn) {
        if (object) object->SetActive(_isOn);
    }
    for (const Ref<SceneObject>& object : _whenOff) {
        if (object) object->SetActive(!_isOn);
    }
    if (!_knob) return;
    // A slide still under way would go on moving the knob against the new state.
    Tweens::KillAll(*this);
    if (isAtOnce) SetKnobShare(_isOn);
    else Tweens::To(*this, &Toggle::GetKnobShare, &Toggle::SetKnobShare, _isOn ? 1.0f : 0.0f, 0.12f).SetRealTime();
}

// The share is held by the knob's anchor alone. Both this and SetKnobShare need a knob, which Show
// checks.
float Toggle::GetKnobShare() const { return _knob->GetAnchorMin().x; }

void Toggle::SetKnobShare(float share) { _knob->SetAnchors({share, _knob->GetAnchorMin().y}, {share, _knob->GetAnchorMax().y}); }
