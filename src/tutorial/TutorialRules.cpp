/*
 * Checks that the tutorial assets agree with the guide quests and the stage waves. All assets are
 * loaded first, then each tutorial is compared with each quest settings and each wave generator
 * among them. What doesn't fit is reported through Require with the asset, the field and the
 * reason.
 */
#include "content/quests/QuestSettings.h"
#include "engine/assets/Assets.h"
#include "framework/ContentRules.h"
#include "framework/GameTags.h"
#include "stages/waves/NormalStageWaveGenerator.h"
#include "tutorial/RegisterTutorial.h"
#include "tutorial/TutorialGenerator.h"

using ContentRules::Require;

/// A pointer has to lead to one place.
static bool HasOnePlace(const QuestObjectivesData& data) {
    // A world quest has one place unless its tag is Ticket or Daily, and a chest quest unless its
    // tag is Any. Other types pass.
    if (data.type == EQuestObjectivesType::World) return data.targetTag != GameUtils::Tags::Ticket && data.targetTag != GameUtils::Tags::Daily;
    return data.type != EQuestObjectivesType::ChestOpen || data.targetTag != "Any";
}

static void CheckSteps(const TutorialGenerator& tutorial, const QuestSettings& quests) {
    const auto& steps = tutorial.GetSteps();
    const std::vector<QuestData>& guideQuests = quests.GetGuideQuests();
    for (size_t i = 0; i < steps.size(); ++i) {
        const std::string place = "tutorialSteps/" + std::to_string(i);
        // Steps count from 0 and quest ids from 1: the step at index 0 has to name quest 1, the
        // one at index 4 quest 5.
        Require(tutorial, steps[i].guideQuestId == int32_t(i) + 1, place, "each guide quest from the first on has its step, without gaps");
        Require(tutorial, i < guideQuests.size(), place, "there is no such guide quest");
        // The index is tested again, because the line above reports a missing quest but doesn't
        // guard this access.
        if (i < guideQuests.size()) Require(tutorial, HasOnePlace(guideQuests[i].objectivesData), place, "its quest can be done in several places");
    }
    // False for a step outside the guide quests. The sign is tested before the cast, since a
    // negative step would turn into a huge index.
    const auto isAt = [&](int32_t step, EQuestObjectivesType type) {
        return step >= 0 && size_t(step) < guideQuests.size() && guideQuests[size_t(step)].objectivesData.type == type;
    };
    Require(tutorial, isAt(tutorial.GetSkillAutoStep(), EQuestObjectivesType::SkillAuto), "skillAutoStep", "isn't the step of its quest");
    const bool isThere = isAt(tutorial.GetStageAutoStep(), EQuestObjectivesType::StageAuto);
    Require(tutorial, isThere, "stageAutoStep", "isn't the step of its quest");
    // Without that quest there is no target to compare, and the index below could lie outside the
    // list.
    if (!isThere) return;
    // The quest and the tutorial both name the stage: with a stageAutoTargetStep of 4, the quest's
    // targetId has to be 4 too.
    const auto target = int32_t(guideQuests[size_t(tutorial.GetStageAutoStep())].objectivesData.targetId);
    Require(tutorial, target == tutorial.GetStageAutoTargetStep(), "stageAutoTargetStep", "its quest names another stage");
}

/// Where a rush goes on by itself, the player would wait for a button that never comes.
static void CheckTargetStep(const TutorialGenerator& tutorial, const NormalStageWaveGenerator& waves) {
    Require(tutorial, !waves.IsRushStep(tutorial.GetStageAutoTargetStep()), "stageAutoTargetStep", "is a rush in " + waves.GetPath());
}

void CheckTutorialRules() {
    std::vector<const Asset*> assets;
    // Loading everything before comparing makes the order of the entries irrelevant.
    for (const auto& entry : Assets::Get().GetEntries()) assets.push_back(Assets::Get().Load(*entry));
    for (const Asset* asset : assets) {
        const auto* tutorial = dynamic_cast<const TutorialGenerator*>(asset);
        if (!tutorial) continue;
        for (const Asset* other : assets) {
            if (const auto* quests = dynamic_cast<const QuestSettings*>(other)) CheckSteps(*tutorial, *quests);
            if (const auto* waves = dynamic_cast<const NormalStageWaveGenerator*>(other)) CheckTargetStep(*tutorial, *waves);
        }
    }
}
