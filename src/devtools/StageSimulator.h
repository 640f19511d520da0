#pragma once

#include "devtools/ITest.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

class UITextController;

/// Measures how fast enemies fall, from the start and in the stage that is played, and shows it.
class StageSimulator final : public Component, public ISimulator {
public:
    struct Count {
        int64_t totalKills = 0;
        double elapsedSecond = 0.0;

        double GetElapsedMinute() const { return elapsedSecond / 60.0; }
        double GetKillsPerMinute() const { return elapsedSecond > 0.0 ? double(totalKills) / GetElapsedMinute() : 0.0; }
    };

    /// It measures by itself.
    void Simulate() override {}

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }
    void OnUpdate() override;

private:
    Ref<UITextController> _shownTxt;
    Count _total;
    Count _currentStage;
    bool _isSimulating = false;
    Subscriptions _whileEnabled;
};
