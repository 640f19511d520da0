#pragma once

#include "engine/scene/Component.h"

/// Closes the popup beside it after a time.
class UIPopupCloser final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnEnable() override { StartRoutine(CloseRoutine()); }
    void OnDisable() override { StopAllRoutines(); }

private:
    Routine CloseRoutine();

    /// In seconds.
    float _timer = 1.0f;
    /// Also while the game stands still.
    bool _isRealTime = false;
};
