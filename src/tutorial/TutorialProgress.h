/*
 * Holds the tutorial's part of the player's state, which is loaded and written back as a whole.
 * The setters also report their change as a replica, while loading replaces the record without a
 * report.
 */
#pragma once

#include "content/ITutorial.h"
#include "records/state/UserRecords.h"

/// How far the player was led through his first steps.
class TutorialProgress final : public ITutorial {
public:
    // Hands this object to ITutorial as soon as it exists, before any progress is loaded into it.
    TutorialProgress() { Use(this); }

    bool IsLoaded() const override;
    bool IsCompleted() const override { return _data.isCompleted; }
    /// Counted from 0.
    int32_t GetCurrentStep() const { return _data.currentStep; }

    void SetStep(int32_t step);
    void SetClear(bool isCompleted);

    void LoadPersistentDataNew(const NewModels::TutorialProgress& data) { _data = data; }
    void Activate() {}
    void UpdatePersistentDataNew(NewModels::TutorialProgress& data) const { data = _data; }

private:
    NewModels::TutorialProgress _data;
};
