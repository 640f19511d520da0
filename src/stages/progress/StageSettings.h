#pragma once

#include "engine/core/Event.h"
#include "records/state/StageRecords.h"

/// What follows a cleared stage: the same one again, or the next.
enum class EStageMode : uint8_t { None, Repeat, Next };

/// How the player wants his stages to go.
class StageSettings {
public:
    Event<> OnStageModeChangedEvent;

    EStageMode GetStageMode() const { return _stageMode; }
    bool GetLuckyStageUISkip() const { return _luckyStageUISkip; }
    bool GetLuckyStageAutoStart() const { return _luckyStageAutoStart; }

    /// On is the next stage. Without `notify` nobody hears of it, and without `replica` it isn't stored.
    void ToggleStageMode(bool isOn, bool notify = true, bool replica = true);
    void ToggleLuckyStageUISkip(bool isOn, bool replica = true);
    void ToggleLuckyStageAutoStart(bool isOn, bool replica = true);

    void LoadPersistentDataNew(const NewModels::StageSettings& data);
    void UpdatePersistentDataNew(NewModels::StageSettings& data) const;

private:
    EStageMode _stageMode = EStageMode::Repeat;
    bool _luckyStageUISkip = false;
    bool _luckyStageAutoStart = false;
};
