/*
 * Turns a duration into a fixed finish time on the game clock, and looks up the preset that
 * belongs to the effect's ID.
 */
#include "combat/effects/StatusEffect.h"

#include "battle/effects/IEffectable.h"
#include "battle/game/Game.h"
#include "battle/game/GlobalGameData.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Time.h"

bool StatusEffect::IsOverride(const IStatusEffect& held) const {
    // A new effect of 3 seconds replaces one with 2 left, but not one with 4 left.
    return _duration > dynamic_cast<const StatusEffect&>(held)._finishTime - Time::Now();
}

void StatusEffect::UpdateTimer() { _finishTime = Time::Now() + _duration; }
bool StatusEffect::IsExpired() const { return Time::IsPast(_finishTime); }

WorldUnit* StatusEffect::GetCaster() const { return _caster.Get(); }
WorldUnit& StatusEffect::GetTargetUnit() const { return _target->GetUnit(); }

const StatusEffectData* StatusEffect::GetStatusEffectPreset() const {
    const GlobalGameData* data = Game::GetGlobalGameData();
    // A negative ID becomes a huge size_t, so this one comparison rejects IDs on both sides of the
    // range.
    return data && size_t(GetEffectId()) < data->GetStatusEffectPresets().size() ? &data->GetStatusEffectPresets()[size_t(GetEffectId())] : nullptr;
}

const Picture* StatusEffect::GetStatusEffectIcon() const {
    const StatusEffectData* preset = GetStatusEffectPreset();
    return preset ? preset->icon : nullptr;
}
