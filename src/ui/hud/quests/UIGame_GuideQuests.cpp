/*
 * Shows the current guide quest with its progress, first reward and notification dots, and handles
 * the buttons that clear it, fold it and lead to it. Setup stores the user, through whom the quest
 * is looked up. Follow keeps all subscriptions in one set and rebuilds it when the quest is set.
 * Once a quest is cleared, ShowCurrent fetches whatever is the guide quest then and redraws.
 */
#include "ui/hud/quests/UIGame_GuideQuests.h"

#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/quests/Quest.h"
#include "content/quests/QuestContent.h"
#include "content/quests/QuestNavigation.h"
#include "content/quests/QuestObjectives.h"
#include "content/quests/QuestProgresses.h"
#include "engine/ui/LayoutGroup.h"
#include "framework/ui/GameUi.h"
#include "stages/progress/StageProgresses.h"
#include "state/UserClient.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/marks/UINotification.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/rewards/UIRewardSlot.h"
#include "ui/screens/UIManager.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"

#include <fmt/format.h>

/// Room at the right while the rest is folded away.
static constexpr float FoldedPadding = 20.0f;

void UIGame_GuideQuests::Fields(FieldVisitor& fields) {
    fields("guidePositionOldParent", _guidePositionOldParent)("clearBtn", _clearBtn)("hideBtn", _hideBtn)("navigationBtn", _navigationBtn);
    fields("nameTxt", _nameTxt)("progressBar", _progressBar)("reward", _reward)("vlg", _vlg)("uiFlash", _uiFlash)("uiNotification", _uiNotification);
    fields("foldedNotification", _foldedNotification);
}

void UIGame_GuideQuests::OnCreate() { _uiFlash->SetActive(false); }

void UIGame_GuideQuests::OnEnable() {
    // The buttons are connected even if there is no user yet.
    Follow();
    // It may have been cleared while nobody looked.
    if (_user) ShowCurrent();
}

void UIGame_GuideQuests::Setup(UserClient& user) {
    _user = &user;
    SetGuideQuest(GetProgresses().GetGuideQuest());
}

// Needs the user: Setup stores it before calling this, and OnEnable checks for it.
QuestProgresses& UIGame_GuideQuests::GetProgresses() const { return _user->GetContentProgresses().GetQuestProgresses(); }

void UIGame_GuideQuests::ShowCurrent() {
    SetGuideQuest(GetProgresses().GetGuideQuest());
    UpdateUI();
}

void UIGame_GuideQuests::SetGuideQuest(Quest* quest) {
    _currentGuideQuest = quest;
    // Both dots get the same notification, so it can be seen whether the panel is folded or not.
    for (UINotification* dot : {&*_uiNotification, &*_foldedNotification}) dot->SetNotification(quest ? &quest->GetNotification() : nullptr);
    if (quest) {
        const auto rewards = quest->GetRewards().GetShownRewards();
        // There is room for one reward only; a quest without any gives the slot null.
        _reward->Setup(rewards.empty() ? nullptr : rewards.front());
    }
    // The subscriptions still belong to the previous quest. If this isn't running, OnEnable makes
    // them later.
    if (IsRunning()) Follow();
}

void UIGame_GuideQuests::Follow() {
    // Without this, each change of quest would connect the buttons once more, and one click would
    // be handled several times.
    _whileEnabled.Reset();
    _whileEnabled += _clearBtn->GetButton().OnClickedEvent.Add([this] { HandleClearBtnClicked(); });
    _whileEnabled += _hideBtn->GetButton().OnClickedEvent.Add([this] { HandleHideBtnClicked(); });
    _whileEnabled += _navigationBtn->GetButton().OnClickedEvent.Add([this] {
        if (!_currentGuideQuest) return;
        if (_currentGuideQuest->GetNavigation()) _currentGuideQuest->GetNavigation()->Navigate();
        else ShowHint();
    });
    if (!_currentGuideQuest) return;
    // This comes back to Follow by way of SetGuideQuest, which moves the subscriptions to the new
    // quest.
    _whileEnabled += _currentGuideQuest->OnClearEvent.Add([this](Quest&) { ShowCurrent(); });
    _whileEnabled += _currentGuideQuest->GetObjectives().OnProgressChangedEvent.Add([this] { UpdateProgressUI(); });
    _whileEnabled += _uiNotification->OnNotificationChanged.Add([this](bool) { UpdateFlash(); });
}

SceneObject& UIGame_GuideQuests::GetTapped() const {
    SceneObject& details = _clearBtn->GetObject();
    // The object of the clear button stands for all the details. If it is inactive the panel is
    // folded, and the hide button is the one that unfolds it.
    return details.IsActive() ? details : _hideBtn->GetObject();
}

