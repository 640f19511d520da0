/*
 * Holds what the pets' attacks share: the check that the owner is a pet, the soul bought before an
 * attack, and how often it strikes at the pet's awakening.
 */
#include "game/souls/SoulAttack.h"

#include "battle/units/WorldPet.h"
#include "progression/equipment/Pet.h"

#include <algorithm>
#include <stdexcept>

void SoulAttack::Fields(FieldVisitor& fields) {
    BaseAttack::Fields(fields);
    fields("attackRepeatAtAwakening", _attackRepeatAtAwakening)("repeatDelay", _repeatDelay);
}

void SoulAttack::Initialize(WorldUnit& unit) {
    _pet = dynamic_cast<WorldPet*>(&unit);
    if (!_pet || !_pet->GetPet()) throw std::logic_error("SoulAttack :: only pets can use it: " + GetObject().GetName());
    BaseAttack::Initialize(unit);
    _soulConsume = _pet->GetPet()->GetSoulConsume();
    // Stays 0 for pets that don't buy at an attack, so they count as having no soul.
    _consumedSoul = 0;
}

void SoulAttack::PrepareAttack() {
    if (_soulConsume == ESoulConsume::Attack) _consumedSoul = _pet->ConsumeSoul();
}

int32_t SoulAttack::GetAwakening() const { return _pet->GetPet() ? _pet->GetPet()->GetAwakening() : 0; }

int32_t SoulAttack::GetRepeatCount() const {
    if (_attackRepeatAtAwakening.empty()) return 1;
    // With {1, 2, 3}, awakening 1 gives 2, and awakening 5 is cut to index 2 and gives 3.
    return _attackRepeatAtAwakening[std::min(size_t(GetAwakening()), _attackRepeatAtAwakening.size() - 1)];
}

SceneObject& SoulAttack::GetStrikingPoint() const { return GetAttackPoint() ? *GetAttackPoint() : GetObject(); }
