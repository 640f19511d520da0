/*
 * Shows what a pet turns into next and what that takes, and asks for the evolution on a click.
 * UpdateUI draws everything anew from the pet, while the click goes through ItemProcessorClient
 * and ends in closing the popup.
 */
#include "ui/menus/character/UIPetMenu_PetEvolution.h"

#include "framework/LocalizedTextKey.h"
#include "progression/items/Inventory.h"
#include "progression/items/ItemManager.h"
#include "progression/items/ItemProcessorClient.h"
#include "state/UserClient.h"

void UIPetMenu_PetEvolution::Listen(Subscriptions& on) {
    on += _evolutionBtn->GetButton().OnClickedEvent.Add([this] {
        // Only an answer that passes Check closes the popup; otherwise it stays open.
        if (GameUi::Get().Check(ItemProcessorClient::ProcessEvolution())) UIPopup::Of(GetObject()).Close();
    });
}

void UIPetMenu_PetEvolution::UpdateUI() {
    const Pet& pet = GetThing();
    // The pet must have a next preset, since the pointer is dereferenced at once.
    const PetEvolutionPreset& next = *pet.GetNextEvolutionPreset();
    UIPopup::Of(GetObject()).GetTitleTxt()->SetText(next.localizedName.strKey, true);
    _glowImg->SetTint(ItemManager::GetGradeColor(pet.GetGrade()));
    _iconImg->SetPicture(next.icon);
    _gradeTxt->SetText(pet.GetGradeKey(), true, ItemManager::GetGradeTextColor(pet.GetGrade()));

    struct Material {
        UITextArgs Name;
        int64_t Amount;
        int64_t MaxAmount;
        const Picture* Icon;
    };
    // Awakening comes first and is no item, so it has no icon. The item costs follow in the order
    // of the preset.
    std::vector<Material> materials{{{LocalizedTextKey::Item_AwakeningLevel, true}, pet.GetAwakening(), pet.GetMaxAwakening(), nullptr}};
    for (const ItemCostPreset& preset : pet.GetCurrentEvolutionPreset().evolutionCosts) {
        const ItemCost cost = preset.GetItemCost(0);
        // Null when nothing suitable is owned: a cost of 20 then shows as 0 of 20.
        const InventoryItem* owned = pet.GetUser().GetInventory().FindMeansOf(cost);
        materials.push_back({{cost.Item->GetLocalizedName().strKey, true}, owned ? owned->GetAmount() : 0, cost.Amount, cost.Item->GetIcon()});
    }
    _materialSlots.Show(materials, [](UIMaterialSlot& row, const Material& each) { row.Show(each.Name, each.Amount, each.MaxAmount, each.Icon); });
}