void UIGame_GuideQuests::UpdateUI() {
    GetObject().SetActive(bool(_currentGuideQuest));
    if (!_currentGuideQuest) return;
    UITextArgs name = _currentGuideQuest->GetNameTextArgs();
    // The number goes into the name as finished text: id 12 becomes "12. ".
    name.ParameterValues["Id"] = fmt::format("{}. ", GetProgresses().GetGuideQuestId());
    _nameTxt->SetText(name);
    _reward->UpdateUI();
    UpdateProgressUI();
    _uiNotification->UpdateUI();
    UpdateFlash();
}

void UIGame_GuideQuests::UpdateProgressUI() {
    if (!_currentGuideQuest) return;
    const bool isReached = _currentGuideQuest->IsReached();
    const int32_t max = _currentGuideQuest->GetMaxProgress();
    if (isReached) _clearBtn->Enable();
    else _clearBtn->Disable();
    // A reached quest counts as full, whatever its counter says: with a maximum of 10 it shows
    // 10/10 and a full bar. Otherwise 3 of 10 gives 3/10 and 0.3. A reached quest also skips the
    // division.
    const int32_t current = isReached ? max : _currentGuideQuest->GetCurrentProgress();
    _progressBar->SetValue(isReached ? 1.0f : float(current) / float(max), fmt::format("{}/{}", current, max), false);
}

void UIGame_GuideQuests::UpdateFlash() {
    const bool isNotified = _uiNotification->IsNotified();
    // The way to the quest and the flash exclude each other: as soon as the dot is lit, the
    // navigation button goes.
    _navigationBtn->GetObject().SetActive(!isNotified && _currentGuideQuest);
    _uiFlash->SetActive(isNotified);
}

// Needs a current quest; the navigation button checks for one before it calls this.
void UIGame_GuideQuests::ShowHint() const {
    const EQuestObjectivesType type = _currentGuideQuest->GetObjectives().GetType();
    const bool isDoneByButton = type == EQuestObjectivesType::SkillCast || type == EQuestObjectivesType::SkillAuto || type == EQuestObjectivesType::StageAuto;
    // SkillCast, for example, gives Quest_SkillCast_Hint. The two cases below replace the key.
    std::string key = fmt::format("Quest_{}_Hint", EnumName(type));
    // A menu lies over the buttons of the battle.
    if (isDoneByButton && UIManager::GetPopupOpener().GetTopOpenPopup()) key = "Quest_InMenu_Hint";
    // StageClear isn't among the types done by button, so this never overrides the menu hint.
    const bool goesOn = _user->GetStageProgresses().GetStageSettings().GetStageMode() == EStageMode::Next;
    if (type == EQuestObjectivesType::StageClear && goesOn) key = "Quest_StageClear_Auto_Hint";
    GameUi::Get().ShowMessage({std::move(key), true});
}

void UIGame_GuideQuests::HandleClearBtnClicked() {
    const QuestContent* quests = ContentManager::Find<QuestContent>();
    if (!quests || !_currentGuideQuest) return;
    // No popup opens if nothing comes back. The panel isn't redrawn here; that is left to
    // OnClearEvent.
    if (const std::optional<Rewards> rewards = quests->ClearQuest(*_currentGuideQuest)) GameUi::Get().OpenRewardPopup(rewards->GetShownRewards());
}

void UIGame_GuideQuests::HandleHideBtnClicked() {
    SceneObject& details = _clearBtn->GetObject();
    // This is the state after the click: details that are active now are about to be folded. The
    // details, the folded dot, the turn of the button and the padding all follow from this one
    // value, so they can't drift apart.
    const bool isFolded = details.IsActive();
    details.SetActive(!isFolded);
    _foldedNotification->GetObject().SetActive(isFolded);
    _hideBtn->GetTransform().SetLocalRotation(FromDegrees2D(isFolded ? 180.0f : 0.0f));
    LayoutGroup::Padding padding = _vlg->GetPadding();
    padding.right = isFolded ? FoldedPadding : 0.0f;
    _vlg->SetPadding(padding);
    // While it was folded, its parts heard nothing.
    UpdateUI();
}

void UIGame_GuideQuests::ChangeParent(SceneObject& parent) {
    GetObject().SetParent(&parent);
    // Puts it right on its anchor in the new parent, instead of at the offset it had in the old
    // one.
    RectTransform::Of(GetObject()).SetAnchoredPosition({});
}

void UIGame_GuideQuests::ResetParent() { ChangeParent(*_guidePositionOldParent); }
