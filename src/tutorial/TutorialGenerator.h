#pragma once

#include "engine/assets/Asset.h"
#include "framework/ui/UITextArgs.h"

/// What the player is told in one state of a guide; -1 is the first, whichever that is.
struct TutorialGuideMessage {
    int32_t MessageState = -1;
    SerializableUITextArgs MessageTextArgs;

    void Fields(FieldVisitor& fields) { fields("MessageState", MessageState)("MessageTextArgs", MessageTextArgs); }
};

/// The step that leads the player through one guide quest.
struct TutorialStepData {
    int32_t guideQuestId = 0;
    std::vector<TutorialGuideMessage> tutorialGuideMessages;

    void Fields(FieldVisitor& fields) { fields("guideQuestId", guideQuestId)("tutorialGuideMessages", tutorialGuideMessages); }
};

/// The player's first steps, as their author made them.
class TutorialGenerator final : public Asset {
public:
    const std::vector<TutorialStepData>& GetSteps() const { return _tutorialSteps; }
    int32_t GetStageAutoStep() const { return _stageAutoStep; }
    int32_t GetStageAutoTargetStep() const { return _stageAutoTargetStep; }
    int32_t GetSkillAutoStep() const { return _skillAutoStep; }
    /// What the player buys while he has to wait: the first for half of his gold, the next ones for what is left.
    const std::vector<uint32_t>& GetWaitingEnhancementIds() const { return _waitingEnhancementIds; }

    void Fields(FieldVisitor& fields) override {
        fields("tutorialSteps", _tutorialSteps)("stageAutoStep", _stageAutoStep)("stageAutoTargetStep", _stageAutoTargetStep)("skillAutoStep", _skillAutoStep);
        fields("waitingEnhancementIds", _waitingEnhancementIds);
    }

private:
    std::vector<TutorialStepData> _tutorialSteps;
    int32_t _stageAutoStep = 0;
    int32_t _stageAutoTargetStep = 4;
    int32_t _skillAutoStep = 0;
    std::vector<uint32_t> _waitingEnhancementIds;
};
