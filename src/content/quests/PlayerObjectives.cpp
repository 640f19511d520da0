#include "content/quests/PlayerObjectives.h"

#include "content/boosters/Boosters.h"
#include "content/ContentManager.h"
#include "content/shop/Shop.h"
#include "content/ContentProgresses.h"
#include "content/quests/Quest.h"
#include "content/quests/QuestProgresses.h"
#include "progression/hero/UserStats.h"
#include "state/UserClient.h"

#include <algorithm>

void ConnectionQuestObjectives::Watch() { SetCurrentProgress(GetUser().GetUserStats().GetConnectionCount()); }

void QuestClearQuestObjectives::Watch() {
    if (GetTargetTag() != EnumName(EQuestType::DailyRepeatable)) return;
    const std::vector<Quest*> quests = GetUser().GetContentProgresses().GetQuestProgresses().GetQuests(EQuestType::DailyRepeatable);
    for (Quest* quest : quests) {
        _whileActive += quest->OnClearEvent.Add([this, quests](Quest&) { SetCurrentProgress(static_cast<int32_t>(std::ranges::count_if(quests, &Quest::IsClear))); });
    }
}

static constexpr std::string_view AnyChest = "Any";

UITextArgs ChestOpenQuestObjectives::GetNameTextArgs() const {
    if (GetTargetTag() == AnyChest) return {"Quest_AnyChestOpen_Name", true};
    return {"Quest_ChestOpen_Name", true, {{"Target", GetTargetTag()}}};
}

void ChestOpenQuestObjectives::RemoveSkip() {
    if (const uint32_t ad = std::exchange(_skippedAd, 0); ad && AdServiceClient::HasInstance()) AdServiceClient::GetInstance().RemoveSkip(ad);
}

void ChestOpenQuestObjectives::Watch() {
    RemoveSkip();
    if (!ShopServiceClient::HasInstance()) return;
    ShopProgress& shop = GetUser().Get<ShopProgress>();
    for (const ProductData& product : ShopServiceClient::GetInstance().GetProductAll()) {
        const ProductProgress* progress = shop.GetProductProgress(product.GetId());
        Chest* chest = progress ? progress->Reward : nullptr;
        if (!chest) continue;
        const ChestData& data = chest->GetData();
        if (GetTargetTag() != AnyChest && (data.GetItemTag() != GetTargetTag() || data.GetItemSubTag() != GetTargetTag())) continue;
        _whileActive += chest->OnOpenEvent.Add([this](Chest&, int32_t open) {
            Add(open);
            if (IsReached()) RemoveSkip();
        });
        if (GetTargetTag() == AnyChest) continue;
        if (!IsReached()) AdServiceClient::GetInstance().AddSkip(_skippedAd = product.args.front().cost.rewardedAd.rewardedAdId.GetShortId());
        return;
    }
}

void BoosterQuestObjectives::Watch() {
    if (auto* boosters = ContentManager::Find<BoosterContent>()) _whileActive += boosters->OnTryRunBoosterEvent.Add([this] { Add(1); });
}
