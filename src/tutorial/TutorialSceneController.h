#pragma once

#include "engine/scene/Routine.h"
#include "framework/SceneController.h"

#include <memory>

class TutorialGenerator;
class TutorialGuide;
class TutorialProgress;
class UITutorialPanel;
class UserClient;

/// In the level of the tutorial: leads the player through his first guide quests, one step for each.
class TutorialSceneController final : public SceneController {
public:
    static TutorialSceneController* GetInstance();
    static bool IsLoaded() { return GetInstance() != nullptr; }

    void StartTutorial();
    /// For trying things out: as if the player had done what the present step shows.
    void SkipStep();
    const TutorialGenerator& GetGenerator() const { return *_tutorialGenerator; }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    Routine GuideRoutine(UserClient& user);
    Routine StageAutoRoutine(UserClient& user);
    /// Of the current quest, made when the player comes to it.
    void Guide(UserClient& user);
    void CompleteStep(UserClient& user);
    void CompleteTutorial(UserClient& user);
    void ShowToggles(int32_t step) const;

    const TutorialGenerator* _tutorialGenerator = nullptr;
    Ref<UITutorialPanel> _panel;
    std::shared_ptr<TutorialGuide> _guide;
};
