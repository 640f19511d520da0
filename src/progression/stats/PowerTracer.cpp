/*
 * Keeps a power number current and tells the player how it has moved. Activate computes it and
 * takes the result as the point of comparison; UpdatePower passes on only real changes.
 */
#include "progression/stats/PowerTracer.h"

#include "framework/ui/GameUi.h"
#include "progression/equipment/EquipmentPresets.h"
#include "records/values/FlexibleNumber.h"

#include <utility>

/// The smallest rise that is shown.
static constexpr int64_t DisplayMinPower = 100;

void PowerTracer::Activate() {
    UpdatePower();
    // What activation itself brings is thus not reported as a rise or fall.
    _lastPower = _currentPower;
}

void PowerTracer::UpdatePower() {
    const int64_t power = ComputePower();
    if (power == _currentPower) return;
    _currentPower = power;
    HandlePowerChanged(power);
}

void PowerTracer::ShowPowerTracingResult() {
    // The comparison point moves on even if nothing is shown: two rises of 60 both stay silent.
    const int64_t rise = _currentPower - std::exchange(_lastPower, _currentPower);
    // What is only borrowed says nothing about him, neither when it comes nor when it goes.
    const bool isOwn = *EquipmentPresets::IsReplicationEnabled;
    // The exchange stands first so that _isOwn is updated on every call.
    if (!std::exchange(_isOwn, isOwn) || !isOwn) return;
    // A fall has no minimum: -1 is shown, +99 is not.
    if (rise == 0 || (rise > 0 && rise < DisplayMinPower)) return;

    UITextArgs text(rise > 0 ? _powerUpText : _powerDownText, true);
    text.ParameterValues["Current"] = FlexibleNumber::ToStringFrom(_currentPower);
    text.ParameterValues["Delta"] = rise > 0 ? "+" + FlexibleNumber::ToStringFrom(rise) : "-" + FlexibleNumber::ToStringFrom(-rise);
    GameUi::Get().ShowMessage(std::move(text));
}
