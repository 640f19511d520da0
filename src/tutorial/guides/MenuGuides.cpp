/*
 * Leads the player into a home menu and on to the tab that his quest needs. FindNext looks up the
 * place and FindNextOn follows the way there; once the menu and tab are reached, FindNextThere of
 * the subclass takes over. FindLevelUp and BringIntoView serve those subclasses.
 */
#include "tutorial/guides/MenuGuides.h"

#include "content/quests/QuestNavigation.h"
#include "content/quests/QuestObjectives.h"
#include "engine/core/Time.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "framework/ui/ISpend.h"
#include "progression/growth/GrowthLine.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageManager.h"
#include "ui/hud/UIGame.h"
#include "ui/menus/growth/UIBaseEnhancementPanel.h"
#include "ui/menus/growth/UIGrowthPanel.h"
#include "ui/menus/growth/UIGrowthPanelItem.h"
#include "ui/panels/UIMenuTab.h"
#include "ui/panels/UITab.h"
#include "ui/panels/UITabGroup.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"
#include "ui/widgets/UIButtonController.h"

TutorialGuide::Next MenuTutorialGuide::FindNext() {
    const Stage* stage = StageManager::GetInstance().GetCurrentStage();
    // In a stage of another type the pointer rests: no target, whatever the quest.
    if (stage && stage->GetStageData().stageType != EStageType::Normal) return {4, nullptr};
    const QuestPlace place = QuestPlace::Find(GetObjectives());
    return FindNextOn(place.menu, place.tab);
}

TutorialGuide::Next MenuTutorialGuide::FindNextOn(std::string_view menu, std::string_view tab) {
    const UIGame::Way way = GetScreen().FindWay(menu, tab);
    // A step still to be taken goes first, and its depth becomes the state; the subclass is asked
    // only when no such step is left.
    if (way.next) return {way.depth, &RectTransform::Of(way.next->GetObject())};
    return way.menu ? FindNextThere(*way.menu) : Next{0, nullptr};
}

TutorialGuide::Next MenuTutorialGuide::FindLevelUp(const UIPopup& menu, const std::function<bool(const GrowthLine&)>& isMeant) {
    for (UIGrowthPanelItem* row : menu.GetObject().GetComponentsBelow<UIGrowthPanelItem>()) {
        if (!row->GetObject().IsActiveInTree() || !isMeant(row->GetThing())) continue;
        BringIntoView(row->GetObject());
        const auto& page = *row->GetObject().GetComponentAbove<UIGrowthPanel>();
        const UIGrowthPanel::Price price = page.GetLevelUpPrice(row->GetThing());
        // A price without a Spendable counts as payable. The first visible row that is meant
        // settles the answer, even if he can't pay for it, and later rows aren't tried.
        if (price.Spendable && !price.Spendable->CanSpend(price.Amount)) {
            // Too many at once: back to one. Where even that is too much, he has to wait.
            if (page.GetActivatedLevelUpOption() <= 1) return {2, nullptr};
            // If he has chosen ten levels at once and can't pay for them, this points at the first
            // option; a later call finds the smaller price and points at the button.
            return {2, &RectTransform::Of(page.GetObject().FindChild("LevelOptions")->GetComponentBelow<UITabGroup>()->GetTab(0).GetObject())};
        }
        return {2, &RectTransform::Of(*row->GetObject().FindChild("LevelUp"))};
    }
    // The player has looked at what else is sold there.
    for (const UIBaseEnhancementPanel* page : menu.GetObject().GetComponentsBelow<UIBaseEnhancementPanel>()) {
        const UITab* tab = page->GetObject().IsActiveInTree() ? page->FindTab(isMeant) : nullptr;
        if (tab) return {2, &RectTransform::Of(tab->GetObject())};
    }
    return {2, nullptr};
}

// The quest names one line by its id, whereas a stat quest takes the first one that can still
// grow.
bool EnhancementTutorialGuide::IsMeant(const GrowthLine& line) const { return line.GetId() == GetObjectives().GetTargetId(); }
bool StatTutorialGuide::IsMeant(const GrowthLine& line) const { return line.IsUnlocked() && !line.IsMaxLevel(); }

void MenuTutorialGuide::BringIntoView(const SceneObject& row) {
    if (Interface::Get().FindVisible(RectTransform::Of(row))) {
        _seen = Time::RealNow();
        return;
    }
    // Scrolls at most once a second, and not within a second of last seeing the row, so this
    // doesn't pull at the list every frame. Seen at 10.0 and hidden at 10.5, it scrolls from 11.0
    // on, then not before 12.0. Zero means never seen, and scrolls at once.
    if (Time::RealNow() - _seen < 1.0 && _seen > 0.0) return;
    _seen = Time::RealNow();
    if (ScrollView* scroll = row.GetComponentAbove<ScrollView>()) scroll->ScrollTo(row.GetSiblingIndex());
}
