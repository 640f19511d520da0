#pragma once

#include "engine/core/Event.h"
#include "engine/core/Lifetime.h"
#include "records/state/StageRecords.h"
#include "records/values/DateTime.h"
#include "stages/progress/StageRecord.h"
#include "stages/rewards/StageRewards.h"

#include <vector>

struct StageData;

/// How far the player has come in one stage: the step that he last played, the highest that he has cleared, and his
/// records. What is stored changes through the setters, which report it at once.
class StageProgress : public Lifetime {
public:
    Event<> OnStageRecordUpdatedEvent;
    Event<> OnStageEnterEvent;
    Event<> OnStageSkippedEvent;
    Event<> OnStageExitEvent;

    /// The data outlives it.
    explicit StageProgress(const StageData& stageData);

    const StageData& GetStageData() const { return _stageData; }
    uint32_t GetId() const;
    int32_t GetStartStep() const;
    int32_t GetEndStep() const;

    /// Where he goes on.
    int32_t GetLastStep() const { return _lastStep; }
    /// 0 when none was cleared.
    int32_t GetHighestStep() const { return _highestStep; }
    bool HasHighestStep() const { return _highestStep != 0; }
    /// Up to which step of damage he has taken the rewards; 0 is none.
    int32_t GetLastRewardAcquiredStep() const { return _lastRewardAcquiredStep; }
    /// Of a lucky run that isn't over: which step he has reached, 0 without one. It is paid at the next start, should the
    /// program end meanwhile. Such a stage has no damage, whose place it takes in the state.
    int32_t GetUnpaidStep() const { return _lastRewardAcquiredStep; }
    void SetUnpaidStep(int32_t step) { SetLastRewardAcquiredStep(step); }
    /// As in its data.
    const std::vector<StageRecord>& GetStageRecords() const { return _stageRecords; }
    /// Those of the first record of this type; -1 without one.
    int32_t FindStageRecord(EStageRecordType type) const;

    // Both stay within the steps of the stage.
    void SetLastStep(int32_t step);
    void SetHighestStep(int32_t step);
    /// What was reached in all of its kind, one after the other. Its stages may have belonged to another one when that was stored.
    void LoadReachedStep(int32_t step);
    void SetLastRewardAcquiredStep(int32_t step);
    void SetHighestRecord(int32_t index, const ObscuredFlexibleNumber& value);

    // What isn't stored: the current and the total value.
    void UpdateStageRecord(int32_t index, int64_t value);
    void AddStageRecord(int32_t index, int64_t value);
    /// Of those whose data says so.
    void ResetRecordsOnStageStart();

    /// What was paid in this stage since the list was last emptied.
    const StageRewards& GetAcquiredStageRewards() const { return _acquiredStageRewards; }
    void AddAcquiredReward(const IRewardData& data, int64_t amount) { _acquiredStageRewards.AddReward(data, amount); }
    void ClearAcquiredStageRewards() { _acquiredStageRewards.Clear(); }

    void OnStageEnter();
    void OnStageSkipped() { OnStageSkippedEvent(); }
    void OnStageExit() { OnStageExitEvent(); }

    /// A daily or weekly stage begins anew when its time has come.
    bool IsRefreshDue() const;
    void Refresh();
    void Reset();

    void LoadPersistentDataNew(const NewModels::StageProgress& data);
    NewModels::StageProgress GetPersistentDataNew() const;

private:
    int32_t ClampStep(int32_t step) const;
    void UpdateReplica() const;

    const StageData& _stageData;
    int32_t _lastStep;
    int32_t _highestStep = 0;
    int32_t _lastRewardAcquiredStep = 0;
    /// The earliest of all until the first time.
    DateTime _lastRefreshTime;
    std::vector<StageRecord> _stageRecords;
    StageRewards _acquiredStageRewards;
};
