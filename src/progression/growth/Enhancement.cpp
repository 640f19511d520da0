/*
 * Lets a growth line rise in steps, each with its own highest level, level costs and lock. A step
 * up needs the highest level of the current step and the opening of its lock. The level isn't
 * touched by it and goes on from where it was.
 */
#include "progression/growth/Enhancement.h"

#include "progression/growth/EnhancementSettings.h"
#include "progression/growth/IEnhancable.h"
#include "records/state/HeroRecords.h"
#include "state/GameStateReplicas.h"

#include <algorithm>

Enhancement::Enhancement(const EnhancementData& data, IEnhancable& enhancable) : GrowthLine(data.abilitySettings, data.lockSettings), _data(data), _enhancable(enhancable) {}

UserClient& Enhancement::GetUser() const { return _enhancable.GetUser(); }
uint32_t Enhancement::GetId() const { return _data.GetId(); }
// at() throws outside the list. Loading clamps the step and StepUp stops at the last one, which
// keeps it in range as long as there are steps at all.
const EnhancementStep& Enhancement::GetCurrentStep() const { return _data.steps.at(_step); }
int32_t Enhancement::GetMaxLevel() const { return GetCurrentStep().maxLevel; }
// An index and not a count: 3 steps give 2.
int32_t Enhancement::GetMaxStep() const { return std::ssize(_data.steps) - 1; }
ItemCost Enhancement::GetLevelUpCost(int32_t level, int32_t count) const { return GetCurrentStep().levelUpCost.GetItemCost(level, count); }

ILock* Enhancement::GetStepUpLock() {
    if (IsLastStep()) return nullptr;
    // Made when first asked for and kept until the next step up, so callers and StepUp deal with
    // the same lock.
    if (!_stepUpLock) {
        _stepUpLock = Lockable::NewInstance(GetCurrentStep().stepUpLockSettings, this);
        if (_stepUpLock) _stepUpLock->Activate();
    }
    return _stepUpLock.get();
}

bool Enhancement::StepUp() {
    if (IsLastStep() || !IsMaxLevel()) return false;
    ILock* lock = GetStepUpLock();
    // Unlock is tried after the other conditions hold, and when it refuses, the step stays as it
    // is.
    if (!lock || !lock->Unlock()) return false;
    ++_step;
    // This lock belonged to the step just left. Without the reset GetStepUpLock would go on
    // returning it; the local pointer is dangling from here on.
    _stepUpLock.reset();
    UpdateReplica();
    return true;
}

UITextArgs Enhancement::GetDisplayLocalizedName() const {
    UITextArgs name = GetDefaultDisplayLocalizedName();
    if (!HasStepUp()) return name;
    // The exchange puts the line's own text into the parameter and the key for the step name in
    // its place. Steps are shown from 1, so step 0 reads as 1.
    name.ParameterValues["StatName"] = std::exchange(name.Text, "Enhancement_StepName");
    name.Localize = true;
    name.ParameterValues["Step"] = std::to_string(_step + 1);
    return name;
}

void Enhancement::LoadPersistentDataNew(const NewModels::Enhancement& data) {
    Load(data.isUnlocked, data.level);
    // There may be fewer steps than there were.
    _step = std::clamp(data.step, 0, GetMaxStep());
}

void Enhancement::UpdatePersistentDataNew(NewModels::Enhancement& data) const {
    data.isUnlocked = IsUnlocked();
    data.level = GetLevel();
    data.step = _step;
}

void Enhancement::UpdateReplica() const {
    NewModels::Enhancement data;
    UpdatePersistentDataNew(data);
    // The element is picked by the enhancement's id, not by a position, and the whole record is
    // sent even when one field changed.
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(_enhancable.GetEnhancementsPathId(), GetId()), data);
}
