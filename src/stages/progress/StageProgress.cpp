/*
 * Holds what the player has reached in one stage and reports it for storing. The setters for
 * stored values change the field and then send the whole stage through UpdateReplica, while
 * current and total records only raise an event. Loading writes the fields directly and reports
 * nothing. Refresh puts the stage back to its beginning once its day or week is over.
 */
#include "stages/progress/StageProgress.h"

#include "framework/CollectionExtension.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/values/TimeUtils.h"
#include "stages/stages/StageData.h"
#include "state/GameStateReplicas.h"
#include "state/PlayedDays.h"
#include "state/StoredTime.h"

#include <algorithm>

// One record for each in the data and in the same order, so an index from FindStageRecord fits
// both lists.
StageProgress::StageProgress(const StageData& stageData) : _stageData(stageData), _lastStep(stageData.startStep) {
    for (const StageRecordData& record : stageData.stageRecords) _stageRecords.emplace_back(record);
}

uint32_t StageProgress::GetId() const { return _stageData.GetId(); }
int32_t StageProgress::GetStartStep() const { return _stageData.startStep; }
int32_t StageProgress::GetEndStep() const { return _stageData.endStep; }
int32_t StageProgress::ClampStep(int32_t step) const { return _stageData.ClampStep(step); }

int32_t StageProgress::FindStageRecord(EStageRecordType type) const {
    return FindIndex(_stageRecords, [type](const StageRecord& record) { return record.Data.stageRecordType == type; });
}

// ---- what is stored

void StageProgress::SetLastStep(int32_t step) {
    _lastStep = ClampStep(step);
    UpdateReplica();
}

// Takes the step as given, so a lower one replaces a higher one; comparing is up to the caller.
void StageProgress::SetHighestStep(int32_t step) {
    _highestStep = ClampStep(step);
    UpdateReplica();
}

void StageProgress::SetLastRewardAcquiredStep(int32_t step) {
    // Not clamped, because 0 has to remain possible as none.
    _lastRewardAcquiredStep = step;
    UpdateReplica();
}

void StageProgress::SetHighestRecord(int32_t index, const ObscuredFlexibleNumber& value) {
    // The -1 of FindStageRecord becomes a huge index here, and at() throws std::out_of_range.
    _stageRecords.at(static_cast<size_t>(index)).HighestRecord = value;
    UpdateReplica();
}

void StageProgress::UpdateReplica() const {
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Stages_Stages_Id, GetId()), GetPersistentDataNew());
}

// ---- what isn't

void StageProgress::UpdateStageRecord(int32_t index, int64_t value) {
    StageRecord& record = _stageRecords.at(static_cast<size_t>(index));
    record.CurrentRecord.SetNumber(value);
    record.TotalRecord.SetNumber(value);
    OnStageRecordUpdatedEvent();
}

void StageProgress::AddStageRecord(int32_t index, int64_t value) {
    StageRecord& record = _stageRecords.at(static_cast<size_t>(index));
    // The two part ways only through ResetRecordsOnStageStart: after adding 30, a reset and adding
    // 20, the current value is 20 and the total 50.
    record.CurrentRecord += value;
    record.TotalRecord += value;
    OnStageRecordUpdatedEvent();
}

void StageProgress::ResetRecordsOnStageStart() {
    for (StageRecord& record : _stageRecords) {
        if (record.Data.resetRecordOnStageStart) record.CurrentRecord.SetNumber(0);
    }
}

void StageProgress::OnStageEnter() {
    // Emptied before the event, so listeners find the new list.
    if (_stageData.clearAcquiredStageRewardOnEnter) _acquiredStageRewards.Clear();
    OnStageEnterEvent();
}

// ---- each day and week

bool StageProgress::IsRefreshDue() const {
    using enum TimeUtils::EPeriod;
    DateTime last = _lastRefreshTime;
    // Where a clock was put back, also by a journey to the west, the records stay.
    if (!PlayedDays::IsNewDaySince(last)) return false;
    return (_stageData.stageProgressRefresh == EStageProgressRefresh::Daily && TimeUtils::IsOver(Day, last)) ||
           (_stageData.stageProgressRefresh == EStageProgressRefresh::Weekly && TimeUtils::IsOver(Week, last));
}

void StageProgress::Refresh() {
    if (!IsRefreshDue()) return;
    // Without the new time the stage would be due again at the next call. Reset itself doesn't
    // report anything, so the replica comes last and holds both.
    _lastRefreshTime = TimeUtils::Now();
    Reset();
    UpdateReplica();
}

void StageProgress::Reset() {
    _lastStep = _stageData.startStep;
    // 0 and not the start step, since HasHighestStep reads 0 as nothing cleared.
    _highestStep = 0;
    // In a lucky stage this field is the unpaid step, which a new day must not wipe out.
    if (_stageData.stageType != EStageType::Lucky) _lastRewardAcquiredStep = 0;
    for (StageRecord& record : _stageRecords) {
        for (ObscuredFlexibleNumber* value : {&record.CurrentRecord, &record.HighestRecord, &record.TotalRecord}) value->SetNumber(0);
    }
}

// ---- the state

void StageProgress::LoadPersistentDataNew(const NewModels::StageProgress& data) {
    _lastRefreshTime = StoredTime::Read(data.lastRefreshTime, "StageProgress");
    _lastStep = data.lastStep;
    _highestStep = data.highestStep;
    _lastRewardAcquiredStep = data.lastRewardAcquiredStep;
    // A stage may have got more records since.
    const size_t count = std::min(_stageRecords.size(), data.stageRecords.size());
    // Matched by place, not by type: a new record belongs at the end of the data, or stored values
    // would move to the wrong one. Records without a stored value keep their initial one.
    for (size_t i = 0; i < count; ++i) _stageRecords[i].HighestRecord.LoadPersistentDataNew(data.stageRecords[i].highestRecord);
}

// With steps 101 to 200, a reached step of 50 gives 0, 150 gives 150 and 250 gives 200. A higher
// step of its own stays.
void StageProgress::LoadReachedStep(int32_t step) { _highestStep = step < GetStartStep() ? 0 : std::max(_highestStep, std::min(step, GetEndStep())); }

NewModels::StageProgress StageProgress::GetPersistentDataNew() const {
    NewModels::StageProgress data;
    data.lastRefreshTime = StoredTime::Write(_lastRefreshTime);
    data.lastStep = _lastStep;
    data.highestStep = _highestStep;
    data.lastRewardAcquiredStep = _lastRewardAcquiredStep;
    for (const StageRecord& record : _stageRecords) record.HighestRecord.UpdatePersistentDataNew(data.stageRecords.emplace_back().highestRecord);
    return data;
}
