#pragma once

#include "engine/core/Ref.h"
#include "tutorial/TutorialGenerator.h"

#include <memory>

class Quest;
class QuestObjectives;
class RectTransform;
class UIGame;
class UIPopup;
class UITutorialPanel;

/// Leads the player through one guide quest: looks each frame at what is open, and points at what he has to tap next.
/// By itself it only waits with him.
class TutorialGuide {
public:
    static std::unique_ptr<TutorialGuide> NewInstance(Quest& quest, const TutorialStepData& step, UITutorialPanel& panel);

    TutorialGuide(Quest& quest, const TutorialStepData& step, UITutorialPanel& panel);
    virtual ~TutorialGuide() = default;

    /// Once the battle runs.
    virtual void Start() {}
    /// Each frame.
    void Guide();
    void Finish();
    /// A dialog is open that has nothing to do with the quest.
    bool HasToWait() const;

protected:
    /// Its state, as messages know it, and what the player taps now; none where he has to wait.
    struct Next {
        int32_t state = 0;
        const RectTransform* target = nullptr;
    };
    virtual Next FindNext() { return {}; }
    /// One that he passes on his way, besides the home menus.
    virtual bool IsOnWay(const UIPopup& popup) const { return false; }
    /// That of the home menu that is open.
    static const RectTransform* FindCloseOfMenu();
    /// Something over the battle, or what hides it.
    static const RectTransform* FindOverBattle(const SceneObject& widget);

    static UIGame& GetScreen();
    QuestObjectives& GetObjectives() const;

private:
    void SetState(int32_t state);

    Ref<Quest> _quest;
    const TutorialStepData& _step;
    Ref<UITutorialPanel> _panel;
    int32_t _state = -1;
    bool _isMessageShown = false;
};
