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

void UIPotentialAbility::Listen(Subscriptions& on) {
    on += _potentialUpBtn->GetButton().OnClickedEvent.Add([this] { PotentialUp(); });
    on += GetThing().OnLevelUpEvent.Add([this] { UpdateUI(); });
}

static std::string Tint(const std::string& text, bool isEnough) {
    return fmt::format("<color={}>{}</color>", isEnough ? GameUtils::Colors::WhiteColorHex : GameUtils::Colors::CurrencyShortageRedColorHex, text);
}

void UIPotentialAbility::UpdateUI() {
    Item& item = GetThing();
    _requirements->SetActive(!item.IsMaxPotential());
    _potentialUpBtn->GetObject().SetActive(!item.IsMaxPotential());
    _abilities.Show(item.GetPotentialAbilityHandler()->GetAbilities());
    if (item.IsMaxPotential()) return;
    const int32_t level = item.GetPotentialUpRequiredLevel(item.GetPotential());
    _requiredlevelTxt->SetText(Tint(std::to_string(level), item.GetLevel() >= level), false);
    _costs.Show(item.GetPotentialUpCost(item.GetPotential()), [&](UICurrencyStatus& status, const ItemCost& cost) {
        const InventoryItem* owned = item.GetUser().GetInventory().FindMeansOf(cost);
        const int64_t amount = owned ? owned->GetAmount() : 0;
        status.UpdateUI(Tint(FlexibleNumber::ToStringFrom(amount), amount >= cost.Amount) + "/" + FlexibleNumber::ToStringFrom(cost.Amount), cost.Item->GetIcon());
    });
}

void UIPotentialAbility::PotentialUp() {
    const IAbility& woken = *GetThing().GetPotentialAbilityHandler()->GetAbility(size_t(GetThing().GetPotential()));
    if (!GameUi::Get().Check(ItemProcessorClient::ProcessPotentialUp(GetThing().GetUser().GetInventory(), &GetThing()))) return;
    UpdateUI();
    UIGame::FlashRow(_abilities.Find(woken)->GetObject());
}
