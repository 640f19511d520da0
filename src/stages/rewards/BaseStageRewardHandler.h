#pragma once

#include "engine/core/Fields.h"
#include "engine/core/Ref.h"
#include "stages/rewards/IStageRewardHandler.h"

#include <string>

struct BaseStageRewardHandlerData {
    /// In a popup, when the stage is left.
    bool showAcquiredRewards = false;
    /// Which of the hero's multipliers count.
    std::string RewardTag;

    void Fields(FieldVisitor& fields) { fields("showAcquiredRewards", showAcquiredRewards)("RewardTag", RewardTag); }
};

/// For handlers that pay in their own way: it only shows, in the end, what the stage has brought.
class BaseStageRewardHandler : public Lifetime, public IStageRewardHandler {
public:
    /// The data outlives it.
    explicit BaseStageRewardHandler(const BaseStageRewardHandlerData& data) : _data(data) {}
    ~BaseStageRewardHandler() override;

    void Setup(Stage& stage) override;
    void OnStageEnter() override {}
    void OnStageExit() override;
    void OnStageStarted() override {}
    void OnStageFinished() override {}
    void OnStageSkipped() override {}

protected:
    const BaseStageRewardHandlerData& GetData() const { return _data; }
    Stage& GetStage() const { return *_stage; }
    /// A little later, and not while a stage is loading.
    void ShowAcquiredRewards() const;

private:
    const BaseStageRewardHandlerData& _data;
    Ref<Stage> _stage;
};
