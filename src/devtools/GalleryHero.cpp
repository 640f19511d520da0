/*
 * Lets the player win fights, train a stat and roll for promo abilities, and shows what the hero
 * gains by it. FollowRoutine waits for the local user, fetches _dice and _stat, subscribes and
 * draws each part once. Afterwards the button methods change only the game's state, and the events
 * of the level system, the stat and HeroManager lead back to the matching Show method. Train and
 * Roll go through HeroManager, and Tell puts its refusals on the screen.
 */
#include "devtools/GalleryHero.h"

#include "engine/scene/SceneObject.h"
#include "framework/ui/GameUi.h"
#include "progression/growth/LevelSystem.h"
#include "progression/growth/PromoAbility.h"
#include "progression/growth/Promos.h"
#include "progression/growth/Stat.h"
#include "progression/growth/StatSystem.h"
#include "progression/hero/Hero.h"
#include "progression/hero/HeroManager.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "progression/items/InventoryItemData.h"
#include "records/values/StringUtils.h"
#include "state/UserClient.h"
#include "ui/abilities/UIAbilitySlotGroup.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/PointerButton.h"
#include "ui/widgets/UISpendablePointerButtonController.h"

static Hero& GetHero() { return UserClient::GetLocal()->GetHero(); }

// A success stays silent here, as it becomes visible through the events.
static void Tell(const TryResult& result) {
    if (!result) GameUi::Get().ShowMessage(result.Text);
}

void GalleryHero::Fields(FieldVisitor& fields) {
    fields("diceData", _diceData)("levelTxt", _levelTxt)("expBar", _expBar);
    fields("statTxt", _statTxt)("statLevelTxt", _statLevelTxt)("trainBtn", _trainBtn);
    fields("abilityGroup", _abilityGroup)("noAbility", _noAbility)("diceBtn", _diceBtn);
}

void GalleryHero::OnEnable() { StartRoutine(FollowRoutine()); }

Routine GalleryHero::FollowRoutine() {
    if (!UserClient::IsLocalActive()) co_await Until(UserClient::IsLocalActive);
    Hero& hero = GetHero();
    _dice = UserClient::GetLocal()->GetInventory().GetInventoryItemById(_diceData->GetId());
    // Needs a stat system with at least one stat, since front() of an empty list is undefined.
    _stat = hero.GetStatSystem().GetStatAll().front().get();

    _whileEnabled += hero.GetLevelSystem().OnExpChangedEvent.Add([this] { ShowLevel(); });
    _whileEnabled += _stat->OnLevelChangedEvent.Add([this] { ShowStat(); });
    _whileEnabled += HeroManager::GetInstance().OnPromoAbilityDiceEvent.Add([this](int32_t) { ShowRanks(); });
    _whileEnabled += _trainBtn->GetPointerButton()->OnPointerClickInRoutineEvent.Add([this] { Train(); });
    _whileEnabled += _diceBtn->GetPointerButton()->OnPointerClickInRoutineEvent.Add([this] { Roll(); });
    // Drawn by hand once, because the events report only what changes from now on.
    ShowLevel();
    ShowStat();
    ShowRanks();
}

void GalleryHero::WinFight() {
    // _dice is set once the local user is active, so this test also keeps GetHero from following a
    // null user when the button is pressed early.
    if (!_dice) return;
    GetHero().GetLevelSystem().AddExp(5000);
    // The dice are only for promotions that were won.
    GetHero().GetPromos().GetPromoByIndex(0)->Clear();
    _dice->Gain(3);
}

void GalleryHero::Train() { Tell(HeroManager::GetInstance().LevelUpStat(GetHero().GetStatSystem(), _stat->GetId(), 1)); }
void GalleryHero::Roll() { Tell(HeroManager::GetInstance().DicePromoAbility(*UserClient::GetLocal())); }

// Only the experience event calls this again, so the level text is refreshed together with the
// bar.
void GalleryHero::ShowLevel() {
    const LevelSystem& level = GetHero().GetLevelSystem();
    _levelTxt->SetText(StringUtils::GetLevelStr(level.GetStep()), false);
    _expBar->SetValue(level.GetExp(), level.GetExpForLevelUp());
}

void GalleryHero::ShowStat() {
    _statTxt->SetText(UITextArgs("Gallery_Stat", true, {{"StatName", _stat->GetDisplayLocalizedName().Text}, {"Value", _stat->GetDisplayValueStrAt(_stat->GetLevel())}}));
    _statLevelTxt->SetText(StringUtils::GetLevelStr(_stat->GetLevel()), false);
    // The price is for one level, the same step that Train asks for, and is counted in the hero's
    // stat points, not in an inventory item.
    _trainBtn->SetSpendable(&GetHero().GetStatSystem().GetStatPoint(), _stat->GetLevelUpCost(1));
    _trainBtn->UpdateUI();
}

// Promos without a rolled ability are left out, so the list can be shorter than the promos: with
// five promos and two rolled, two abilities are shown. With none rolled the list is empty and
// _noAbility appears instead.
void GalleryHero::ShowRanks() {
    std::vector<IAbility*> abilities;
    for (const auto& promo : GetHero().GetPromos().GetPromoAll()) {
        // Only a borrowed pointer goes into the list; the rolled ability stays with its promo's
        // slot.
        if (const auto& rolled = promo->GetAbilitySlot().GetPromoAbility()) abilities.push_back(rolled->Ability.get());
    }
    _abilityGroup->Setup(abilities);
    _abilityGroup->UpdateUI();
    _noAbility->SetActive(abilities.empty());
    // The cost is read anew after each roll, so the button does not keep the price of the roll
    // before.
    _diceBtn->SetSpendable(_dice.Get(), HeroManager::GetInstance().GetPromoAbilityCost(*UserClient::GetLocal()).Amount);
    _diceBtn->UpdateUI();
}
