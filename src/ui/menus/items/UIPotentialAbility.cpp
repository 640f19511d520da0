/*
 * Shows the abilities of one item together with the level and costs of its next potential step,
 * and takes that step on a click. UpdateUI works everything out anew from the item and the
 * inventory, so the handlers for level-ups and changed amounts only have to call it. PotentialUp
 * leaves the change itself to ItemProcessorClient and adds the flashes.
 */
#include "ui/menus/items/UIPotentialAbility.h"

#include "framework/GameColors.h"
#include "framework/ui/GameUi.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItemData.h"
#include "progression/items/ItemProcessorClient.h"
#include "records/values/FlexibleNumber.h"
#include "state/UserClient.h"
#include "ui/hud/UIGame.h"

#include <fmt/format.h>

#include <algorithm>

void UIPotentialAbility::Listen(Subscriptions& on) {
    on += _potentialUpBtn->GetButton().OnClickedEvent.Add([this] { PotentialUp(); });
    on += GetThing().OnLevelUpEvent.Add([this] { UpdateUI(); });
    // The next step may take other things.
    on += GetThing().OnPotentialUpEvent.Add([this] { Refresh(); });
    for (const ItemCost& cost : GetThing().GetPotentialUpCost(GetThing().GetPotential())) {
        if (InventoryItem* means = GetThing().GetUser().GetInventory().FindMeansOf(cost)) on += means->OnAmountChangedEvent.Add([this](ISpend&) { UpdateUI(); });
    }
}

// White when there is enough, red when not. The blank must go because UpdateUI puts a slash behind
// the text: "950 " has to become "950/", not "950 /".
static std::string Tint(std::string text, bool isEnough) {
    // A number without a unit ends with a blank.
    if (text.ends_with(' ')) text.pop_back();
    return fmt::format("<color={}>{}</color>", isEnough ? GameUtils::Colors::WhiteColorHex : GameUtils::Colors::CurrencyShortageRedColorHex, text);
}

void UIPotentialAbility::UpdateUI() {
    Item& item = GetThing();
    _thing->UpdateUI(item.GetIcon(), item.GetLevel(), item.GetGrade(), item.GetPotential());
    _requirements->SetActive(!item.IsMaxPotential());
    _potentialUpBtn->GetObject().SetActive(!item.IsMaxPotential());
    _abilities.Show(item.GetPotentialAbilityHandler()->GetAbilities());
    // At the highest potential there is no next step to ask about, and the parts that would show
    // it are hidden above.
    if (item.IsMaxPotential()) return;
    const int32_t level = item.GetPotentialUpRequiredLevel(item.GetPotential());
    _requiredlevelTxt->SetText(Tint(std::to_string(level), item.GetLevel() >= level), false);
    const std::vector<ItemCost> costs = item.GetPotentialUpCost(item.GetPotential());
    const auto canPay = [&](const ItemCost& cost) { return item.GetUser().GetInventory().CanPay(cost); };
    // Needs the level and every cost; without costs all_of is true and the level alone decides.
    _potentialUpLook->SetReady(item.GetLevel() >= level && std::ranges::all_of(costs, canPay));
    _costs.Show(costs, [&](UICurrencyStatus& status, const ItemCost& cost) {
        const InventoryItem* owned = item.GetUser().GetInventory().FindMeansOf(cost);
        // Something the player doesn't own counts as 0.
        const int64_t amount = owned ? owned->GetAmount() : 0;
        status.UpdateUI(Tint(FlexibleNumber::ToStringFrom(amount), amount >= cost.Amount) + "/" + FlexibleNumber::ToStringFrom(cost.Amount), cost.Item->GetIcon());
    });
}

void UIPotentialAbility::PotentialUp() {
    // Looked up before the step, because the index is the current potential: at potential 2 it is
    // the ability at index 2.
    const IAbility& woken = *GetThing().GetPotentialAbilityHandler()->GetAbility(size_t(GetThing().GetPotential()));
    if (!GameUi::Get().Check(ItemProcessorClient::ProcessPotentialUp(GetThing().GetUser().GetInventory(), &GetThing()))) return;
    UIGame::FlashPopup(_thing->GetObject());
    UIGame::FlashRow(_abilities.Find(woken)->GetObject());
}
