/*
 * Turns a pointer's place into a value between two limits and shows it by a fill and a knob.
 * Clicks and drags go through Follow to Change, which rounds, clamps, shows and then tells the
 * listeners.
 */
#include "engine/ui/Slider.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"

#include <algorithm>
#include <cmath>

void Slider::Fields(FieldVisitor& fields) {
    Control::Fields(fields);
    fields("value", _value)("min", _min)("max", _max)("isWhole", _isWhole)("fill", _fill)("knob", _knob);
}

void Slider::SetLimits(float min, float max) {
    _min = min;
    _max = std::max(min, max);
    SetValue(_value);
    // Needed even if the value stays, as Change then returns early: 5 stands at 0.5 between 0 and
    // 10, but at 0.25 between 0 and 20.
    Show();
}

void Slider::Change(float value, bool notifies) {
    if (_isWhole) value = std::round(value);
    // What is no number counts as nothing.
    value = value > _min ? std::min(value, _max) : _min;
    if (value == _value) return;
    _value = value;
    Show();
    if (notifies) OnValueChangedEvent(value);
}

void Slider::Show() {
    // Equal limits give 0 instead of a division by zero.
    const float share = _max > _min ? (_value - _min) / (_max - _min) : 0.0f;
    if (_fill) _fill->SetFill(share);
    if (_knob) _knob->SetAnchors({share, _knob->GetAnchorMin().y}, {share, _knob->GetAnchorMax().y});
}

bool Slider::WantsDrag(Vec2 movement) const { return IsReady() && std::abs(movement.x) > std::abs(movement.y); }

void Slider::OnDragBegin(const PointerEvent& event) { Follow(event.position); }

void Slider::OnPointerClick(const PointerEvent& event) {
    if (IsReady()) Follow(event.position);
}

void Slider::Follow(Vec2 position) {
    const RectTransform* knobWay = _knob ? _knob->GetParent() : nullptr;
    const RectTransform& way = knobWay ? *knobWay : RectTransform::Of(GetObject());
    const float x = way.GetTransform().ToLocal(Vec3(position, 0.0f)).x;
    // On a way 200 wide with its pivot in the middle, x = 50 gives (50 + 100) / 200 = 0.75. Places
    // beyond the ends are clamped in Change.
    SetValue(_min + (_max - _min) * (x - way.GetRect().position.x) / way.GetSize().x);
}
