/*
 * Keeps only the number of spent points; the free ones are derived from the level step, so a level
 * up has nothing to add and just needs to be told. Spending, resetting and levelling all end in
 * the same step, which updates the replica before listeners hear of it.
 */
#include "progression/growth/StatPoint.h"

#include "progression/growth/IStatable.h"
#include "progression/growth/LevelSystem.h"
#include "state/GameStateReplicas.h"

int64_t StatPoint::GetMaxAmount() const { return _statable.GetLevelSystem().GetStep(); }

bool StatPoint::Spend(int64_t amount) {
    // With step 10 and 7 spent, 3 are free, so 4 are refused. A negative amount is refused too, as
    // it would give points back.
    if (!CanSpend(amount)) return false;
    _spendAmount += amount;
    HandleAmountChanged();
    return true;
}

void StatPoint::ResetStatPoints() {
    _spendAmount = 0;
    HandleAmountChanged();
}

void StatPoint::Activate() {
    _onLevelUp = _statable.GetLevelSystem().OnLevelUpEvent.Add([this] { HandleAmountChanged(); });
}

void StatPoint::HandleAmountChanged() {
    UpdateReplica();
    OnAmountChangedEvent(*this);
}

void StatPoint::UpdateReplica() const { GameStateReplicas::AddReplica(_statable.GetStatPointPathId(), LongFieldValue(GetAmount())); }
