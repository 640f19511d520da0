/*
 * Keeps a level, the abilities that follow it and the lock before them in step. SetLevel checks
 * lock and range, then ChangeLevel updates abilities and replica before listeners hear of it. Load
 * sets the same state without a replica or an event.
 */
#include "progression/growth/GrowthLine.h"

#include "progression/abilities/AbilitySettings.h"
#include "progression/abilities/UnitStatAbility.h"

#include <algorithm>

GrowthLine::GrowthLine(const AbilitySettings& abilities, const LockSettings& lock) : _abilityHandler(abilities, 0, *this) { _lock.Make(lock, this); }

void GrowthLine::SetLevel(int32_t level, bool clamp) {
    if (!IsUnlocked()) return;
    // With a maximum of 10, a level of 12 becomes 10 here; without `clamp` the next check refuses
    // it.
    if (clamp) level = std::min(std::max(level, 0), GetMaxLevel());
    if (level < 0 || level > GetMaxLevel()) return;
    ChangeLevel(level);
    OnLevelChangedEvent();
}

void GrowthLine::ChangeLevel(int32_t level) {
    _level = level;
    _abilityHandler.UpdateLevel(level);
    UpdateReplica();
}

void GrowthLine::Load(bool isUnlocked, int32_t level) {
    if (isUnlocked) _lock.Drop();
    _level = level;
    _abilityHandler.UpdateLevel(level);
}

void GrowthLine::Activate() {
    // This is for a lock that opens later. A line that is open already gets its abilities from the
    // check below.
    _lock.Activate([this] {
        _abilityHandler.Activate();
        UpdateReplica();
    });
    if (IsUnlocked()) _abilityHandler.Activate();
}

const Picture* GrowthLine::GetIcon() const {
    const Ability* ability = _abilityHandler.GetAbility(0);
    return ability ? ability->GetIcon() : nullptr;
}

UITextArgs GrowthLine::GetDisplayLocalizedName() const {
    const Ability* ability = _abilityHandler.GetAbility(0);
    return ability ? ability->GetDisplayLocalizedName(_level) : UITextArgs();
}

std::string GrowthLine::GetDisplayValueStrAt(int32_t level) const {
    // The cast gives null for a missing ability as well as for one of another kind, and the text
    // is then empty.
    const auto* ability = dynamic_cast<const UnitStatAbility*>(_abilityHandler.GetAbility(0));
    return ability ? ability->ValueToString(ability->GetValueAt(level)) : "";
}
