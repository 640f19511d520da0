/*
 * Answers questions about a reward from the data that Initialize was given, so Initialize has to
 * run first: until then the data pointer is null.
 */
#include "progression/rewards/RewardClient.h"

#include "progression/items/InventoryItemData.h"
#include "progression/items/ItemManager.h"
#include "records/values/LocalizedString.h"

void RewardClient::Initialize(const IRewardData& data, int64_t amount) {
    _data = &data;
    _amount = amount;
}

uint32_t RewardClient::GetId() const { return _data->GetId(); }
const Picture* RewardClient::GetIcon() const { return _data->GetIcon(); }
std::string RewardClient::GetNameKey() const { return _data->GetLocalizedName().strKey; }

std::optional<int> RewardClient::GetGrade() const {
    // Only inventory items have a grade here; for other data the cast gives null.
    const auto* item = dynamic_cast<const InventoryItemData*>(_data);
    return item ? std::optional<int>(item->GetGrade()) : std::nullopt;
}

// A reward without a grade gets the frame of grade 0.
const Picture* RewardClient::GetFrame() const { return ItemManager::HasInstance() ? ItemManager::GetInstance().GetFrameByGrade(GetGrade().value_or(0)) : nullptr; }
