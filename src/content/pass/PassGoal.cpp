/*
 * Translates a player's progress into the sub-step of a pass that comes next. Activate sets that
 * target and takes the watch of the derived class if something is still open. The watch calls
 * HandleProgressed, which moves the target, refreshes the notification of the pass and drops the
 * watch once the last step is behind.
 */
#include "content/pass/PassGoal.h"

#include "content/pass/PassProgress.h"
#include "content/pass/PassSettings.h"

void PassGoalGenerator::Fields(FieldVisitor& fields) { fields("goalAmountPerSubStep", _goalAmountPerSubStep); }

UserClient& PassGoal::GetUser() const { return _pass.GetUser(); }

int64_t PassGoal::GetAmountPerStep() const { return int64_t{_generator.GetGoalAmountPerSubStep()} * _pass.GetData().subStepPerStep; }

// A goal lies at the end of its sub-step, hence the + 1: with 10 per sub-step and 5 sub-steps, (1,
// 2) gives 50 + 30 = 80.
int64_t PassGoal::GetGoal(int32_t step, int32_t subStep) const { return GetAmountPerStep() * step + int64_t{_generator.GetGoalAmountPerSubStep()} * (subStep + 1); }

/// How many whole ones there are; nothing makes none.
static int64_t Divide(int64_t amount, int64_t part) { return part == 0 ? 0 : amount / part; }

bool PassGoal::IsValidProgress(int32_t progress) const { return Divide(progress, GetAmountPerStep()) < _pass.GetData().maxStep; }

// With the same numbers, 75 gives step 1, a rest of 25 and so sub-step 2, whose goal is 80.
void PassGoal::UpdateTargetStep(int32_t progress) {
    const PassData& data = _pass.GetData();
    const int64_t step = Divide(progress, GetAmountPerStep());
    const bool isPastLast = step >= data.maxStep;
    _nextTargetStep = isPastLast ? data.maxStep - 1 : static_cast<int32_t>(step);
    const int64_t rest = progress - step * GetAmountPerStep();
    _nextTargetSubStep = isPastLast ? data.subStepPerStep - 1 : static_cast<int32_t>(Divide(rest, _generator.GetGoalAmountPerSubStep()));
}

void PassGoal::Activate() {
    UpdateTargetStep(GetProgress());
    if (IsValidProgress(GetProgress())) _watch = Watch();
}

void PassGoal::HandleProgressed() {
    const int32_t progress = GetProgress();
    if (progress >= GetGoal(_nextTargetStep, _nextTargetSubStep)) {
        UpdateTargetStep(progress);
        _pass.UpdateNotification();
    }
    if (!IsValidProgress(progress)) _watch.Reset();
}
