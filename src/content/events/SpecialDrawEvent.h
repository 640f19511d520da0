#pragma once

#include "content/events/EventProgress.h"
#include "content/events/GameEvent.h"
#include "engine/scene/Routine.h"

#include <optional>

class SpecialDrawEventProgress;

/// Pays for the stages that a player reaches, and for the minutes that he plays on each day of the event. Each reward
/// has its own bit in what he has taken; of several with the same goal the first one counts.
class SpecialDrawEvent final : public GameEvent {
public:
    using StageReward = StageEventReward;
    using TimeReward = TimeEventReward;

    explicit SpecialDrawEvent(const EventData& data) : GameEvent(data) {}

    /// He has reached it, and hasn't taken it yet.
    bool CanReceive(const SpecialDrawEventProgress& progress, const StageReward& reward) const;
    bool CanReceive(const SpecialDrawEventProgress& progress, const TimeReward& reward) const;

    // ---- stages
    const std::vector<StageReward>& GetStageRewards() const { return _data.StageEventRewards; }
    /// 0 for a stage without a reward.
    int64_t GetStageRewardFlag(int32_t stage) const;
    static bool CanReceiveStageReward(const SpecialDrawEventProgress& progress, int32_t stage);
    /// What was given; none when there is nothing to take. So do the others.
    std::optional<Rewards> ProcessStageReward(SpecialDrawEventProgress& progress, const StageReward& reward) const;
    std::optional<Rewards> ProcessStageRewardAll(SpecialDrawEventProgress& progress) const;

    // ---- minutes
    float GetTimeRewardMaxTime() const { return _data.TimeRewardMaxTime; }
    /// 0 without any.
    int32_t GetTimeRewardLastDay() const { return _data.TimeEventRewards.empty() ? 0 : _data.TimeEventRewards.back().Day; }
    const std::vector<TimeReward>& GetTimeRewards() const { return _data.TimeEventRewards; }
    std::vector<const TimeReward*> GetTimeRewardsAt(int32_t day) const;
    int64_t GetTimeRewardFlag(int32_t day, float minute) const;
    /// Notes what the minutes of today have reached.
    void UpdateTimeRewardAchieved(SpecialDrawEventProgress& progress) const;
    std::optional<Rewards> ProcessTimeReward(SpecialDrawEventProgress& progress, const TimeReward& reward) const;
    std::optional<Rewards> ProcessTimeRewardAll(SpecialDrawEventProgress& progress) const;

private:
    /// All of these that the player can take, given at once.
    template <class Reward>
    std::optional<Rewards> Process(SpecialDrawEventProgress& progress, const std::vector<const Reward*>& rewards) const;
    void HandleReceived(SpecialDrawEventProgress& progress, const StageReward& reward) const;
    void HandleReceived(SpecialDrawEventProgress& progress, const TimeReward& reward) const;
};

class SpecialDrawEventProgress final : public EventProgress {
public:
    SpecialDrawEventProgress(GameEvent& event, UserClient& user);

    int32_t GetHighestStageStep() const;
    bool IsStageRewardReceived(int64_t stepFlag) const { return (_stageRewardReceivedFlags & stepFlag) != 0; }
    void OnStageRewardReceived(int64_t stepFlag);

    /// From 1 on, one for each day on which he plays; beyond the last, nothing is counted any more.
    int32_t GetCurrentTimeRewardDay() const { return _currentTimeRewardDay; }
    /// All days with minutes that pay have passed.
    bool IsOver() const;
    /// Of that day.
    float GetConnectionMinute() const { return _connectionMinute; }
    bool IsTimeRewardAchieved(int64_t dayMinuteFlag) const { return (_achievedTimeRewardFlags & dayMinuteFlag) != 0; }
    bool IsTimeRewardReceived(int64_t dayMinuteFlag) const { return (_receivedTimeRewardFlags & dayMinuteFlag) != 0; }
    void OnTimeRewardAchieved(int64_t dayMinuteFlag);
    void OnTimeRewardReceived(int64_t dayMinuteFlag);

    /// For trying things out: a minute passes, if they are counted now.
    void Test();

    void Activate() override;
    NewModels::EventProgress GetPersistentDataNew() const override;
    void LoadPersistentDataNew(const NewModels::EventProgress& data) override;

private:
    const SpecialDrawEvent& GetSpecialDraw() const;
    void Refresh();
    void StartCounting();
    void CountMinute();
    Routine ConnectionCheckRoutine();

    int64_t _stageRewardReceivedFlags = 0;
    DateTime _currentTimeRewardDayTime;
    int32_t _currentTimeRewardDay = 1;
    float _connectionMinute = 0.0f;
    int64_t _achievedTimeRewardFlags = 0;
    int64_t _receivedTimeRewardFlags = 0;
    RoutineHandle _connectionCheckRoutine;
    Subscription _onDayChanged;
};
