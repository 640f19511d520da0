#pragma once

#include "engine/core/OrderedMap.h"
#include "stages/progress/StageProgress.h"
#include "stages/progress/StageSettings.h"

#include <memory>

class UserClient;

/// How far the player has come in each stage that the worlds have, and how he wants them to go.
class StageProgresses : public Lifetime {
public:
    explicit StageProgresses(UserClient& user) : _user(user) {}

    /// None for a stage that no world has.
    StageProgress* GetStageProgress(uint32_t id) const;
    void AddStageProgress(std::unique_ptr<StageProgress> progress);
    StageSettings& GetStageSettings() { return _stageSettings; }
    /// That of the stage that was entered last.
    StageProgress* GetCurrentStageProgress() const { return _currentStageProgress; }
    void SetCurrentStageProgress(StageProgress* progress) { _currentStageProgress = progress; }

    /// Makes them for all worlds of the WorldManager first.
    void LoadPersistentDataNew(const NewModels::StageProgresses& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::StageProgresses& data) const;

private:
    void HandleDayChanged();
    /// What the menu of worlds would have paid for it.
    void PayWhatIsLeft(StageProgress& progress);
    /// The worlds may share the steps otherwise than when they were stored.
    void LoadReachedSteps();

    UserClient& _user;
    OrderedMap<uint32_t, std::unique_ptr<StageProgress>> _idToStageProgress;
    StageSettings _stageSettings;
    StageProgress* _currentStageProgress = nullptr;
    Subscription _onDayChanged;
};
