#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Event.h"

#include <memory>

class PassGoalGenerator;
class PassProgress;
class UserClient;

/// Watches the one thing of the player that a pass counts, and knows which sub-step comes next.
class PassGoal {
public:
    /// Both outlive it.
    PassGoal(PassProgress& pass, const PassGoalGenerator& generator) : _pass(pass), _generator(generator) {}
    virtual ~PassGoal() = default;

    /// What the player needs for a sub-step; counted from 0, as everywhere here.
    int64_t GetGoal(int32_t step, int32_t subStep) const;
    bool IsReachedAt(int32_t step, int32_t subStep) const { return GetProgress() >= GetGoal(step, subStep); }

    /// The first one that isn't reached, or else the last.
    int32_t GetNextTargetStep() const { return _nextTargetStep; }
    int32_t GetNextTargetSubStep() const { return _nextTargetSubStep; }

    void Activate();

protected:
    /// How far the player is.
    virtual int32_t GetProgress() const = 0;
    /// Calls HandleProgressed whenever that may have grown.
    virtual Subscription Watch() = 0;

    void HandleProgressed();
    UserClient& GetUser() const;
    const PassGoalGenerator& GetGenerator() const { return _generator; }

private:
    /// There is still something to reach.
    bool IsValidProgress(int32_t progress) const;
    void UpdateTargetStep(int32_t progress);
    int64_t GetAmountPerStep() const;

    PassProgress& _pass;
    const PassGoalGenerator& _generator;
    int32_t _nextTargetStep = 0;
    int32_t _nextTargetSubStep = 0;
    Subscription _watch;
};

/// What a pass counts, and how much of it for each sub-step.
class PassGoalGenerator : public Asset {
public:
    int32_t GetGoalAmountPerSubStep() const { return _goalAmountPerSubStep; }
    virtual std::unique_ptr<PassGoal> GeneratePassGoal(PassProgress& pass) const = 0;

    void Fields(FieldVisitor& fields) override;

private:
    int32_t _goalAmountPerSubStep = 0;
};
