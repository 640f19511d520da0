/*
 * Chooses a guide for a quest and runs what all guides share. Guide asks the subclass for the next
 * state and target through FindNext, hands the state to SetState for the message, and points the
 * panel at the target. HasToWait tells whether a popup that isn't on the way is in front, and
 * Finish clears pointer and message. The quest, the step and the panel are given once and used
 * throughout.
 */
#include "tutorial/guides/TutorialGuide.h"

#include "content/quests/Quest.h"
#include "content/quests/QuestObjectives.h"
#include "engine/ui/RectTransform.h"
#include "framework/GameTags.h"
#include "tutorial/guides/HudGuides.h"
#include "tutorial/guides/ItemGuides.h"
#include "tutorial/guides/PopupGuides.h"
#include "tutorial/guides/WaitGuide.h"
#include "tutorial/UITutorialPanel.h"
#include "ui/hud/quests/UIGame_GuideQuests.h"
#include "ui/hud/UIGame.h"
#include "ui/panels/UIMenuTab.h"
#include "ui/panels/UITabGroup.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"
#include "ui/widgets/UIButtonController.h"

// The type chosen here must match the objectives that the guide casts to: the equip, chest and
// world guides cast by reference, which throws on a mismatch.
std::unique_ptr<TutorialGuide> TutorialGuide::NewInstance(Quest& quest, const TutorialStepData& step, UITutorialPanel& panel) {
    switch (quest.GetObjectives().GetType()) {
    case EQuestObjectivesType::Enhancement: return std::make_unique<EnhancementTutorialGuide>(quest, step, panel);
    case EQuestObjectivesType::Stat: return std::make_unique<StatTutorialGuide>(quest, step, panel);
    case EQuestObjectivesType::Equip: return std::make_unique<EquipTutorialGuide>(quest, step, panel);
    case EQuestObjectivesType::ItemLevelUp: return std::make_unique<ItemLevelUpTutorialGuide>(quest, step, panel);
    case EQuestObjectivesType::ItemAwakeningUp: return std::make_unique<ItemAwakeningUpTutorialGuide>(quest, step, panel);
    case EQuestObjectivesType::ChestOpen: return std::make_unique<ChestOpenTutorialGuide>(quest, step, panel);
    case EQuestObjectivesType::World:
        // World quests share one type, so the tag tells trials from other worlds. Promo and
        // Evolution go to the guide that can hold a trial back until the hero is strong enough.
        if (const std::string& tag = quest.GetObjectives().GetTargetTag(); tag == GameUtils::Tags::Promo || tag == GameUtils::Tags::Evolution)
            return std::make_unique<PromoClearTutorialGuide>(quest, step, panel);
        return std::make_unique<WorldEnterTutorialGuide>(quest, step, panel);
    case EQuestObjectivesType::PromoAbility: return std::make_unique<PromoAbilityTutorialGuide>(quest, step, panel);
    case EQuestObjectivesType::EnemyCollection: return std::make_unique<EnemyCollectionTutorialGuide>(quest, step, panel);
    case EQuestObjectivesType::SkillCast: return std::make_unique<SkillCastTutorialGuide>(quest, step, panel);
    case EQuestObjectivesType::StageAuto: return std::make_unique<StageAutoTutorialGuide>(quest, step, panel);
    case EQuestObjectivesType::SkillAuto: return std::make_unique<SkillAutoTutorialGuide>(quest, step, panel);
    case EQuestObjectivesType::StageClear:
    case EQuestObjectivesType::Level: return std::make_unique<WaitTutorialGuide>(quest, step, panel);
    // A type without a guide of its own still gets an object, whose FindNext gives state 0 and no
    // target.
    default: return std::make_unique<TutorialGuide>(quest, step, panel);
    }
}

// The step is kept by reference, so its data must outlive the guide.
TutorialGuide::TutorialGuide(Quest& quest, const TutorialStepData& step, UITutorialPanel& panel) : _quest(&quest), _step(step), _panel(&panel) {}

// The result is dereferenced unchecked: the game screen has to be loaded before a guide asks for
// it.
UIGame& TutorialGuide::GetScreen() { return *Ref<UIGame>(UIManager::GetLoadedUIFirst<UIGame>()); }
QuestObjectives& TutorialGuide::GetObjectives() const { return _quest->GetObjectives(); }

/// The home menu that is open; none if there is none.
static UIPopup* FindHomeMenu(const UIGame& screen) {
    // With no active tab, or one of another kind, the cast gives null and so no menu.
    const auto* tab = dynamic_cast<const UIMenuTab*>(screen.GetHomeMenuGroup()->GetActivatedTab());
    return tab ? tab->GetPopup() : nullptr;
}

bool TutorialGuide::HasToWait() const {
    const UIPopup* front = UIManager::GetPopupOpener().GetFrontPopup();
    // No front popup means no waiting. The open home menu never blocks, and for any other popup
    // the subclass decides.
    return front && front != FindHomeMenu(GetScreen()) && !IsOnWay(*front);
}

const RectTransform* TutorialGuide::FindCloseOfMenu() {
    const UIPopup* menu = FindHomeMenu(GetScreen());
    return menu ? &RectTransform::Of(menu->GetCloseBtn()->GetObject()) : nullptr;
}

const RectTransform* TutorialGuide::FindOverBattle(const SceneObject& widget) {
    // An open home menu comes first, so he closes it before he is pointed at the widget.
    const RectTransform* close = FindCloseOfMenu();
    return close ? close : &RectTransform::Of(widget);
}

void TutorialGuide::Guide() {
    // Once the goal is reached, FindNext is skipped and the state stays as it was; the pointer
    // goes to the guide quest itself.
    if (GetObjectives().IsReached()) return _panel->PointTo(&RectTransform::Of(GetScreen().GetGuideQuests()->GetTapped()));
    const Next next = FindNext();
    SetState(next.state);
    _panel->PointTo(next.target);
}

void TutorialGuide::SetState(int32_t state) {
    // The state starts at -1, so the first one from 0 up counts as a change. After that the
    // message is only looked at when the state changes, not each frame.
    if (state == _state) return;
    _state = state;
    if (_step.tutorialGuideMessages.empty() || _isMessageShown) return;
    const TutorialGuideMessage& message = _step.tutorialGuideMessages.front();
    // A message state of -1 fits any state. A message for state 2 stays hidden at 0, is shown at
    // 2, and at 3 is left alone, because it has been shown by then. Only the first message of the
    // step is used.
    if (message.MessageState != -1 && message.MessageState != state) return _panel->HideMessage();
    _panel->ShowMessage(UITextArgs::From(message.MessageTextArgs));
    _isMessageShown = true;
}

void TutorialGuide::Finish() {
    _panel->PointTo(nullptr);
    _panel->HideMessage();
}
