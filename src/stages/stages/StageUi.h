#pragma once

#include "framework/ui/GameUi.h"

class IStageProgress;
class Stage;

/// What shows how a stage goes.
class StageUi {
public:
    static StageUi& Get() { return GameUi::FindPart<StageUi>(); }

    virtual ~StageUi() = default;

    /// In place of what showed the stage before. An empty spawn shows nothing.
    virtual void CreateStageProgress(const EntitySpawn& spawn, Stage& stage) {}
    virtual IStageProgress* GetStageProgress() { return nullptr; }
};
