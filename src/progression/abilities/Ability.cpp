/*
 * Takes an ability through its life: made by class name, initialized, then switched on and off.
 * Activate starts the effect only once the lock is open, and Deactivate takes back only what was
 * really applied.
 */
#include "progression/abilities/Ability.h"

#include "framework/Debugger.h"
#include "progression/abilities/IAbilityOwner.h"
#include "progression/stats/UnitStatData.h"
#include "records/values/ObjectFactory.h"

std::unique_ptr<Ability> Ability::NewInstance(const AbilityData& data, int32_t level, IAbilityOwner& owner) {
    std::unique_ptr<Ability> ability = ObjectFactory::NewObject<Ability>(data.GetClassName());
    if (ability) ability->Initialize(data, level, owner);
    else Debugger::LogError("Ability.NewInstance :: there is no class " + data.GetClassName());
    return ability;
}

void Ability::Initialize(const AbilityData& data, int32_t level, IAbilityOwner& owner) {
    _data = &data;
    _level = level;
    _owner = &owner;
    // IAbilityOwner is no Lifetime itself, so this casts across to the other base of the owning
    // object.
    _lock.Make(data.GetLockSettings(), dynamic_cast<Lifetime*>(&owner));
}

void Ability::Activate() {
    // The lock gets Activate itself as its callback, so this method can run repeatedly;
    // _isActivated keeps the effect from being applied twice.
    _lock.Activate([this] { Activate(); });
    if (IsUnlocked() && !_isActivated) _isActivated = Apply();
}

void Ability::Deactivate() {
    // Done even when nothing was applied, since a locked ability is still waiting on its lock.
    _lock.Deactivate();
    if (!_isActivated) return;
    Remove();
    _isActivated = false;
}

const Picture* Ability::GetIcon() const {
    const UnitStatData* stat = GetData().GetAttributeData();
    return GetData().GetAbilityType() == EAbilityType::Attribute && stat ? stat->GetIcon() : nullptr;
}

std::string Ability::GetStatName() const {
    const UnitStatData* stat = GetData().GetAttributeData();
    return stat ? stat->GetName() : "";
}
