/*
 * Turns the mouse position into a list of interface objects and looks upwards from each for a row
 * it knows. Gain adds to the thing of the first equipment row; SetLevel tries several kinds of
 * row, changes the first that fits and redraws it. The target level and the dice ability come from
 * the TestManager.
 */
#include "devtools/PointedRow.h"

#include "devtools/TestManager.h"
#include "engine/input/Input.h"
#include "engine/ui/Interface.h"
#include "progression/growth/GrowthLine.h"
#include "progression/growth/PromoAbility.h"
#include "progression/growth/Promos.h"
#include "progression/growth/PromoSettings.h"
#include "progression/stats/UnitStatData.h"
#include "ui/menus/growth/UIGrowthPanelItem.h"
#include "ui/menus/items/UIEquipmentPanel.h"
#include "ui/menus/promo/UIPromoAbility.h"
#include "ui/menus/promo/UIPromoPanel.h"
#include "ui/menus/tree/UIDeathTreeMenu_CollectionPanel.h"

#include <algorithm>

namespace PointedRow {

// Reads the first pointer without a check, so the input must have at least one.
static std::vector<SceneObject*> GetObjectsUnderMouse() { return Interface::Get().GetObjectsAt(Input::Get().GetPointers().front().position); }

void Gain(int64_t amount) {
    for (const SceneObject* object : GetObjectsUnderMouse()) {
        const auto* row = object->GetComponentAbove<UIEquipmentPanelItem>();
        if (!row) continue;
        row->GetThing().Gain(amount);
        // Stops at the first row, as several objects under the mouse may belong to the same one
        // and would each add the amount.
        return;
    }
}

/// The row that this object belongs to is handed to `set`, and filled anew. False when it belongs to none.
template <class Row>
static bool Change(const SceneObject& object, const std::function<void(Row& row)>& set) {
    Row* row = object.GetComponentAbove<Row>();
    if (!row) return false;
    set(*row);
    row->UpdateUI();
    return true;
}

static void SetDiceAbility(Promo& promo) {
    const TestManager& test = TestManager::GetInstance();
    const PromoSettings& settings = *promo.GetPromos().GetSettings();
    const auto& abilities = settings.GetDiceAbilities();
    const auto found = std::ranges::find_if(abilities, [&](const DiceAbilityData& each) {
        // An ability may have no stat, hence the null check before its name is compared.
        const UnitStatData* stat = each.ability.GetAttributeData();
        return stat && stat->GetName() == test.GetPromoAbilityName() && each.grade == test.GetPromoAbilityGrade();
    });
    // Ids count from 1 here: a match at index 0 is made with id 1, one at index 4 with id 5.
    // Without a match the slot keeps its ability.
    if (found != abilities.end()) promo.GetAbilitySlot().SetAbility(PromoAbility::NewInstance(settings, uint32_t(found - abilities.begin()) + 1, promo));
}

void SetLevel() {
    const int32_t level = TestManager::GetInstance().GetTargetLevel();
    for (const SceneObject* object : GetObjectsUnderMouse()) {
        // The || stops at the first kind of row found above the object. Finding the row is what
        // counts: a title already won, or an ability that is not found, still ends the search.
        const bool isDone = Change<UIPromoAbility_PanelSlot>(*object, [](auto& row) { SetDiceAbility(row.GetThing()); }) ||
                            Change<UIPromoPanelItem>(*object, [](auto& row) { if (!row.GetThing().IsClear()) row.GetThing().Clear(); }) ||
                            Change<UIGrowthPanelItem>(*object, [=](auto& row) { row.GetThing().SetLevel(level, true); }) ||
                            Change<UIEquipmentPanelItem>(*object, [=](auto& row) { row.GetThing().SetLevel(level, true); }) ||
                            Change<UIDeathTreeMenu_CollectionPanel>(*object, [=](auto& panel) {
                                // This panel stands for many things, so each row below it that has
                                // one is set to the level; rows without are passed over.
                                for (auto* row : panel.GetObject().template GetComponentsBelow<UIDeathTreeMenu_CollectionPanelItem>()) {
                                    if (auto* kind = row->FindThing()) kind->SetLevel(level, true);
                                }
                            });
        if (isDone) return;
    }
}

}
