#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Fields.h"
#include "stages/stages/StageData.h"

#include <memory>

class Stage;

/// Data that makes the stages of one world and difficulty.
class BaseStageGenerator : public Asset {
public:
    /// One for this step, initialised; none for a step or type that it doesn't have.
    virtual std::shared_ptr<Stage> GenerateStage(int32_t step) const = 0;
    virtual const StageData& GetStageData() const = 0;

    EStageType GetStageType() const { return GetStageData().stageType; }
};

/// With stage data of the kind that the game uses.
template <class T>
class StageGeneratorT : public BaseStageGenerator {
public:
    const T& GetStageSettings() const { return _stageSettings; }
    const StageData& GetStageData() const override { return _stageSettings; }

    void Fields(FieldVisitor& fields) override { fields("stageSettings", _stageSettings); }

private:
    T _stageSettings;
};

/// Makes normal stages and dungeons.
class StageGenerator final : public StageGeneratorT<StageData> {
public:
    std::shared_ptr<Stage> GenerateStage(int32_t step) const override;
};
