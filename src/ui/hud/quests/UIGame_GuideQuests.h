#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

class LayoutGroup;
class Quest;
class QuestProgresses;
class UIButtonController;
class UINotification;
class UIRewardSlot;
class UISlicedBar;
class UITextController;
class UserClient;

/// The one thing that the player should do next: how far he is, what he gets for it, and a button that leads him there.
/// Big menus take it along while they are open.
class UIGame_GuideQuests final : public Component {
public:
    void Setup(UserClient& user);
    /// None hides it.
    void SetGuideQuest(Quest* quest);

    /// What the player taps to be paid, or to unfold it first.
    SceneObject& GetTapped() const;

    void UpdateUI();
    void UpdateProgressUI();
    void UpdateFlash();
    /// What the player can do for a quest that is done in the battle itself.
    void ShowHint() const;

    /// Into the middle of that container, and back over the battle.
    void ChangeParent(SceneObject& parent);
    void ResetParent();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }

private:
    void Follow();
    void HandleClearBtnClicked();
    void HandleHideBtnClicked();
    void ShowCurrent();
    QuestProgresses& GetProgresses() const;

    Ref<SceneObject> _guidePositionOldParent;
    Ref<UIButtonController> _clearBtn;
    Ref<UIButtonController> _hideBtn;
    Ref<UIButtonController> _navigationBtn;
    Ref<UITextController> _nameTxt;
    Ref<UISlicedBar> _progressBar;
    Ref<UIRewardSlot> _reward;
    Ref<LayoutGroup> _vlg;
    Ref<SceneObject> _uiFlash;
    Ref<UINotification> _uiNotification;
    /// Seen while the rest is folded away.
    Ref<UINotification> _foldedNotification;

    UserClient* _user = nullptr;
    Ref<Quest> _currentGuideQuest;
    Subscriptions _whileEnabled;
};
