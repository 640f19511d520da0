/*
 * Shows the tree's tier, evolution step, level and fruits, and leads on to the places where they
 * are improved. Listen hands the fruit equipments to their view and ties the page to the tree's
 * events: an evolution redraws everything, a change of experience only the level and its bar. The
 * buttons change nothing in the tree themselves; they open a popup or another tab of the home
 * menu.
 */
#include "ui/menus/tree/UIDeathTreeMenu_OldEvolutionPanel.h"

#include "framework/LocalizedTextKey.h"
#include "game/fruits/Fruit.h"
#include "game/tree/DeathTree.h"
#include "game/tree/DeathTreeManager.h"
#include "progression/equipment/Equipments.h"
#include "progression/growth/EvolutionSystem.h"
#include "progression/growth/LevelSystem.h"
#include "progression/growth/Promos.h"
#include "records/values/StringUtils.h"
#include "stages/progress/WorldProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/stages/EStageType.h"
#include "stages/worlds/WorldData.h"
#include "state/UserClient.h"
#include "ui/hud/equipments/UIGame_EquipmentSlot.h"
#include "ui/hud/UIGame.h"
#include "ui/menus/promo/UIPromoAbility.h"
#include "ui/menus/tree/UIDeathTreeMenu.h"
#include "ui/screens/UIManager.h"

#include <array>

void UIDeathTreeMenu_OldEvolutionPanel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("promoAbilityPopupSpawn", _promoAbilityPopupSpawn);
}

// Does nothing while no UIGame screen is loaded.
static void LeadTo(std::string tab) {
    if (UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->OpenHomeMenuTab("DeathTreeMenu", std::move(tab));
}

/// Where those for an empty place are.
static void LeadToFruits(const UIGame_EquipmentSlot& slot) {
    // Indexed by the equipment type of the slot: type 1 leads to the branches, 2 to the body, 3 to
    // the roots. A new type needs its entry here, as at() throws std::out_of_range from 4 on.
    static constexpr std::array Tabs{"", "DeathTreeBranch", "DeathTreeBody", "DeathTreeRoot"};
    // A slot that already holds a fruit leads nowhere.
    if (slot.IsEmpty()) LeadTo(Tabs.at(size_t(Fruit::EquipmentPreset.GetEquipmentTypeAt(slot.GetSlot()))));
}

void UIDeathTreeMenu_OldEvolutionPanel::Listen(Subscriptions& on) {
    DeathTree& tree = GetUser()->Get<DeathTree>();
    _fruits->Setup(&tree.GetFruitEquipments());
    // The slots are taken from the view after its Setup. The handler captures nothing, since the
    // event passes the clicked slot along.
    for (const Ref<UIGame_EquipmentSlot>& slot : _fruits->GetSlotAll()) on += slot->OnEquipmentClickedEvent.Add([](UIGame_EquipmentSlot& clicked) { LeadToFruits(clicked); });
    on += tree.GetEvolutionSystem().OnEvolvedEvent.Add([this] { UpdateUI(); });
    // Redraws just the level and its bar, which spares the page a full update at each gain.
    on += tree.GetLevelSystem().OnExpChangedEvent.Add([this] { UpdateExpUI(); });
    on += _promoAbilityBtn->GetButton().OnClickedEvent.Add([this] { UIPromoAbility::Open(_promoAbilityPopupSpawn, GetUser(), DeathTreeManager::GetInstance(), LocalizedTextKey::Promo_Ability_DeathTree); });
    on += _evolutionBtn->GetButton().OnClickedEvent.Add([] { LeadTo("DeathTreePromo"); });
    on += _worldBtn->GetButton().OnClickedEvent.Add([this] {
        // The world is looked up at the click, not kept from the last drawing, and may be null, in
        // which case nothing opens.
        if (const WorldProgress* world = GetUser()->GetWorldProgresses().GetLastProgressWorld()) GetOuter<UIDeathTreeMenu>().OpenWorldPopup(*world, EStageType::Normal);
    });
}

void UIDeathTreeMenu_OldEvolutionPanel::UpdateUI() {
    DeathTree& tree = GetUser()->Get<DeathTree>();
    const EvolutionSystem& evolution = tree.GetEvolutionSystem();
    // Null as long as no promo has been cleared; the icon is then switched off and its picture
    // left alone.
    const Promo* tier = tree.GetPromos().GetHighestClearPromo();
    _tierIconImg->SetEnabled(tier);
    if (tier) _tierIconImg->SetPicture(tier->GetTierIcon());
    // The number is the evolution step, while the icon above comes from the promos.
    _tierTxt->SetText(LocalizedTextKey::DeathTree_Evolution_Name, true, {{"Evolution", std::to_string(evolution.GetStep())}});
    // At the last step there is no next evolution, so the text and the button go together.
    _nextEvolutionLevelTxt->GetObject().SetActive(!evolution.IsMaxStep());
    _evolutionBtn->GetObject().SetActive(!evolution.IsMaxStep());
    _uiNotification->SetNotification(&tree.GetEvolutionNotification());
    _uiNotification->UpdateUI();
    const WorldProgress* world = GetUser()->GetWorldProgresses().GetLastProgressWorld();
    // The pointer serves as the condition: without a world the button is hidden and its text isn't
    // touched.
    _worldBtn->GetObject().SetActive(world);
    if (world) _worldBtn->GetTxt()->SetText(world->GetData().GetLocalizedName().strKey, true);
    _fruits->UpdateUI();
    UpdateExpUI();
}

void UIDeathTreeMenu_OldEvolutionPanel::UpdateExpUI() {
    const LevelSystem& level = GetUser()->Get<DeathTree>().GetLevelSystem();
    _levelTxt->SetText(StringUtils::GetLevelStr(level.GetStep()), false);
    _levelBar->SetValue(level.GetExp(), level.GetExpForLevelUp());
}
