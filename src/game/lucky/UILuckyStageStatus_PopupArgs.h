#pragma once

#include "engine/core/Ref.h"
#include "framework/ui/UIPopupArgs.h"

class LuckyStage;

/// For the popup that shows what luck has brought. It closes with the stage.
struct UILuckyStageStatus_PopupArgs : UIPopupArgs {
    Ref<LuckyStage> RunningStage;
};
