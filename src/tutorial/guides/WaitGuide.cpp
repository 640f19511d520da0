/*
 * Guides quests that mostly need time and strength. WaitTutorialGuide::FindNext first sees to the
 * stage mode and the skills, then runs rounds of spending: FindEnhancement picks what to buy,
 * FindNextThere points at it, and when nothing is left the menu is closed and a pause begins.
 * PromoClearTutorialGuide switches between this and the way to its trial, by the hero's power.
 */
#include "tutorial/guides/WaitGuide.h"

#include "engine/core/Time.h"
#include "engine/ui/RectTransform.h"
#include "progression/growth/Enhancement.h"
#include "progression/growth/Enhancements.h"
#include "progression/growth/Promo.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "progression/items/InventoryItemData.h"
#include "stages/progress/StageProgresses.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageManager.h"
#include "state/UserClient.h"
#include "tutorial/guides/HudGuides.h"
#include "tutorial/TutorialSceneController.h"
#include "ui/hud/UIGame.h"
#include "ui/menus/promo/UIPromoPanel.h"
#include "ui/popups/UIPopup.h"
#include "ui/widgets/UIToggleController.h"

/// Seconds between two visits to the hero's menu.
static constexpr double SpendInterval = 60.0;
static constexpr double GrowthBetweenTrials = 1.2;

const Enhancement* WaitTutorialGuide::FindEnhancement() {
    const UserClient& user = *UserClient::GetLocal();
    bool isFirst = true;
    for (const uint32_t id : TutorialSceneController::GetInstance()->GetGenerator().GetWaitingEnhancementIds()) {
        const Enhancement* enhancement = user.GetHero().GetEnhancements().GetEnhancement(id);
        // The mark is used up before the checks below, so it belongs to the first id of the list
        // alone. If that one is at its maximum, the second doesn't inherit the reserve.
        const bool keepsSome = std::exchange(isFirst, false);
        if (!enhancement || enhancement->GetLevel() >= enhancement->GetMaxLevel()) continue;
        const ItemCost cost = enhancement->GetLevelUpCost(enhancement->GetLevel(), 1);
        const InventoryItem* gold = user.GetInventory().FindMeansOf(cost);
        if (!gold) continue;
        if (!_isSpending) {
            _isSpending = true;
            // Set once a round, from the amount before the first purchase; taken anew each time,
            // it would shrink with every purchase. With 1000 gold and a steady cost of 100, the
            // first enhancement is bought five times, down to 500, and the others may use the
            // rest.
            _goldToKeep = gold->GetAmount() / 2;
        }
        if (gold->GetAmount() - cost.Amount >= (keepsSome ? _goldToKeep : 0)) return enhancement;
    }
    return nullptr;
}

TutorialGuide::Next WaitTutorialGuide::FindNext() {
    const Stage* stage = StageManager::GetInstance().GetCurrentStage();
    if (stage && stage->GetStageData().stageType != EStageType::Normal) return {4, nullptr};
    // This and the skills are checked before the pause, so they are pointed out between rounds
    // too.
    if (UserClient::GetLocal()->GetStageProgresses().GetStageSettings().GetStageMode() != EStageMode::Next) {
        return {0, FindOverBattle(GetScreen().GetStageAutoToggle()->GetObject())};
    }
    if (const RectTransform* preset = SkillCastTutorialGuide::LeadBackToSkills()) return {0, preset};
    // The time starts at zero, so the first round needn't wait.
    if (Time::Now() < _nextRound) return {0, nullptr};
    // Only tests whether there is something to buy; FindNextThere searches again once the page is
    // open.
    if (FindEnhancement()) return FindNextOn("CharacterMenu", "CharacterEnhancement");
    // Back to the battle, and there he waits.
    if (const RectTransform* close = _isSpending ? FindCloseOfMenu() : nullptr) return {0, close};
    // Reached when nothing is left to buy and no menu has to be closed. Clearing the flag makes
    // the next round work out its reserve from the gold he has then.
    _isSpending = false;
    _nextRound = Time::Now() + SpendInterval;
    return {0, nullptr};
}

TutorialGuide::Next WaitTutorialGuide::FindNextThere(const UIPopup& menu) {
    const Enhancement* enhancement = FindEnhancement();
    // Compared by address. If there is nothing to buy, the null matches no line and no target is
    // given.
    return FindLevelUp(menu, [enhancement](const GrowthLine& line) { return &line == enhancement; });
}

// ---- trials

TutorialGuide::Next PromoClearTutorialGuide::FindNext() {
    const Stage* stage = StageManager::GetInstance().GetCurrentStage();
    const bool isInside = stage && stage->GetStageData().stageType != EStageType::Normal;
    const int64_t power = UserClient::GetLocal()->GetUserStats().GetHeroPower();
    // The exchange catches the frame on which he leaves a stage that isn't Normal. Leaving with a
    // power of 1000 sets the bar to 1200, and at 1200 the trial is shown again. The bar starts at
    // zero, so the first try isn't held back.
    if (std::exchange(_isTrying, isInside) && !isInside) _enoughPower = ToInt64(double(power) * GrowthBetweenTrials);
    return power < _enoughPower ? WaitTutorialGuide::FindNext() : MenuTutorialGuide::FindNext();
}

TutorialGuide::Next PromoClearTutorialGuide::FindNextThere(const UIPopup& menu) {
    // The same test as in FindNext, so that the page opened and the row sought on it belong
    // together.
    if (UserClient::GetLocal()->GetUserStats().GetHeroPower() < _enoughPower) return WaitTutorialGuide::FindNextThere(menu);
    for (const UIPromoPanelItem* row : menu.GetObject().GetComponentsBelow<UIPromoPanelItem>()) {
        if (!row->GetObject().IsActiveInTree() || row->GetThing().IsClear()) continue;
        const SceneObject* challenge = row->GetObject().FindChild("Challenge");
        if (challenge) BringIntoView(*challenge);
        // The first visible trial that isn't cleared decides. Without a "Challenge" child it gives
        // no target, and later rows aren't tried.
        return {2, challenge ? &RectTransform::Of(*challenge) : nullptr};
    }
    return {2, nullptr};
}
